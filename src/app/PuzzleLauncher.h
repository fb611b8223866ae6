#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace tarso {

class AfterPuzzle;
class CommandQueue;
class GameInitData;
class GameView;
class PuzzleData;

/// Turns each wish to play into a launch: what is played, from where it was reached, and what the
/// game may offer around it. It shows nothing itself; whoever owns the screens listens.
///
/// Launches signal within the call, unless a pack has to be downloaded first.
class PuzzleLauncher : public engine::Object {
 public:
  static PuzzleLauncher& instance();

  // The present launch.

  /// That of the screen which was loaded last. Set by whoever loads it.
  std::shared_ptr<GameInitData> currentGameInitData;
  /// Of the pack puzzle that was launched last, from 0; -1 before the first and in the editor.
  int currentPuzzleIndex = -1;
  /// As it was asked for; -1 for the puzzle's own.
  int currentGameModeIndex = -1;

  // What is to be shown.

  engine::Signal<std::shared_ptr<GameInitData>> launchSignal;
  engine::Signal<> exitToMenu;
  engine::Signal<> homeSignal;             ///< the menu, in the jigsaw edition on its home tab
  engine::Signal<> gotoPacksRootSignal;    ///< the menu, in the jigsaw edition on its packs tab
  engine::Signal<int> exitToPuzzleSelect;  ///< of the current pack, at that puzzle; -1: anywhere
  engine::Signal<> exitToUGCCollection;    ///< the list of players' puzzles that was shown last
  engine::Signal<> tryAnotherPackSignal;
  engine::Signal<> downloadStarted;      ///< of a pack's puzzles: time to cover the screen
  engine::Signal<int> downloadProgress;  ///< in percent

  // Puzzles of other players.

  engine::Signal<> shuffleSignal;         ///< another one, in place of a clue card
  engine::Signal<> reshuffleSignal;       ///< another one, in the midst of a puzzle
  engine::Signal<> playBonusSignal;       ///< one more than the day allows
  engine::Signal<> shuffleStartedSignal;  ///< once each time one is played
  engine::Signal<> fetchRandomUnratedSignal;

  /// Progress has changed. Whoever stores the player's record and his progress says whether that
  /// worked: what a stored completion makes superfluous is deleted only then.
  engine::Signal<bool&> saveUserProgress;
  engine::Signal<std::shared_ptr<PuzzleData>> savePuzzleSignal;  ///< from the editor

  // Descriptions alone, without a launch.

  /// Without a puzzle a new one. Mode -1 is the puzzle's own.
  static std::shared_ptr<GameInitData> createGameInitData(
      std::shared_ptr<PuzzleData> puzzleData = nullptr, int gameModeIndex = -1);
  static std::shared_ptr<GameInitData> setupUGCPuzzleGameInitData(
      std::shared_ptr<PuzzleData> puzzleData, const std::string& puzzleCode,
      const std::string& referer, bool isResumedShuffle = false, int top5Index = -1);

  // Launches. The referer is one of PuzzleReferer.

  void launchPackPuzzle(const std::string& packId, int puzzleIndex, int modeIndex = 0,
                        const std::string& referer = {});
  /// Of the current pack: the puzzle and mode that were asked for last.
  void launchCurrenctPuzzle(const std::string& referer = {});
  void downloadThenLaunchCurrentPuzzle(const std::string& referer = {});  ///< if need be
  /// The jigsaw edition's next puzzle, whatever it is. Without any the menu opens.
  void launchSmartPlay(bool includeUndownloaded, const std::string& previousPuzzleReferer = {});
  /// `date` in milliseconds since 1970.
  void launchDailyPuzzle(std::shared_ptr<PuzzleData> puzzleData, double date, bool isBonus,
                         const std::string& referer = {});
  void launchSneakPeekPuzzle(std::shared_ptr<PuzzleData> puzzleData, const std::string& packId,
                             int puzzleIndex, int modeIndex, const std::string& referer = {});
  void launchCreatePuzzleUGC();
  /// No menu offers it: in the word editions a picture is known by its name alone.
  void launchCreateJigsawPuzzleUGC();
  /// The present launch once more, from its beginning or, without `clearData`, as it was left.
  void handlePuzzleRestart(bool clearData = true);

  /// Sees that the current pack's puzzles are on the device. One of the two is called, at once when
  /// nothing has to be downloaded.
  void checkAndDownloadParcel(const engine::Callback<>& success, const engine::Callback<>& failure,
                              bool forceDownload = false, bool forceSecondaryServer = false);
  /// Neither is called any more, though what is on its way still arrives.
  void stopWaitingForParcel();

  /// Goes on at once, or after the advert that comes before some puzzles. A touch meanwhile calls
  /// `busyTouched`, who is then to drop the advert.
  void maybeShowVideoThen(const GameInitData& launch, const engine::Callback<>& busyTouched,
                          const engine::Callback<>& next);

  /// To be called with each new view of the present launch, before it is shown.
  void setupGameViewEventListeners(GameView& gameView);

 private:
  std::shared_ptr<GameInitData> beginPlayersPuzzle();
  void failToLaunch(const std::string& referer);

  std::shared_ptr<AfterPuzzle> afterPuzzle_;  // of the present view
  std::shared_ptr<CommandQueue> parcelQueue_;
  bool isLastTry_ = false;  // of smart play to find a puzzle
};

}  // namespace tarso
