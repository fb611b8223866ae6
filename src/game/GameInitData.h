#pragma once

#include <memory>
#include <optional>
#include <string>

#include "appconfig/GameConfig.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "gamemodes/GameMode.h"

namespace engine {
class Bitmap;
}

namespace tarso {

class PackData;
class PuzzleData;
class PuzzleImages;

/// One launch of one puzzle: what is played, how it was reached, and what the game offers around
/// it. The launcher fills it in; a restart launches the same one again.
class GameInitData : public engine::Object {
 public:
  /// The edition's kind.
  static std::shared_ptr<GameInitData> instantiate();

  std::shared_ptr<PuzzleData> puzzleData;  ///< always set by the launcher
  std::shared_ptr<PackData> packData;      ///< null for player-made puzzles and in the editor
  GameMode activeGameMode;                 ///< without a type, and without any rule, for none
  std::string referer;                     ///< one of PuzzleReferer, or empty

  bool isEditMode = false;
  bool isUGCPuzzle = false;  ///< player-made, or in the editor
  std::string UGCPuzzleCode;
  int top5Index = -1;  ///< place in a list of the best player-made puzzles
  bool isDailyPuzzle = false;
  bool isBonusDailyPuzzle = false;
  bool isSneakPeekPuzzle = false;
  std::optional<double> date;  ///< the day of a daily puzzle, in milliseconds since 1970

  bool isResumedShuffle = false;  ///< a daily shuffle that was started before
  bool restarted = false;
  bool previouslyCompleted = false;  ///< by the player, in this mode
  bool nextPuzzleLocked = false;

  /// Cells of the play area; the puzzle screen sets them.
  int playAreaRows = 0;
  int playAreaCols = 0;

  bool isJigsaw() const;
  bool isStarterPack() const;
  bool isFirstPuzzle() const;  ///< of the starter pack
  /// Of the starter pack, and before the puzzle that teaches something; see TutorialLevels.
  bool comesBefore(int tutorialLevel) const;
  bool isTutorial() const { return isFirstPuzzle(); }

  bool isRated() const;
  bool isRatable() const;
  bool isSkippable() const;
  bool isReshuffleable() const;

  /// One of GameTypes; empty for a puzzle without a clue.
  virtual std::string getClueType() const { return {}; }

  /// What decides the size of the play area.
  PlayAreaNeeds getPlayAreaNeeds() const;

  /// The picture under the board. A choice by chance or by the day holds for the whole launch.
  std::string getBgTextureName();
  /// The puzzle brings its own picture, which is downloaded.
  bool hasRemoteBg() const;
  /// The results lie on a yellow ground, which has to be loaded.
  bool hasYellowResults() const { return GameConfig::instance().hasYellowResults(); }

  /// Made and loaded by LaunchImages, which ends each load with one of the signals.
  std::shared_ptr<PuzzleImages> puzzleImages;
  engine::Signal<> assetsLoadedSignal;
  engine::Signal<> assetsErrorSignal;
  /// What the editor has cut out of a photo. It takes the place of the puzzle's jigsaw, which is
  /// nowhere else as long as the puzzle isn't sent.
  std::shared_ptr<const engine::Bitmap> createdPicture;

 private:
  std::string chooseBgTextureName() const;

  std::string bgTextureName_;
};

class GameInitData_Classic : public GameInitData {
 public:
  /// Also "jigsaw", for a jigsaw with a text clue.
  std::string getClueType() const override;
  /// A mystery clue with all its letters; empty for other clues.
  std::string getRevealedMysteryClue() const;
};

class GameInitData_MQ : public GameInitData {
 public:
  /// Throws when the puzzle has no such mode.
  void selectGameModeIndex(int index);
  std::string getClueType() const override;
};

}  // namespace tarso
