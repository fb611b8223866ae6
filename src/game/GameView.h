#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/display/Sprite.h"
#include "game/ScreenPadding.h"
#include "game/models/AnswerModel.h"
#include "game/play/GameViewSignals.h"
#include "game/play/PlayState.h"
#include "game/play/PuzzleInPlay.h"

namespace engine {
struct KeyEvent;
struct Touch;
}  // namespace engine

namespace tarso {

class BoardPictures;
class ClueCards;
class ClueScreen;
class GameInitData;
class HardwareBackHandler;
class HeaderViewGame;
class HintReveals;
class HintSystem;
class JigsawChallenge;
class PieceTargetFinder;
class PieceView;
class PlayMenus;
class PlayTable;
class PlayerMadePuzzle;
class PuzzleBuilder;
class PuzzleClue;
class PuzzleEnd;
class PuzzleProgress;
class PuzzleToolTip;
class TableTouches;
class TileView;

/// The screen on which one puzzle is played, from its clue to its end.
///
/// It is made for one launch and builds itself when it comes to the stage. All that concerns the
/// rest of the game it tells through its signals; whoever shows it destroys it. The editor and the
/// tutorials are subclasses: each step that they replace is virtual here, and what lies beside the
/// view works on its table, state and signals.
class GameView : public engine::Sprite, public GameViewSignals {
 public:
  /// The kind of view that suits the launch.
  static std::shared_ptr<GameView> instantiate(std::shared_ptr<GameInitData> gameInitData);

  explicit GameView(std::shared_ptr<GameInitData> gameInitData);
  ~GameView() override;

  GameInitData& gameInitData() const { return *gameInitData_; }
  PlayState& state() { return state_; }
  const PlayState& state() const { return state_; }
  /// Laid when the view comes to the stage.
  PlayTable& table() const { return *table_; }

  /// Shows the pieces after some of them were joined, when that asks for another view.
  void adjustZoomAfterMatch(bool isLastJigsawPieces = false, bool forceUpdate = false);

  /// Calls `next`, which shows something else in its place. The player may stay where that would
  /// lose what he has made.
  virtual void leaveThen(const engine::Callback<>& next) { next(); }

  void destroy() override;

 protected:
  void init() override;

  // Building.

  virtual void logScreenView();
  virtual bool isTutorial() const { return false; }
  virtual bool shouldLoadPuzzleProgress() const { return true; }
  std::shared_ptr<PuzzleBuilder> initPuzzleBuilder() const;
  void handleGroupsUpdated();
  virtual void createEditorUI() {}
  virtual void initTutorialAnimations() {}
  /// Of the places for dropped pieces.
  virtual std::unique_ptr<PieceTargetFinder> initPieceTargetFinder() const;
  virtual void initHeaderView(bool useCurrencyView = true);
  virtual void autoGeneratePuzzleIfNeeded();
  virtual void showInitialState();
  virtual void checkAndShowWarnings();
  /// The screen has appeared and takes touches from now on.
  virtual void handleViewReady();

  engine::Sprite& gameHud() const { return *gameHud_; }
  /// Over everything but the clue card.
  engine::Sprite& overScreenHolder() const { return *overScreenHolder_; }
  HeaderViewGame& headerView() const { return *headerView_; }

  // The clue.

  PuzzleClue& clue() const { return *clue_; }
  void setStateClue();
  virtual std::shared_ptr<ClueScreen> createClueScreen() const;
  virtual std::string getClueScreenHeaderText() const;
  virtual void handleClueScreenComplete1();
  virtual void handleClueScreenComplete2();

  /// The buttons at the right edge, and what they have led to.
  void offerHints(bool areOffered);

  // The start of play.

  virtual void startGame(bool zoomInToStart = true);
  virtual void updateHeaderForGameStart();
  void enterHeader(double headerDelay = 0);
  void staggerShowPiecesForGameStart(double delay = 0.5);
  void zoomInToStartGame();
  void setStatePlaying() { state_.enter(GameStates::PLAYING); }

  // Fingers.

  virtual void setupTouchHandlers();
  TableTouches& touches() const { return *touches_; }
  /// Whether fingers on the ground move the camera.
  virtual bool shouldUseBgGestures() const { return true; }
  virtual void handleTileTouch(const std::shared_ptr<engine::Touch>& touch);
  virtual void handleTouchAsSelect(const engine::Touch& /*touch*/) {}
  virtual void handleTileRelease(TileView& tileView);
  virtual void handleBackPress();
  virtual void handleTitlePress();

  // Each frame.

  virtual void onGameTick();
  virtual bool levelShouldAutoScrollAtEdges() const { return true; }
  virtual void updateTutorialProgress() {}

  // When a piece has landed.

  virtual void handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView);
  virtual bool shouldCheckForAnswers() const { return true; }
  virtual void onNewWordFound(const AnswerModels& newFoundWords, const Tiles& allTilesInFoundWords);
  void onJigsawMatchFound(PieceModel* pieceA, PieceModel* pieceB, const Tiles& borderTiles);
  virtual void updateTutorialAfterWordFind(const AnswerModels& newFoundWords);

  // Saving.

  virtual void savePuzzleProgress();
  virtual std::optional<engine::Json> getTileGroupsArrayForSaving(
      bool inUnsolvedState = false) const;

  // The end.

  /// Lays the puzzle's solution and lets the board judge it.
  void solvePreview();
  virtual void onPuzzleComplete();
  virtual void setStateFinished();
  virtual void setStateShare(const std::string& /*puzzleCode*/, const std::string& /*link*/,
                             bool /*profane*/ = false) {}

  // The size of the screen, and what lies over the board.

  /// Also when the game comes back from the background. Fits the board anew for another size alone.
  virtual void onResize();
  virtual void onResizeAdjustZoom();
  virtual ScreenPadding getScreenPadding() const;

  virtual void clearDelayedCalls();

 private:
  void onAdded();
  void layTable();
  void listenToModel();
  void loadPuzzle();
  void initHelp();
  void initTutorialToolTips();

  void trackAndStartGame();
  void placeHeader();
  void destroyClueScreen();

  void pickUp(const std::shared_ptr<engine::Touch>& touch, const TileView& tileView);
  void onDoubleTap();
  void onKeyDown(engine::KeyEvent& key);

  void onPiecesJoined();
  void afterJigsawLanding();

  void stopTimerMusic();
  void onShowPopup();
  void onHidePopup();

  const std::shared_ptr<GameInitData> gameInitData_;
  PlayState state_;
  std::unique_ptr<PuzzleClue> clue_;
  std::unique_ptr<PlayTable> table_;
  std::unique_ptr<PuzzleProgress> progress_;
  std::shared_ptr<TableTouches> touches_;
  std::shared_ptr<PlayerMadePuzzle> playerMadePuzzle_;

  bool boardIsDamaged_ = false;

  std::shared_ptr<engine::Sprite> gameHud_;
  std::shared_ptr<engine::Sprite> overScreenHolder_;
  std::shared_ptr<HeaderViewGame> headerView_;
  std::shared_ptr<ClueCards> clueCards_;
  std::shared_ptr<ClueScreen> clueScreen_;
  std::shared_ptr<PuzzleToolTip> toolTip_;
  std::shared_ptr<HintSystem> hintSystem_;
  std::shared_ptr<HintReveals> hints_;
  std::shared_ptr<JigsawChallenge> challenge_;  // of jigsaws
  std::shared_ptr<BoardPictures> pictures_;
  std::shared_ptr<PlayMenus> menus_;
  std::shared_ptr<PuzzleEnd> end_;
  std::shared_ptr<HardwareBackHandler> hardwareBackHandler_;
};

}  // namespace tarso
