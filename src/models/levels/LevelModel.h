#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// The player's level. Golden pieces raise it, and levels open packs and regions of the challenge
/// gallery. In the word editions, which earn no pieces, it stays at 1 and opens nothing.
class LevelModel : public engine::Object {
 public:
  static LevelModel& instance();

  struct Gain {
    int levelsToIncrease = 0;
    int remainder = 0;  ///< pieces that are left
  };

  int getLevel() const;
  int getPiecesAvailable() const;

  /// What it costs to rise from a level to the next.
  static int piecesReqiuredToLevelUpFrom(int level);
  int getPiecesRequiredForLevelUp() const { return piecesReqiuredToLevelUpFrom(getLevel()); }
  static Gain getLevelsToIncreaseAndRemainder(int startingLevel, int newPieces);
  /// From level 1 on.
  static int getCumTotalForLevel(int targetLevel);

  /// One more than the number of golden puzzles that are open.
  int getGoldenChallengeLevel() const { return (getLevel() + 1) / 2 + 2; }

  /// Unlocks every pack that the player's level opens.
  void checkAndUnlockLeveledPacks();

  /// The player has risen and has not been told yet.
  bool pendingPresentation() const { return pendingPresentation_; }
  void resetPendingPresentation() { pendingPresentation_ = false; }

 protected:
  void init() override;

 private:
  void onPiecesUpdated(int available);
  void logLevelUp() const;

  bool pendingPresentation_ = false;
};

}  // namespace tarso
