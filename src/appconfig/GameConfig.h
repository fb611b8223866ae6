#pragma once

#include <optional>

#include "engine/base/Object.h"

namespace tarso {

/// What of a puzzle's launch decides the size of its play area.
struct PlayAreaNeeds {
  bool isJigsaw = false;
  bool packUsesLargeBgs = false;
  bool isLarge = false;  ///< the puzzle's own mark
  bool isJumbo = false;  ///< the game mode's
  bool fromPuzzleEditor = false;
};

/// How the game screen differs between editions.
class GameConfig : public engine::Object {
 public:
  static GameConfig& instance();

  static constexpr int BLITZ_NUM_PIECES = 3;
  static constexpr int BLITZ_MAX_TIME = 16;  ///< seconds
  static constexpr double CHANCE_OF_FORCED_JOINABLE_GOLDEN = 1;

  virtual bool hasFinishedPreview() const { return false; }
  virtual bool shouldWarnOnUnmoderated() const { return false; }
  virtual bool usesHeader() const { return true; }
  virtual bool usesPortionControl() const { return false; }
  virtual bool usesBlueprintHints() const { return false; }
  virtual bool usesVignette() const { return false; }
  virtual bool hasYellowResults() const { return false; }

  virtual bool shouldUseLargePlayArea(const PlayAreaNeeds& needs) const;

  /// Side of the square play area in cells; without a launch the large one.
  int getPlayAreaSize(const std::optional<PlayAreaNeeds>& needs) const;
};

class GameConfig_Classic : public GameConfig {
 public:
  bool hasFinishedPreview() const override { return true; }
};

class GameConfig_LQX : public GameConfig_Classic {
 public:
  bool hasYellowResults() const override { return true; }
};

class GameConfig_MQ : public GameConfig {
 public:
  bool shouldWarnOnUnmoderated() const override { return true; }
  bool usesHeader() const override { return false; }
  bool usesPortionControl() const override { return true; }
  bool usesBlueprintHints() const override { return true; }
};

}  // namespace tarso
