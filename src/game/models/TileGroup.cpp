/*
 * Builds tile groups from stored data or from tiles on the board, moves them and writes them back.
 * A tile's local cell is its offset from the leader, and a move sets each tile's plain board cell
 * to the leader's new cell plus that offset. The group shares ownership of its tiles, while tiles
 * point back to it and it points to its piece without owning, so destroy() has to clear these
 * links.
 */
#include "game/models/TileGroup.h"

#include <algorithm>
#include <atomic>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/models/BoardViews.h"
#include "game/models/PieceModel.h"
#include "game/models/StoredCell.h"
#include "game/models/TileBounds.h"

namespace tarso {
namespace {

int nextGroupId() {
  static std::atomic<int> next = 0;  // boards are also tried out in jobs
  return next++;
}

void writeCell(engine::Json& object, const char* rowName, const char* colName, const Coords& cell) {
  object[rowName] = cell.row;
  object[colName] = cell.col;
}

}  // namespace

TileGroup::TileGroup() : id_(nextGroupId()) {}

TileGroup::~TileGroup() { destroy(); }

std::shared_ptr<TileGroup> TileGroup::createTileGroupFromSerialisedData(
    const engine::Json& tileGroupData, std::string_view gameType) {
  auto group = engine::make<TileGroup>();
  for (const engine::Json& tileData : engine::member(tileGroupData, "tiles")) {
    auto tile = engine::make<TileModel>();
    const engine::Json& letter = engine::member(tileData, "char");
    if (!letter.is_null()) tile->setLetter(engine::toText(letter));
    tile->setType(GameTypes::getTileType(gameType));
    tile->setLocalCoords(readCell(tileData, "localRow", "localCol"));
    tile->setTileGroup(group.get());
    // The leader is found by its cell, not by its position in the list. Its pointer is taken here
    // because the tile is moved into the list on the next line and is null afterwards.
    if (tile->localCoords() == Coords::ZERO_ZERO) group->leaderTile_ = tile.get();
    group->tileModels_.push_back(std::move(tile));
  }
  // coords() follows leaderTile_ without a check, so no group may leave here without one.
  if (!group->leaderTile_) throw engine::Error("A tile group has no tile at its local cell (0, 0)");

  // Needs the complete tile list, since it places each tile: a group at (5, 2) puts its local cell
  // (0, 1) at (5, 3).
  group->setTileGroupCoords(readCell(tileGroupData, "row", "col"));
  group->answerCoords_ = readCell(tileGroupData, "answerRow", "answerCol");
  group->startingCoords_ = readCell(tileGroupData, "startingRow", "startingCol");
  const engine::Json& modification = engine::member(tileGroupData, "startingModification");
  if (!modification.is_null()) {
    group->startingModification_ = PieceModification::parse(modification);
  }
  return group;
}

engine::Json TileGroup::getTileGroupSerialisableObject(SavedCell savedCell) const {
  engine::Json object = engine::Json::object();
  if (answerCoords_) writeCell(object, "answerRow", "answerCol", *answerCoords_);
  if (startingCoords_) writeCell(object, "startingRow", "startingCol", *startingCoords_);

  const bool asStarting = savedCell == SavedCell::Starting;
  // Starting without a starting cell falls through to the shown cell, not to the plain one. Shown
  // and plain cells can differ once the piece is turned or mirrored.
  writeCell(object, "row", "col",
            asStarting && startingCoords_   ? *startingCoords_
            : savedCell == SavedCell::Plain ? coords()
                                            : getStageRelativeCoords());
  if (startingModification_) {
    object["startingModification"] = startingModification_->getSerialisableObject();
  }
  // Chosen apart from the cell above: a group may have a starting cell but no starting
  // modification, and then its piece's present one is written.
  object["modification"] =
      (asStarting && startingModification_ ? *startingModification_ : piece_->modification())
          .getSerialisableObject();
  engine::Json& tiles = object["tiles"] = engine::Json::array();
  for (const auto& tile : tileModels_) tiles.push_back(tile->getSerialisableObject());
  return object;
}

void TileGroup::addTileFromBoard(const std::shared_ptr<TileModel>& tileModel) {
  // Set before coords() is used below, which reads the leader. The first tile thus gets (0, 0);
  // with the leader at (4, 2), a tile at (5, 4) gets (1, 2).
  if (!leaderTile_) leaderTile_ = tileModel.get();
  tileModel->setTileGroup(this);
  tileModel->setLocalCoords(tileModel->stageCoordsWithoutModifiers().minus(coords()));
  tileModels_.push_back(tileModel);
}

void TileGroup::setTileGroupCoords(const Coords& coords) {
  const Coords leaderCell = coords;  // may be a tile's own cell, which changes below
  for (const auto& tile : tileModels_) {
    tile->setStageCoordsWithoutModifiers(leaderCell.plus(tile->localCoords()));
  }
}

// Adds the gap between the wanted and the shown cell to the plain cell, so the turn and mirror
// need not be undone here.
void TileGroup::setStageRelativeCoords(const Coords& desiredStageRelativeCoords) {
  setTileGroupCoords(coords().plus(desiredStageRelativeCoords.minus(getStageRelativeCoords())));
}

void TileGroup::setPiece(PieceModel* piece, const Coords& pieceRelativeCoords) {
  piece_ = piece;
  pieceRelativeCoords_ = pieceRelativeCoords;
}

// False also for a group that no piece holds.
bool TileGroup::isAlone() const { return piece_ && piece_->tileGroups().size() == 1; }

bool TileGroup::isInBounds(int minTileRow, int maxTileRow, int minTileCol, int maxTileCol) const {
  return std::all_of(tileModels_.begin(), tileModels_.end(), [&](const auto& tile) {
    const Coords cell = tile->getStageRelativeCoords();
    return cell.row >= minTileRow && cell.row <= maxTileRow && cell.col >= minTileCol &&
           cell.col <= maxTileCol;
  });
}

bool TileGroup::hasTile(const TileModel* tile) const {
  return std::any_of(tileModels_.begin(), tileModels_.end(),
                     [tile](const auto& own) { return own.get() == tile; });
}

bool TileGroup::hasTileWithLocalCoords(const Coords& coords) const {
  return getTileWithGroupLeaderRelativeCoords(coords) != nullptr;
}

TileModel* TileGroup::getTileWithGroupLeaderRelativeCoords(const Coords& coords) const {
  for (const auto& tile : tileModels_) {
    if (tile->localCoords() == coords) return tile.get();
  }
  return nullptr;
}

// Needs at least one tile, as the result of boundsOf() is used unchecked. Local cells may be
// negative: (0, 0), (1, 0) and (1, -1) give x -1, y 0, width 2 and height 2.
CellRect TileGroup::getBoundingBox() const {
  return *boundsOf(tileModels_, [](const TileModel& tile) { return tile.localCoords(); });
}

std::string TileGroup::toString() const {
  if (tileModels_.empty()) return "[TILE GROUP]";
  std::string text = (id_ < 10 ? "0" : "") + std::to_string(id_) + " : ";
  for (const auto& tile : tileModels_) text += tile->letter() + " ";
  return text + " STARTING : " + (startingCoords_ ? startingCoords_->toString() : "null");
}

void TileGroup::destroy(bool destroyTilesWithin) {
  // Taken out first, so the group is already empty while its tiles are let go, and the tiles live
  // until the loop is done. A second call, as from the destructor, finds none.
  const Tiles tiles = std::move(tileModels_);
  tileModels_.clear();
  for (const auto& tile : tiles) {
    // A tile that already belongs to another group keeps that link.
    if (tile->tileGroup() == this) tile->setTileGroup(nullptr);
    if (!destroyTilesWithin) continue;
    if (const auto view = tile->tileView()) view->destroy();
  }
  leaderTile_ = nullptr;
  piece_ = nullptr;
  pieceRelativeCoords_ = Coords::ZERO_ZERO;
  answerCoords_.reset();
  startingCoords_.reset();
  startingModification_.reset();
}

}  // namespace tarso
