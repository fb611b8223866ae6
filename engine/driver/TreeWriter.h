#pragma once

#include <string>

namespace engine {

class DisplayObject;

/// An object and all that it holds, one a line: class, name, text, its box on the stage, and
/// whether it is hidden, transparent or untouchable.
std::string describeTree(const DisplayObject& root);

/// Whether a player sees it: itself and everything above it are visible and not fully transparent.
bool isSeen(const DisplayObject& object);

}  // namespace engine
