/*
 * Owns the lists of tile groups and pieces and keeps them in step. Groups outlast joins and
 * splits, but pieces don't: each such change copies the groups out, ends the old pieces through
 * removePiece() and builds new ones through createPiece(). These two also announce the change to
 * listeners. Loose tiles are marked stray when their group is removed.
 */
#include "game/models/TileGroupManager.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "game/GameTypes.h"

namespace tarso {
namespace {

/// Takes the item out of the list and hands it over, so that it lives on for the caller.
template <class T>
std::shared_ptr<T> takeFrom(std::vector<std::shared_ptr<T>>& list, const T& item) {
  // The item must be in the list, as the place found is used unchecked.
  const auto place =
      std::find_if(list.begin(), list.end(), [&](const auto& each) { return each.get() == &item; });
  std::shared_ptr<T> taken = std::move(*place);
  list.erase(place);
  return taken;
}

}  // namespace

std::shared_ptr<TileGroup> TileGroupManager::createTileGroup(
    const engine::Json& tileGroupData) const {
  return TileGroup::createTileGroupFromSerialisedData(tileGroupData, GameTypes::WORD);
}

// The group is first laid with its plain cell at the stored one, then shifted. If (3, 4) shows at
// (3, 5) once the turn is set, the shift is (0, -1): the leader lies at (3, 3) and shows at (3,
// 4).
TileGroup& TileGroupManager::addTileGroupFromSerialisedData(const engine::Json& tileGroupData) {
  const std::shared_ptr<TileGroup> group = createTileGroup(tileGroupData);
  const std::shared_ptr<PieceModel> piece = createPiece({group});
  const engine::Json& modification = engine::member(tileGroupData, "modification");
  if (!modification.is_null()) piece->modification() = PieceModification::parse(modification);
  // The stored cell is where the leader shows, and a turned piece shows it elsewhere than it lies.
  piece->setStageRelativeCoords(piece->coords().clone());
  tileGroups_.push_back(group);
  return *group;
}

TileGroup& TileGroupManager::groupTiles(const Tiles& tiles) {
  const auto group = engine::make<TileGroup>();
  for (const auto& tile : tiles) {
    // Ends the whole old group, whose tiles all become stray. That is why the mark is cleared only
    // after this, and why a further tile of the same old group has no group left to remove.
    if (tile->tileGroup()) removeTileGroup(*tile->tileGroup());
    tile->setStray(false);
    group->addTileFromBoard(tile);
  }
  tileGroups_.push_back(group);
  createPiece({group});
  return *group;
}

// Needs a group that has a piece, and ends that whole piece.
void TileGroupManager::removeTileGroup(TileGroup& tileGroup) {
  removePiece(*tileGroup.piece());
  // Must come before destroy(), which empties the group's tile list.
  for (const auto& tile : tileGroup.tileModels()) tile->setStray(true);
  takeFrom(tileGroups_, tileGroup)->destroy();
}

void TileGroupManager::separateTileGroup(TileGroup& tileGroup) {
  // A copy, because removal empties the group's own list and the tiles must live on.
  const Tiles tiles = tileGroup.tileModels();
  removeTileGroup(tileGroup);
  for (const auto& tile : tiles) {
    groupIndividualTile(tile);
    tile->setStray(true);
  }
}

void TileGroupManager::breakAllGroups() {
  while (!tileGroups_.empty()) removeTileGroup(*tileGroups_.back());
}

PieceModel& TileGroupManager::joinPieces(Pieces pieces) {
  // Place and modification are read before the loop, which empties the pieces. The place is the
  // shown cell because the joined piece has a pivot of its own: the first leader stays where the
  // player sees it, even if its plain cell changes.
  const Coords target = pieces.front()->getStageRelativeCoords();
  const PieceModification modification = pieces.front()->modification().clone();
  TileGroups groups;
  for (const auto& piece : pieces) {
    groups.insert(groups.end(), piece->tileGroups().begin(), piece->tileGroups().end());
    removePiece(*piece);
  }
  return *createPiece(groups, modification, target);
}

void TileGroupManager::separatePiece(PieceModel& piece) {
  const TileGroups groups = piece.tileGroups();
  // A piece of one group stays the same object, with its modification; the pieces made below start
  // with none.
  if (groups.size() == 1) return;
  removePiece(piece);
  for (const auto& group : groups) createPiece({group});
}

void TileGroupManager::separateAllPieces() {
  // Walks a copy, since separatePiece() takes from and adds to pieces_.
  for (const auto& piece : Pieces(pieces_.rbegin(), pieces_.rend())) separatePiece(*piece);
}

// Goes by the piece's flag, not by the tiles' cells, so tiles of a held piece are included.
Tiles TileGroupManager::getEdgeTilesInPlay() const {
  Tiles edgeTiles;
  for (const auto& piece : pieces_) {
    if (piece->isOutOfPlay()) continue;
    for (const auto& tile : piece->getTileModels()) {
      if (tile->isEdge()) edgeTiles.push_back(tile);
    }
  }
  return edgeTiles;
}

int TileGroupManager::getNumPiecesInPlay() const {
  return static_cast<int>(pieces_.size()) - getNumPiecesOutOfPlay();
}

int TileGroupManager::getNumPiecesOutOfPlay() const {
  return static_cast<int>(std::count_if(pieces_.begin(), pieces_.end(),
                                        [](const auto& piece) { return piece->isOutOfPlay(); }));
}

// The offset is subtracted: (5, 6) with offset (2, 1) becomes (3, 5). Groups without an answer
// cell are left as they are.
void TileGroupManager::offsetAnwswerCoordsBy(const Coords& offsetCoords) {
  for (const auto& group : tileGroups_) {
    if (const auto& cell = group->answerCoords()) {
      group->setAnswerCoords(cell->minus(offsetCoords));
    }
  }
}

void TileGroupManager::offsetStartingCoordsBy(const Coords& offsetCoords) {
  for (const auto& group : tileGroups_) {
    if (const auto& cell = group->startingCoords()) {
      group->setStartingCoords(cell->minus(offsetCoords));
    }
  }
}

// Records the plain cells; the starting modifications are not touched.
void TileGroupManager::updateTileGroupStaringCoordsFromCurrentCoords() {
  for (const auto& group : tileGroups_) group->setStartingCoords(group->coords().clone());
}

// Ends the tiles' views too, and sends no pieceDestroyed.
void TileGroupManager::destroy() {
  for (const auto& piece : pieces_) piece->destroy(true);
  pieces_.clear();
  tileGroups_.clear();
}

std::shared_ptr<PieceModel> TileGroupManager::createPiece(
    const TileGroups& containedTileGroups, const PieceModification& modification,
    const std::optional<Coords>& targetStageRelativeCoords) {
  const auto piece = engine::make<PieceModel>();
  for (const auto& group : containedTileGroups) piece->addTileGroupFromBoard(group, modification);
  // Set before the move below, which depends on where the turned piece shows. Listeners are told
  // last, when the piece is complete and listed.
  piece->modification() = modification;
  if (targetStageRelativeCoords) piece->setStageRelativeCoords(*targetStageRelativeCoords);
  pieces_.push_back(piece);
  pieceCreated.dispatch(piece.get());
  return piece;
}

void TileGroupManager::removePiece(PieceModel& piece) {
  // Keeps the piece alive until the listeners have run; they receive it already empty.
  const std::shared_ptr<PieceModel> removed = takeFrom(pieces_, piece);
  removed->destroy();
  pieceDestroyed.dispatch(removed.get());
}

}  // namespace tarso
