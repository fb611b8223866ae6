#pragma once

#include "engine/base/Signal.h"
#include "game/ScreenPadding.h"
#include "game/play/PuzzleInPlay.h"

namespace engine {
class Sprite;
}  // namespace engine

namespace tarso {

class FinishedPreview;
class PostPuzzleOffers;
class PuzzleRating;
class ResultsScreen;

/// What follows the last word of a puzzle, until the launcher takes over: the results, and in the
/// word editions a look back at the board. Until begin() it has nothing to show.
///
/// The puzzle counts as finished once the results are ready, or at once when the game is left
/// before: in either case its coins are paid first, and it is told a single time.
class PuzzleEnd : public engine::Object {
 public:
  /// `hud` lies above the board; it must live as long.
  PuzzleEnd(PuzzleInPlay puzzle, std::shared_ptr<PuzzleRating> rating, engine::Sprite& hud);
  ~PuzzleEnd() override;

  engine::Signal<> previewBegan;  ///< the board may be moved again, until
  engine::Signal<> previewEnded;
  engine::Signal<> shareSignal;

  /// Play is over: no piece is in motion, and fingers are no longer heard.
  void begin();

  /// The player wants to go back, after the end.
  void handleBackPress();
  /// Once a frame.
  void update();
  void onResize();
  /// Puts the finished board in its place. False when that is not for the results to say.
  bool fitBoard();
  /// What covers the board that the player looks at.
  ScreenPadding getScreenPadding() const;
  void destroy();

 private:
  std::shared_ptr<ResultsScreen> createResults(int reward) const;
  bool showsBoardInDisc() const;
  bool isCoinsTutorial() const;
  void explainCoins(bool hasCoinReward);
  void endCoinsTutorial();
  double extraTapToContinueDelay(bool hasCoinReward) const;
  void showResultsScreen(int reward);
  void fadeGround();
  void showCoins() const;
  void showBoard();
  void tellMysteryClue();

  void finish();
  void finishEarly();
  void rate();
  void handleResultsComplete();

  void setStateFinishedPreview();
  void handlePreviewDone();

  const PuzzleInPlay puzzle_;
  const std::shared_ptr<PuzzleRating> rating_;
  engine::Sprite& hud_;
  const std::shared_ptr<PostPuzzleOffers> offers_;
  std::shared_ptr<ResultsScreen> results_;    // from the end on
  std::shared_ptr<FinishedPreview> preview_;  // while the player looks back
  bool isFinishTold_ = false;
};

}  // namespace tarso
