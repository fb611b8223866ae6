#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace tarso {

class GameInitData;
class PasswordEnterScreen;
class PuzzleData;
class RemotePuzzleFetcher;

/// The ways to the puzzles that players made: by a code, from a list, to be rated, and the daily
/// shuffle. It keeps nothing; whoever owns the screens shows what it signals.
///
/// It hears what the fetcher brings. That a fetch has begun or failed is told by the fetcher alone.
class PlayerPuzzles : public engine::Object {
 public:
  explicit PlayerPuzzles(std::shared_ptr<RemotePuzzleFetcher> fetcher);
  ~PlayerPuzzles() override;

  /// Cover the screen, then call.
  engine::Signal<engine::Callback<>> coverSignal;
  /// Show it at once: the cover is in already.
  engine::Signal<std::shared_ptr<GameInitData>> launchSignal;

  /// Whoever asks has covered the screen.
  void loadDirectUGCPuzzle(const std::string& code, const std::string& referer);
  void showUGCPuzzle(std::shared_ptr<PuzzleData> puzzle, const std::string& code,
                     const std::string& referer, bool isResumedShuffle = false, int top5Index = -1);

  // What the menus offer.

  void handleSelectDailyShuffle();   ///< the day's puzzle, the one left half-done, or another one
  void handleUserSelectUratedUGC();  ///< after a warning of what nobody has looked at yet
  /// Whether only testers may see these. No edition asks for it.
  bool unratedNeedsAccessCode = false;

  // What the screen of a puzzle asks for, through PuzzleLauncher.

  void handleGameShuffle(bool fresh = false);
  void handleReshuffle();
  void handleShufflePlayBonus();
  void handleShufflePuzzleStarted();
  void fetchRandomUnrated();

 protected:
  void init() override;

 private:
  void fetchShuffle(bool fresh);
  void askForAccessCode();
  void closeAccessCode();
  void warnOfUnratedPuzzles();

  const std::shared_ptr<RemotePuzzleFetcher> fetcher_;
  std::shared_ptr<PasswordEnterScreen> accessCode_;  // while it shows
};

}  // namespace tarso
