#pragma once

#include <memory>
#include <optional>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "game/models/PieceModel.h"
#include "game/models/TileGroup.h"

namespace tarso {

/// Owns every tile group and every piece of one board, and alone makes and ends them.
///
/// Each group belongs to exactly one piece. Groups are taken apart only while they are alone in
/// their piece; split the pieces first.
class TileGroupManager : public engine::Object {
 public:
  /// A piece made for a loaded group is announced before it is turned and moved to its cell.
  engine::Signal<PieceModel*> pieceCreated;
  /// The piece has no groups any more but still knows its view. Not sent by destroy().
  engine::Signal<PieceModel*> pieceDestroyed;

  const TileGroups& tileGroups() const { return tileGroups_; }
  const Pieces& pieces() const { return pieces_; }

  /// The group gets a piece of its own, turned as stored, and its leader shows on the stored cell.
  /// Throws, and changes nothing, when the data makes no group.
  TileGroup& addTileGroupFromSerialisedData(const engine::Json& tileGroupData);

  /// Makes one group of these tiles, the first leading, in a new piece. Their former groups are
  /// dissolved; tiles of those that are not listed become stray.
  TileGroup& groupTiles(const Tiles& tiles);
  void groupIndividualTile(const std::shared_ptr<TileModel>& tile) { groupTiles({tile}); }

  /// The group's tiles become stray and lie loose.
  void removeTileGroup(TileGroup& tileGroup);
  /// Every tile gets a group of its own but stays marked stray.
  void separateTileGroup(TileGroup& tileGroup);
  void breakAllGroups();

  /// One piece takes over all groups. It keeps the first piece's turn and mirror, and its leader
  /// tile shows where that of the first piece did. The joined pieces are destroyed before the new
  /// one is announced. The list is a copy, since it may be that of all pieces.
  PieceModel& joinPieces(Pieces pieces);

  /// One piece for each group, neither turned nor mirrored, and in play.
  void separatePiece(PieceModel& piece);
  void separateAllPieces();

  Tiles getEdgeTilesInPlay() const;
  int getNumPiecesInPlay() const;
  int getNumPiecesOutOfPlay() const;

  // These move every group that has such a cell by minus the offset.
  void offsetAnwswerCoordsBy(const Coords& offsetCoords);
  void offsetStartingCoordsBy(const Coords& offsetCoords);
  void updateTileGroupStaringCoordsFromCurrentCoords();

  /// Ends every piece, group and tile with their views.
  void destroy();

 protected:
  virtual std::shared_ptr<TileGroup> createTileGroup(const engine::Json& tileGroupData) const;

 private:
  /// The leader tile shows on the target, or the groups stay where they lie.
  std::shared_ptr<PieceModel> createPiece(
      const TileGroups& containedTileGroups, const PieceModification& modification = {},
      const std::optional<Coords>& targetStageRelativeCoords = std::nullopt);
  void removePiece(PieceModel& piece);

  TileGroups tileGroups_;
  Pieces pieces_;
};

}  // namespace tarso
