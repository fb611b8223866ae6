#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace tarso {

/// The codes under which puzzles are found: six characters, or seven for a photo jigsaw, whose
/// first is a "J". One at least is a digit, so that none is a word, and none is mistaken for
/// another.
///
/// Those of the puzzles that the server itself deals begin with a digit and say which puzzle it is,
/// so nothing needs to be stored for them.
struct PuzzleCodes {
  struct Dealt {
    unsigned set = 0;    ///< below 4
    unsigned place = 0;  ///< in the set, below 256
    unsigned round = 0;  ///< how often the puzzle has come back, below 4096
  };
  static std::string write(const Dealt& puzzle);
  /// Nothing for the codes of players, and for most of what somebody mistyped.
  static std::optional<Dealt> readDealt(std::string_view code);

  enum class Kind { Word, PhotoJigsaw };
  /// For what a player made. `draw` gives a number below the one it is given.
  static std::string make(Kind kind, const std::function<unsigned(unsigned)>& draw);

  /// A photo jigsaw's code may be followed by a game mode, which is not part of its name.
  static std::string nameOf(std::string_view code);
};

}  // namespace tarso
