#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "game/Coords.h"
#include "game/models/PieceModification.h"
#include "game/models/TileGroup.h"

namespace tarso {

class BoardPieceView;

/// What the player moves: one tile group, or several joined ones that move, turn and mirror as one.
///
/// On the board pieces are made and replaced by the TileGroupManager alone: a join or a split ends
/// a piece, and its groups pass to new ones. Who keeps a piece across such a change shares it
/// (engine::share) and finds it empty afterwards.
class PieceModel : public engine::Object {
 public:
  PieceModel();
  ~PieceModel() override;

  /// A copy for trying out places, with groups and tiles of its own; unknown to the board.
  static std::shared_ptr<PieceModel> createPieceFromSerialisedData(const engine::Json& pieceData,
                                                                   std::string_view gameType);
  engine::Json getPieceSerialisableObject() const;

  /// The first group added leads. Groups keep the places that they have on the board, or with a
  /// modification that has an effect take those of the answer. The modification is only looked at.
  void addTileGroupFromBoard(const std::shared_ptr<TileGroup>& tileGroup,
                             const PieceModification& modification = {});

  /// Empty once the piece is destroyed.
  const TileGroups& tileGroups() const { return tileGroups_; }
  TileGroup* leaderGroup() const { return tileGroups_.empty() ? nullptr : tileGroups_[0].get(); }
  Tiles getTileModels() const;

  /// The plain board cell of the leader group's leader tile.
  const Coords& coords() const { return tileGroups_.front()->coords(); }
  void setPieceCoords(const Coords& coords);

  /// Where that tile shows. Setting it moves the whole piece.
  Coords getStageRelativeCoords() const { return tileGroups_.front()->getStageRelativeCoords(); }
  void setStageRelativeCoords(const Coords& desiredStageRelativeCoords);

  /// The point about which the piece turns and mirrors: in half cells from the top left corner of
  /// the leader tile's cell, as the piece lies in the answer. A cell's centre or corner, never the
  /// middle of a side, so that turned tiles fall onto cells.
  const Coords& pivotHalfCoords() const { return pivotHalfCoords_; }

  const PieceModification& modification() const { return modification_; }
  PieceModification& modification() { return modification_; }
  bool hasModifiers() const { return modification_.hasModification(); }
  void rotate(int times = 1) { modification_.rotate(times); }
  void flip() { modification_.flip(); }

  /// Takes the tiles off the board, as while the player holds the piece.
  void setTilesOutOfPlay();

  /// The piece waits off the board until it is fed in: enterIntoPlay(), then placed.
  void setOutOfPlay();
  void enterIntoPlay() { modification_.outOfPlay = false; }
  bool isOutOfPlay() const { return modification_.outOfPlay; }

  /// Every tile shows within these rows and columns, both ends included.
  bool isInBounds(int minTileRow = 0, int maxTileRow = 100, int minTileCol = 0,
                  int maxTileCol = 100) const;

  bool hasTileWithpieceRelativeCoords(const Coords& coords) const;

  /// From the other piece's place in the answer to this one's.
  Coords getRelativeAnswerDirectionFrom(const PieceModel& otherPiece) const;

  /// The direction in the answer that shows as the given direction on the board.
  Coords getModifiedDirectionalCoords(const Coords& directionalCoords) const;

  /// Null until a view is made for the piece.
  std::shared_ptr<BoardPieceView> view() const { return view_.lock(); }
  void setView(const std::shared_ptr<BoardPieceView>& view) { view_ = view; }

  /// The copy that tries out places while the piece is held.
  PieceModel* dropGuideClone() const { return dropGuideClone_.get(); }
  void setDropGuideClone(std::shared_ptr<PieceModel> clone) { dropGuideClone_ = std::move(clone); }
  void destroyDropGuideClone();

  std::string toString() const { return "[PIECE]:" + std::to_string(id_); }

  /// Lets go of the groups, or ends them and their tiles too.
  void destroy(bool destroyGroups = false);

 private:
  void updatePivotCoords(const TileGroup& addedGroup);

  int id_;
  TileGroups tileGroups_;
  PieceModification modification_;
  Coords pivotHalfCoords_ = Coords::ZERO_ZERO;
  // Over all tiles; the sums are of their centres in half cells.
  std::int64_t tileCount_ = 0;
  std::int64_t rowSum_ = 0;
  std::int64_t colSum_ = 0;
  std::weak_ptr<BoardPieceView> view_;
  std::shared_ptr<PieceModel> dropGuideClone_;
};

using Pieces = std::vector<std::shared_ptr<PieceModel>>;

}  // namespace tarso
