#pragma once

#include "main/Options.h"

namespace tarso {

/// Sets up everything that must be known before the first service is made: window, folders,
/// edition.
void prepare(const Options& options, bool hidden);

/// Puts the game, or what the options ask for in its place, on the display.
void start(const Options& options);

}  // namespace tarso
