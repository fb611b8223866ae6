#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace tarso {

/// The word editions send a player's jigsaw as a puzzle with one answer, which names the picture
/// and how it is cut: "JIGSAW_old_mill_10_12".
struct JigsawAnswer {
  std::string texture;  ///< in lower case; empty when it isn't the name of a picture
  int size = -1;        ///< -1 for none, or one that no jigsaw has

  /// Nothing for the answer of a word puzzle.
  static std::optional<JigsawAnswer> parse(std::string_view answer);
};

}  // namespace tarso
