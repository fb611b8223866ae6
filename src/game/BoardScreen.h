#pragma once

#include <memory>
#include <string_view>

#include "engine/display/Sprite.h"
#include "game/ScreenPadding.h"
#include "game/models/AnswerModel.h"
#include "game/models/GameStates.h"
#include "game/views/PieceView.h"

namespace engine {
struct Touch;
class TapGesture;
class TouchEvent;
}  // namespace engine

namespace tarso {

class BoardFraming;
class BoardScene;
class CameraManager;
class GameBoard;
class GameInitData;
class GameModel;
class HeldPieces;
class PieceTargetFinder;
class PuzzleBuilder;
class TileViewUtils;

/// A screen with the board of one puzzle: fingers move its pieces and the camera, released pieces
/// settle on cells, and those that belong together join.
///
/// What surrounds play (clue, header, hints, progress, results) is left to GameView, which also
/// puts the steps of building in their order.
class BoardScreen : public engine::Sprite {
 public:
  ~BoardScreen() override;

  GameInitData& gameInitData() const { return *gameInitData_; }

  /// Holds the board, in board points.
  engine::Sprite& camera() const;

  /// Moves all pieces together to the middle of the play area.
  void centerTiles();

  /// Shows the pieces after some of them were joined, when that asks for another view.
  void adjustZoomAfterMatch(bool isLastJigsawPieces = false, bool forceUpdate = false);

  void destroy() override;

 protected:
  explicit BoardScreen(std::shared_ptr<GameInitData> gameInitData);
  void init() override;

  /// One of GameStates. Pieces can be moved while the puzzle is played, and join then and while the
  /// board is built.
  std::string_view gameState() const { return gameState_; }
  void setGameState(std::string_view state) { gameState_ = state; }
  bool isIn(std::string_view state) const { return gameState_ == state; }

  GameBoard& board() const { return *board_; }
  GameModel& gameModel() const;
  TileViewUtils& tileViewUtils() const;
  BoardScene& scene() const { return *scene_; }
  CameraManager& cameraManager() const { return *cameraManager_; }
  BoardFraming& framing() const { return *framing_; }
  bool isJigsaw() const;
  bool isTouchingPieces() const;
  /// A piece is in hand or on its way to a cell.
  bool isAnyPieceMoving() const;

  // Building.

  /// The camera, the table, and a model that is still empty. Pieces are shown as they are made.
  void initBoard();
  /// Gives the pieces their tiles.
  void initTileViews();
  virtual std::shared_ptr<PuzzleBuilder> initPuzzleBuilder() const;
  /// Of the places for dropped pieces. Made by initPlay().
  virtual std::unique_ptr<PieceTargetFinder> initPieceTargetFinder() const;
  /// From now on the board moves.
  void initPlay();

  // Fingers.

  virtual void setupTouchHandlers();
  void setupGestureHandlers();
  void removeTouchHandlers();
  void useBigHitAreas();
  void useSmallHitAreas();
  /// Whether fingers on the table move the camera.
  virtual bool shouldUseBgGestures() const { return true; }
  virtual void handleTileTouch(const std::shared_ptr<engine::Touch>& touch);
  virtual void handleTouchAsSelect(const engine::Touch& /*touch*/) {}
  virtual void handleTileRelease(TileView& tileView);

  /// Afterwards no piece is in hand or on its way. The last one may have ended the puzzle: look
  /// before going on.
  void releaseAndLandAllPieces();

  // Each frame.

  virtual void onGameTick();
  virtual bool levelShouldAutoScrollAtEdges() const { return true; }

  // When a piece has landed.

  virtual void handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView);
  virtual bool shouldCheckForAnswers() const { return true; }
  void checkForAnswers();
  virtual void onNewWordFound(const AnswerModels& newFoundWords, const Tiles& allTilesInFoundWords);
  virtual void onJigsawMatchFound(PieceModel* pieceA, PieceModel* pieceB, const Tiles& borderTiles);
  /// Words or jigsaw pieces have been joined; for jigsaws once a landing.
  virtual void onPiecesJoined() {}
  virtual void onPuzzleComplete() = 0;

  virtual void handleGroupsUpdated();

  // Solving.

  void solvePuzzle(bool updateModel = true);
  /// Lays the puzzle's solution and lets the board judge it.
  virtual void solvePreview();
  bool isSolving() const { return solving_; }

  // The camera.

  /// After the screen has got its size.
  void updateCameraMask() const;
  /// Moves the finished puzzle into these bounds, given by how far their middle lies from that of
  /// the screen.
  void zoomAndPanForResults(const engine::Rect& boundsToFitWithin, bool instant = false);
  /// What lies over the board.
  virtual ScreenPadding getScreenPadding() const;
  double getEffectiveHeaderHeight() const;

 private:
  std::shared_ptr<GameModel> createGameModel() const;
  void listenToModel();

  void handleBgTouch(engine::TouchEvent& event);
  void handleTileTouches(engine::TouchEvent& event, const engine::Sprite& layer);
  void pickUp(const std::shared_ptr<engine::Touch>& touch, const TileView& tileView);
  void onDoubleTap();

  void movePieces();
  void landMovingPieces();
  void landPiece(const std::shared_ptr<PieceView>& pieceView);
  std::shared_ptr<PieceView> joinPieces(const Pieces& pieces, const Tiles& borderTiles = {});
  void joinWord(const AnswerModel& word, const Tiles& allTilesInFoundWords);
  void afterJigsawLanding();

  const std::shared_ptr<GameInitData> gameInitData_;
  std::string_view gameState_ = GameStates::INITIALISING;
  bool solving_ = false;

  std::unique_ptr<BoardScene> scene_;
  std::shared_ptr<CameraManager> cameraManager_;
  std::shared_ptr<GameBoard> board_;
  std::unique_ptr<BoardFraming> framing_;
  std::unique_ptr<HeldPieces> heldPieces_;
  std::unique_ptr<PieceTargetFinder> pieceTargetFinder_;
  std::shared_ptr<engine::TapGesture> doubleTap_;
};

}  // namespace tarso
