#pragma once

#include <string>
#include <vector>

#include "tools/assets/sound/Instrument.h"
#include "tools/assets/sound/Room.h"

namespace assets {

struct Note {
  const Instrument* instrument;
  double start;  // seconds
  Stroke stroke;
};

/// A sound or a piece of music as it is written in art/ (its README has the form), in seconds.
struct Recipe {
  double seconds = 0;
  bool loops = false;
  double loudness = -17;  // decibels, in the game
  Room room;
  std::vector<Note> notes;

  /// Throws std::runtime_error that names the line.
  static Recipe parse(const std::string& text);
};

}  // namespace assets
