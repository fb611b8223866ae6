#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "engine/geometry/Rect.h"
#include "game/models/BoardViews.h"
#include "game/models/PieceModel.h"
#include "game/views/TileGraphicsLayers.h"
#include "game/views/TileView.h"

namespace tarso {

/// One movable piece: holds the views of its tiles in layers of its own and places those on the
/// board, turned and mirrored about the piece's pivot, or above it while a finger holds the piece.
///
/// A piece's x and y are the board point of its leader tile's cell as if it were neither turned nor
/// mirrored. It is at rest, held or settling. A held one stands at its destination, a released one
/// goes on to the cell that is its target; both turn and mirror themselves into what the model
/// says.
class PieceView : public engine::Object, public BoardPieceView {
 public:
  /// Seconds after a join until a jigsaw piece becomes one picture.
  static constexpr double PIECE_FLATTEN_DELAY = 4;

  PieceView(std::shared_ptr<PieceModel> pieceModel,
            std::shared_ptr<TileGraphicsLayers> regularGraphicsLayers,
            std::shared_ptr<TileGraphicsLayers> draggingGraphicsLayers);

  /// Null while the piece has none.
  static std::shared_ptr<PieceView> of(const PieceModel& piece);

  bool playSoundOnDrop = true;  ///< of the next landing

  PieceModel& model() const { return *model_; }
  const TileViews& tileViews() const { return tileViews_; }
  TileGraphicsLayers& graphicsLayers() const { return *graphicsLayers_; }
  /// Holds a tile of the picture's edge.
  bool isEdge() const { return isEdge_; }

  /// Those that it holds already stay as they are.
  void addTileViews(const TileViews& tileViews);
  void removeAllTileViews() override;

  // Placement, at once.

  double x() const { return graphicsLayers_->x() - graphicsLayers_->pivotPoint().x; }
  double y() const { return graphicsLayers_->y() - graphicsLayers_->pivotPoint().y; }
  void move(double x, double y);
  double rotation() const { return graphicsLayers_->rotation(); }
  void rotatePieceView(double radians) { graphicsLayers_->setRotation(radians); }
  double flipScale() const { return graphicsLayers_->flipScale(); }
  void flipScalePieceView(double scale) { graphicsLayers_->setFlipScale(scale); }

  void updatePositionFromModel();
  void updatePivotPointFromModel();
  void updateModifiersFromModel();

  // Between the board and the finger.

  bool touching() const { return touching_; }  ///< held
  bool snapping() const { return snapping_; }  ///< settling
  /// The cell from which it was last taken up.
  const std::optional<Coords>& pickupCoords() const { return pickupCoords_; }
  /// The cell on which it will settle: after a pickup, the same.
  const std::optional<Coords>& targetCoords() const { return targetCoords_; }
  void setTargetCoords(const Coords& cell) { targetCoords_ = cell.clone(); }
  /// The cell below it at the last search for a target; forgotten at each pickup.
  const std::optional<Coords>& snapTargetCoords() const { return snapTargetCoords_; }
  void setSnapTargetCoords(const Coords& cell) { snapTargetCoords_ = cell; }
  engine::Point destination() const { return destination_; }
  void setDestination(engine::Point boardPoint) { destination_ = boardPoint; }
  /// The cell becomes its target and its destination.
  void aimAt(const Coords& cell);

  /// Lifts the piece above all others.
  virtual void pickup();
  /// After a held piece was turned: up and to the left, as it is seen then.
  void lift();
  /// Puts it down above all others at rest; it settles from then on.
  virtual void drop();
  /// The same for a piece that no finger held. Needs a target.
  void startSnapping();
  /// Its way ends at once, where it was to end.
  void land();

  /// One frame of settling. A held piece goes all the way at once.
  void moveTowardsDestination();
  /// One frame of turning, always clockwise, and of mirroring.
  void modifyTowardsDestination();
  bool allDestinationsReached() const;

  /// The neighbours of a cell, beginning with the one on the side from which the piece came. Needs
  /// both target cells.
  std::vector<Coords> getSurroundingDestinations(const Coords& destCoords) const;

  // What is seen.

  void hide() { graphicsLayers_->hide(); }
  void show() { graphicsLayers_->show(); }
  virtual void flashWhite();
  void selectTiles(bool selected = true, std::string_view selectionType = {});

  /// The piece swings, or turns over, into the state that it has.
  void rotateForGameStart();
  void flipForGameStart();
  /// Upright, not mirrored and fully visible, also in the model.
  void undoPieceModifications(bool animate = false);

  // Jigsaw pieces draw themselves into one picture; the picture of some fades. Others do nothing.

  virtual void flatten(double /*delay*/ = 0, bool /*includeBorders*/ = true) {}
  virtual void reshowFlattenedLayers() {}
  virtual void fadeOffForGameStart() {}
  virtual void fadeOffForJoin() {}

  /// What its tiles cover on the board, turned and mirrored as the model says. Needs a tile.
  engine::Rect getBoundsRelativeToStage() const;

  /// Its tile views live on.
  void destroy() override;

 protected:
  void init() override;

  /// The layers of the piece, still empty.
  virtual std::shared_ptr<TileGraphicsLayers> initPieceGraphicsLayers() const = 0;

  /// Of its tiles, in its own frame.
  engine::Rect bounds() const;

 private:
  void moveTo(const TileGraphicsLayers& parent);

  const std::shared_ptr<PieceModel> model_;
  const std::shared_ptr<TileGraphicsLayers> regularParent_;
  const std::shared_ptr<TileGraphicsLayers> draggingParent_;
  std::shared_ptr<TileGraphicsLayers> graphicsLayers_;
  TileViews tileViews_;
  bool isEdge_ = false;

  bool touching_ = false;
  bool snapping_ = false;
  std::optional<Coords> pickupCoords_;
  std::optional<Coords> targetCoords_;
  std::optional<Coords> snapTargetCoords_;
  engine::Point destination_;
};

using PieceViews = std::vector<std::shared_ptr<PieceView>>;

}  // namespace tarso
