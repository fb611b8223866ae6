/*
 * Keeps a list of tile groups that lie, turn and mirror as one, each placed by its offset from the
 * first. Adding a group fixes that offset, gives the group a plain pointer to the piece and moves
 * the pivot. Moves then set plain cells group by group, while turn and mirror live in the
 * modification alone. Destroying the piece empties the list, after which coords() must not be
 * called.
 */
#include "game/models/PieceModel.h"

#include <algorithm>
#include <atomic>
#include <cstdint>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/models/BoardViews.h"

namespace tarso {
namespace {

int nextPieceId() {
  static std::atomic<int> next = 0;  // boards are also tried out in jobs
  return next++;
}

// Turns anticlockwise, as rows count downwards: right (0, 1) becomes up (-1, 0).
Coords quarterTurnBack(const Coords& direction) { return {-direction.col, direction.row}; }

// Rounds down for a count above zero, where plain division rounds towards zero: -3 over 2 gives -1
// - 1 = -2.
std::int64_t floorOf(std::int64_t sum, std::int64_t count) {
  return sum / count - (sum % count < 0 ? 1 : 0);
}

}  // namespace

PieceModel::PieceModel() : id_(nextPieceId()) {}

PieceModel::~PieceModel() { destroy(); }

std::shared_ptr<PieceModel> PieceModel::createPieceFromSerialisedData(const engine::Json& pieceData,
                                                                      std::string_view gameType) {
  auto piece = engine::make<PieceModel>();
  // Read before the groups, since addTileGroupFromBoard() chooses their offsets by it.
  piece->modification_ = PieceModification::parse(engine::member(pieceData, "modification"));
  for (const engine::Json& groupData : engine::member(pieceData, "groups")) {
    piece->addTileGroupFromBoard(TileGroup::createTileGroupFromSerialisedData(groupData, gameType),
                                 piece->modification_);
  }
  return piece;
}

engine::Json PieceModel::getPieceSerialisableObject() const {
  if (tileGroups_.empty()) throw engine::Error("Piece is destoryed");
  engine::Json groups = engine::Json::array();
  for (const auto& group : tileGroups_) {
    groups.push_back(group->getTileGroupSerialisableObject(TileGroup::SavedCell::Plain));
  }
  return {{"modification", modification_.getSerialisableObject()}, {"groups", std::move(groups)}};
}

void PieceModel::addTileGroupFromBoard(const std::shared_ptr<TileGroup>& tileGroup,
                                       const PieceModification& modification) {
  tileGroups_.push_back(tileGroup);
  const TileGroup& leader = *tileGroups_.front();
  // Groups that turned about separate pivots need not have plain cells that lie as in the answer.
  // Their answer cells give the true offset: (2, 5) against the leader's (2, 3) makes (0, 2).
  const bool asInAnswer =
      modification.hasModification() && tileGroup->answerCoords() && leader.answerCoords();
  tileGroup->setPiece(this, asInAnswer ? tileGroup->answerCoords()->minus(*leader.answerCoords())
                                       : tileGroup->coords().minus(leader.coords()));
  updatePivotCoords(*tileGroup);
}

Tiles PieceModel::getTileModels() const {
  Tiles tiles;
  for (const auto& group : tileGroups_) {
    tiles.insert(tiles.end(), group->tileModels().begin(), group->tileModels().end());
  }
  return tiles;
}

void PieceModel::setPieceCoords(const Coords& coords) {
  const Coords leaderCell = coords;  // may be a tile's own cell, which changes below
  for (const auto& group : tileGroups_) {
    group->setTileGroupCoords(leaderCell.plus(group->pieceRelativeCoords()));
  }
}

// Shifts the plain cell by the gap between the wanted cell and the shown one. If the leader lies
// at (4, 4) and shows at (4, 6), a wish for (7, 7) adds (3, 1) and lays it at (7, 5).
void PieceModel::setStageRelativeCoords(const Coords& desiredStageRelativeCoords) {
  setPieceCoords(coords().plus(desiredStageRelativeCoords.minus(getStageRelativeCoords())));
}

/// The cell centre or cell corner that is nearest to the middle of the tiles; the centre when both
/// are equally near. Distances are compared in whole numbers: fractions miss real ties.
void PieceModel::updatePivotCoords(const TileGroup& addedGroup) {
  for (const auto& tile : addedGroup.tileModels()) {
    const Coords cell = tile->getPieceRelativeCoords();
    rowSum_ += 2 * cell.row + 1;
    colSum_ += 2 * cell.col + 1;
    ++tileCount_;
  }
  const std::int64_t row = floorOf(rowSum_, tileCount_);
  const std::int64_t col = floorOf(colSum_, tileCount_);
  // Centres are odd in half cells, corners even. Two tiles side by side have sums 2 and 4, so row
  // 1 and col 2: centre (1, 3) and corner (2, 2) are equally far, and the centre wins. A two by
  // two block gives row 2 and col 2 and takes the corner (2, 2).
  const Coords centre(static_cast<int>(row | 1), static_cast<int>(col | 1));
  const Coords corner(static_cast<int>(row + (row & 1)), static_cast<int>(col + (col & 1)));
  const auto distance = [this](const Coords& pivot) {
    const std::int64_t down = tileCount_ * pivot.row - rowSum_;
    const std::int64_t right = tileCount_ * pivot.col - colSum_;
    return down * down + right * right;
  };
  pivotHalfCoords_ = distance(centre) <= distance(corner) ? centre : corner;
}

// Leaves the outOfPlay flag alone, so a piece that is merely held still counts as in play.
void PieceModel::setTilesOutOfPlay() {
  for (const auto& group : tileGroups_) {
    for (const auto& tile : group->tileModels()) {
      tile->setStageCoordsWithoutModifiers(Coords::OUT_OF_PLAY);
    }
  }
}

void PieceModel::setOutOfPlay() {
  setTilesOutOfPlay();
  modification_.outOfPlay = true;
  if (const auto view = view_.lock()) view->setOutOfPlay();
}

bool PieceModel::isInBounds(int minTileRow, int maxTileRow, int minTileCol, int maxTileCol) const {
  return std::all_of(tileGroups_.begin(), tileGroups_.end(), [&](const auto& group) {
    return group->isInBounds(minTileRow, maxTileRow, minTileCol, maxTileCol);
  });
}

bool PieceModel::hasTileWithpieceRelativeCoords(const Coords& coords) const {
  return std::any_of(tileGroups_.begin(), tileGroups_.end(), [&](const auto& group) {
    return group->hasTileWithLocalCoords(coords.minus(group->pieceRelativeCoords()));
  });
}

Coords PieceModel::getRelativeAnswerDirectionFrom(const PieceModel& otherPiece) const {
  return leaderGroup()->answerCoords()->minus(*otherPiece.leaderGroup()->answerCoords());
}

Coords PieceModel::getModifiedDirectionalCoords(const Coords& directionalCoords) const {
  if (!directionalCoords.isDirection()) {
    throw engine::Error("Invalud Directional Coords. Use Coords.UP, Coords.DOWN etc");
  }
  const int turns = modification_.rotationIndex;
  Coords direction = directionalCoords;
  // The mirror came before the turns, so undoing it first takes the other axis when the turns are
  // odd. Flipped with one turn, up becomes down, then right; indeed right mirrors to left, which
  // turns clockwise to up.
  if (modification_.flipped) {
    direction = turns % 2 == 0 ? Coords::getHorizontalFlippedDirection(direction)
                               : Coords::getVerticalFlippedDirection(direction);
  }
  for (int turn = 0; turn < turns; ++turn) direction = quarterTurnBack(direction);
  return direction;
}

void PieceModel::destroyDropGuideClone() {
  if (!dropGuideClone_) return;
  // Moved out first, so dropGuideClone() is already null while the clone and its view end.
  const auto clone = std::move(dropGuideClone_);
  clone->destroy(true);
  if (const auto view = clone->view()) view->destroy();
}

// May be called again, as the destructor does: with no groups left it does nothing.
void PieceModel::destroy(bool destroyGroups) {
  if (const auto view = view_.lock(); view && !tileGroups_.empty()) view->removeAllTileViews();
  while (!tileGroups_.empty()) {
    const auto group = std::move(tileGroups_.back());
    tileGroups_.pop_back();
    // A group that another piece has taken over keeps its pointer to that piece.
    if (group->piece() == this) group->setPiece(nullptr, Coords::ZERO_ZERO);
    if (destroyGroups) group->destroy(true);
  }
}

}  // namespace tarso
