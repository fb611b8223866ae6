#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace tarso {

/// The kinds of game mode. A mode may combine several, joined with "-" ("blitz-rotation").
struct GameModeTypes {
  static constexpr char STANDARD[] = "standard";
  static constexpr char CLASSIC[] = "classic";
  static constexpr char BLITZ[] = "blitz";
  static constexpr char PATIENCE[] = "patience";
  static constexpr char ROTATION[] = "rotation";
  static constexpr char MIRROR[] = "mirror";
  static constexpr char BLIND[] = "blind";
  static constexpr char GOLDEN[] = "golden";

  static constexpr std::array<std::string_view, 8> ALL_TYPES = {STANDARD, BLITZ, PATIENCE, ROTATION,
                                                                MIRROR,   BLIND, GOLDEN,   CLASSIC};
  static constexpr std::array<std::string_view, 5> CHALLENGE_TYPES = {BLITZ, PATIENCE, ROTATION,
                                                                      MIRROR, BLIND};

  // The letters by which puzzle codes name a mode.
  static constexpr char ENCODED_STANDARD[] = "S";
  static constexpr char ENCODED_BLITZ[] = "Z";
  static constexpr char ENCODED_PATIENCE[] = "P";
  static constexpr char ENCODED_ROTATION[] = "R";
  static constexpr char ENCODED_MIRROR[] = "M";
  static constexpr char ENCODED_BLIND[] = "B";

  static constexpr int DEFAULT_SIZE = 10;  ///< of a jigsaw, in tiles a side

  static std::vector<std::string> getModesWithinType(std::string_view multimodeType);

  /// In the player's language.
  static std::string getName(std::string_view type);

  /// The symbol in the "Common" library; empty for a mode without one.
  static std::string getIconName(std::string_view type);

  /// "S" also for what has no letter of its own, combined modes included.
  static std::string getEncodedFromType(std::string_view type);
  /// "standard" for an unknown letter.
  static std::string getTypeFromEncoded(std::string_view encoded);
};

}  // namespace tarso
