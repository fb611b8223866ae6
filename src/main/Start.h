#pragma once

#include <memory>

#include "main/Options.h"

namespace engine {
class Http;
}

namespace tarso {

/// Sets up everything that must be known before the first service is made: window, folders,
/// edition.
void prepare(const Options& options, bool hidden);

/// Takes the player's data for this process alone, once it is prepared. False when another game has
/// it: that one gets the link which this one was started with, and the player is told.
bool takeData(const Options& options);

/// Puts the game, or what the options ask for in its place, on the display. The game's own server
/// stands in front of the network, unless the options name another one.
void start(const Options& options, std::shared_ptr<engine::Http> network);
/// With the network of the device.
void start(const Options& options);

}  // namespace tarso
