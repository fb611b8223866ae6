#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// How one puzzle is played. A combined mode carries the flags of all its parts ("blitz-rotation").
struct GameMode {
  static constexpr int PUZZLE_SIZE_PATIENCE = 18;
  static constexpr std::array<int, 4> CHALLENGE_SIZES = {6, 7, 8, 10};
  static constexpr std::array<int, 3> STANDARD_SIZES = {8, 10, 12};
  static constexpr std::array<int, 2> GOLDEN_SIZES = {10, 12};

  std::string type;  ///< as stored, in lower case
  int index = -1;    ///< place in the puzzle's list of modes; -1 outside such a list
  int size = -1;     ///< of a jigsaw, in tiles a side; -1 when the puzzle decides
  int time = -1;     ///< stored with the mode; -1 for none

  bool rotation = false;           ///< pieces start turned, and can be turned
  bool mirroring = false;          ///< pieces may start mirrored, and can be mirrored
  bool usesSelection = false;      ///< a piece is selected before it is turned or mirrored
  bool blind = false;              ///< the picture fades from the pieces
  bool timed = false;              ///< played against a timer
  bool jumbo = false;              ///< on the large play area
  bool golden = false;             ///< pieces start in shells
  bool dripFeeding = false;        ///< pieces enter play a few at a time
  bool portionControlled = false;  ///< in portions

  /// A size that the type leaves open is drawn.
  static GameMode getModeDataByType(std::string_view type);
  /// Of a puzzle file. Throws for an object without a type.
  static GameMode parse(const engine::Json& object, int indexWithinModes);
  static GameMode getStandardModeData();
  static GameMode getClassicModeData();
  static GameMode getGoldenModeData();
  /// Combines that many different challenges.
  static GameMode getRandomGameMode(int numTypes = 1);

  /// The types that the flags stand for; none for standard, classic and golden.
  std::vector<std::string> getTypes() const;

  /// Whether pieces start otherwise than as they lie in the answer, all visible and in play.
  bool requiresStartModification() const { return mirroring || rotation || dripFeeding || golden; }
  bool hasTimeLimit() const { return timed; }

  engine::Json getSerialisableObject() const;

 private:
  void addType(std::string_view type);
  void applyPortionControl();
  void chooseSize(std::string_view type);
};

}  // namespace tarso
