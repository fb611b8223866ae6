#pragma once

#include "main/Options.h"

namespace tarso {

/// Sets up everything that must be known before the first service is made: window, folders,
/// edition.
void prepare(const Options& options, bool hidden);

/// Takes the player's data for this process alone, once it is prepared. False when another game has
/// it: that one gets the link which this one was started with, and the player is told.
bool takeData(const Options& options);

/// Puts the game, or what the options ask for in its place, on the display.
void start(const Options& options);

}  // namespace tarso
