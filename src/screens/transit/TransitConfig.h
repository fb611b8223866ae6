#pragma once

#include <string>

namespace tarso {

/// What covers a change of screen when it is no plain one.
struct TransitTypes {
  static constexpr char BETWEEN_PACK_PUZZLES[] = "betweenPackPuzzles";
  static constexpr char BETWEEN_SHUFFLES[] = "betweenShuffles";
};

/// The cover before the next screen, where that is a puzzle and the step shall look like one
/// within the game.
struct TransitConfig {
  std::string type;  ///< one of TransitTypes; anything else shows the board's ground alone
  std::string headerText;
  int puzzleNumber = -1;      ///< from 1
  bool hideCurrency = false;  ///< of a player who does not know coins yet
  bool hideHeader = false;    ///< as the card of the very first puzzle does
  int rows = -1;              ///< cells of the play area; -1 for the usual ones
  int cols = -1;

  // The clue that the last card of a shuffled puzzle showed when the player asked for another one.
  // Empty for none.
  static inline std::string oldClueLabel;
  static inline std::string oldClueString;
};

}  // namespace tarso
