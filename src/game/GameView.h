#pragma once

#include <string>

#include "engine/base/Json.h"
#include "game/BoardScreen.h"

namespace engine {
struct KeyEvent;
}

namespace tarso {

class ClueScreen;
class HardwareBackHandler;
class HeaderViewGame;
class HintSystem;
class ResultsScreen;
class TutorialToolTip;

/// The screen on which one puzzle is played, from its clue to its end.
///
/// It is made for one launch and builds itself when it comes to the stage. All that concerns the
/// rest of the game it tells through its signals; whoever shows it destroys it. The editor and the
/// tutorials are subclasses.
class GameView : public BoardScreen {
 public:
  /// The kind of view that suits the launch.
  static std::shared_ptr<GameView> instantiate(std::shared_ptr<GameInitData> gameInitData);

  explicit GameView(std::shared_ptr<GameInitData> gameInitData);
  ~GameView() override;

  // What happens to the puzzle.
  engine::Signal<> gameStartedSignal;
  engine::Signal<engine::Json> savePuzzleProgressSignal;  ///< with the board, to be given back
  engine::Signal<> clearCurrentProgressSignal;            ///< what was saved is of no use
  engine::Signal<> finishPuzzleSignal;

  // Where the player wants to go.
  engine::Signal<> backSignal;

  void destroy() override;

 protected:
  void init() override;

  // Building.

  virtual void logScreenView();
  virtual bool isTutorial() const { return false; }
  virtual bool shouldLoadPuzzleProgress() const { return true; }
  virtual void createEditorUI() {}
  virtual void initTutorialAnimations() {}
  virtual void initHeaderView(bool useCurrencyView = true);
  virtual void autoGeneratePuzzleIfNeeded();
  virtual void showInitialState();
  virtual void checkAndShowWarnings();
  /// The screen has appeared and takes touches from now on.
  virtual void handleViewReady();

  engine::Sprite& gameHud() const { return *gameHud_; }
  /// Over everything but the clue card.
  engine::Sprite& overScreenHolder() const { return *overScreenHolder_; }

  // The clue.

  const std::string& clueType() const { return clueType_; }
  /// As the player may read it by now.
  std::string getClueText() const;
  void setStateClue();
  virtual std::shared_ptr<ClueScreen> createClueScreen() const;
  virtual std::string getClueScreenHeaderText() const;
  virtual void handleClueScreenComplete1();
  virtual void handleClueScreenComplete2();

  // The start of play.

  virtual void startGame(bool zoomInToStart = true);
  virtual void updateHeaderForGameStart();
  void enterHeader(double headerDelay = 0);
  void staggerShowPiecesForGameStart(double delay = 0.5);
  void zoomInToStartGame();
  void setStatePlaying() { setGameState(GameStates::PLAYING); }

  // During play.

  void handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView) override;
  void onNewWordFound(const AnswerModels& newFoundWords,
                      const Tiles& allTilesInFoundWords) override;
  void onPiecesJoined() override;
  virtual void updateTutorialProgress() {}
  virtual void updateTutorialAfterWordFind(const AnswerModels& newFoundWords);
  HeaderViewGame& headerView() const { return *headerView_; }
  virtual void handleBackPress();
  virtual void handleTitlePress() {}

  // Saving.

  virtual void savePuzzleProgress();
  virtual std::optional<engine::Json> getTileGroupsArrayForSaving(
      bool inUnsolvedState = false) const;
  bool shouldSaveProgress() const;

  // The end.

  void solvePreview() override;
  void onPuzzleComplete() override;
  virtual void setStateFinished();
  virtual void setStateShare(const std::string& /*puzzleCode*/, const std::string& /*link*/,
                             bool /*profane*/ = false) {}

  void onGameTick() override;
  virtual void onResize();
  virtual void onResizeAdjustZoom();
  ScreenPadding getScreenPadding() const override;
  virtual void clearDelayedCalls();

 private:
  void onAdded();
  void loadPuzzle();
  engine::Json loadPuzzleProgress();
  void restoreBoard();
  void initHintSystem();
  void initTutorialToolTips();
  void trackAndStartGame();
  void handleStartShufflePuzzle();
  void endHintOfFoundWord();
  void stopTimerMusic();
  bool isReported() const;
  void leaveRemovedPuzzle();
  void destroyClueScreen();
  void setStateFinished2();
  void onKeyDown(engine::KeyEvent& key);
  void onShowPopup();
  void onHidePopup();
  bool somePiecesWait() const;

  std::string clueType_;         // one of GameTypes; empty without a clue
  engine::Json loadedProgress_;  // null without
  bool revealedMysteryClue_ = false;
  bool boardIsDamaged_ = false;
  bool progressWasMade_ = false;      // by the landing under way
  bool pendingProgressSave_ = false;  // could not be saved once: from then on each landing saves

  std::shared_ptr<engine::Sprite> gameHud_;
  std::shared_ptr<engine::Sprite> overScreenHolder_;
  std::shared_ptr<HeaderViewGame> headerView_;
  std::shared_ptr<ClueScreen> clueScreen_;
  std::shared_ptr<TutorialToolTip> tutorialToolTip_;
  std::shared_ptr<HintSystem> hintSystem_;
  std::shared_ptr<ResultsScreen> resultsScreen_;
  std::shared_ptr<HardwareBackHandler> hardwareBackHandler_;
};

}  // namespace tarso
