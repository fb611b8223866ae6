#pragma once

#include <memory>
#include <optional>

#include "main/Options.h"

namespace engine {
class Http;
}

namespace tarso {

/// Sets up everything that must be known before the first service is made: window, folders,
/// edition.
void prepare(const Options& options, bool hidden);

/// Takes the player's data for this process alone, once it is prepared. When it can't play, the
/// player is told why, and the process ends with what is returned. A game that has the data already
/// gets the link which this one was started with.
std::optional<int> takeData(const Options& options);

/// Puts the game, or what the options ask for in its place, on the display. The game's own server
/// stands in front of the network, unless the options name another one.
void start(const Options& options, std::shared_ptr<engine::Http> network);
/// With the network of the device.
void start(const Options& options);

}  // namespace tarso
