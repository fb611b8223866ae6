#pragma once

#include <string_view>

namespace tarso {

/// Kinds of puzzle and of clue, as texts that puzzle files hold.
struct GameTypes {
  static constexpr char WORD[] = "classic_words";
  static constexpr char JIGSAW[] = "jigsaw";
  static constexpr char EQUATIONS[] = "equations";  ///< played on a word board

  static constexpr char NORMAL_CLUE[] = "normalclue";
  static constexpr char MYSTERY_CLUE[] = "mysteyclue";
  static constexpr char PICTURE_CLUE[] = "pictureclue";
  static constexpr char REGION_CLUE[] = "regionclue";

  static constexpr char CHARACTER_TILE[] = "character";
  static constexpr char JIGSAW_TILE[] = "jigsaw";

  static constexpr const char* getTileType(std::string_view gameType) {
    return gameType == JIGSAW ? JIGSAW_TILE : CHARACTER_TILE;
  }
};

}  // namespace tarso
