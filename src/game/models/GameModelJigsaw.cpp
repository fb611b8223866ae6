#include "game/models/GameModelJigsaw.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/models/StoredCell.h"
#include "game/models/TileBounds.h"
#include "game/models/TileGroupsManagerJigsaw.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {
namespace {

constexpr Coords SIDES[] = {Coords::UP, Coords::DOWN, Coords::LEFT, Coords::RIGHT};

/// The smallest rectangle that holds the cut's answer; nothing for a cut without tiles. Throws for
/// a cell that no board has.
std::optional<CellRect> readAnswerBounds(const std::vector<engine::Json>& tileGroups) {
  std::optional<CellRect> bounds;
  for (const engine::Json& group : tileGroups) {
    const Coords leader = readCell(group, "answerRow", "answerCol");
    for (const engine::Json& tile : engine::member(group, "tiles")) {
      extendTo(bounds, leader.plus(readCell(tile, "localRow", "localCol")));
    }
  }
  return bounds;
}

}  // namespace

std::string GameModelJigsaw::getGameType() const { return GameTypes::JIGSAW; }

std::shared_ptr<TileGroupManager> GameModelJigsaw::initTileGroupsManager() const {
  return engine::make<TileGroupsManagerJigsaw>();
}

/// The bounds are needed even when the groups are not loaded, because another game mode cuts the
/// picture anew.
void GameModelJigsaw::initialise(const PuzzleData* puzzleData) {
  if (!puzzleData) return;
  try {
    if (const auto bounds = readAnswerBounds(puzzleData->tileGroups)) setAnswerBounds(*bounds);
  } catch (const engine::Error&) {
    // A damaged cut is refused when its groups are loaded, and isn't missed when they are not.
  }
}

void GameModelJigsaw::initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData) {
  GameModel::initialiseTileGroups(tileGroupsData);
  setPuzzleEdgeTiles();
}

void GameModelJigsaw::setPuzzleEdgeTiles() {
  for (const auto& tile : tiles()) {
    const auto cell = tile->getAnswerCoords();
    if (!cell) continue;
    if (cell->col == 0) tile->setLeftEdge(true);
    if (cell->col == answerPuzzleCols() - 1) tile->setRightEdge(true);
    if (cell->row == 0) tile->setTopEdge(true);
    if (cell->row == answerPuzzleRows() - 1) tile->setBottomEdge(true);
  }
}

/// A tile is joined to one neighbour at a time, so a scan may leave fits behind that the next
/// finds.
AnswerModels GameModelJigsaw::checkForAnswers(bool) {
  const auto keepAlive = engine::share(this);  // a listener may close the puzzle
  while (joinMatches()) continue;
  return {};
}

/// Whether pieces were joined and none was left apart.
bool GameModelJigsaw::joinMatches() {
  bool joined = false;
  for (int row = 0; row < currentModelMap().rows(); ++row) {
    for (int col = 0; col < currentModelMap().cols(); ++col) {
      PieceModel* match = findMatchingPiece({row, col});
      if (!match) continue;
      // Joining ends both pieces, perhaps while other listeners still look at them.
      const auto piece1 = engine::share(getTileAt(row, col)->piece());
      const auto piece2 = engine::share(match);
      matchFoundSignal.dispatch(piece1.get(), piece2.get(),
                                getBorderTilesBetween(*piece1, *piece2));
      if (!piece1->tileGroups().empty()) return false;
      joined = true;
    }
  }
  return joined;
}

PieceModel* GameModelJigsaw::findMatchingPiece(const Coords& cell) const {
  if (!currentModelMap().hasTileAt(cell)) return nullptr;
  for (const Coords& direction : SIDES) {
    if (const TileModel* neighbour = getMatchingNeighbour(cell, direction)) {
      return neighbour->piece();
    }
  }
  return nullptr;
}

/// The next tile in that direction, if it belongs to another piece and lies there in the picture
/// too.
TileModel* GameModelJigsaw::getMatchingNeighbour(const Coords& cell,
                                                 const Coords& direction) const {
  const TileModel* tile = currentModelMap().getTileAt(cell);
  TileModel* neighbour = currentModelMap().getTileAt(cell.plus(direction));
  if (!neighbour || neighbour->piece() == tile->piece()) return nullptr;
  const PieceModel& piece = *tile->piece();
  if (!piece.modification().compatibleJoin(neighbour->piece()->modification())) return nullptr;
  const auto place = tile->getAnswerCoords();
  const auto neighbourPlace = neighbour->getAnswerCoords();
  const bool fits = place && neighbourPlace &&
                    *neighbourPlace == place->plus(piece.getModifiedDirectionalCoords(direction));
  return fits ? neighbour : nullptr;
}

Tiles GameModelJigsaw::getBorderTilesBetween(const PieceModel& piece1,
                                             const PieceModel& piece2) const {
  const bool swap = piece1.tileGroups().size() > piece2.tileGroups().size();
  const PieceModel& scanned = swap ? piece2 : piece1;
  const PieceModel& other = swap ? piece1 : piece2;
  Tiles borderTiles;
  const auto add = [&](TileModel* tile) { borderTiles.push_back(engine::share(tile)); };
  for (int row = 0; row < currentModelMap().rows(); ++row) {
    for (int col = 0; col < currentModelMap().cols(); ++col) {
      TileModel* tile = getTileAt(row, col);
      if (!tile || tile->piece() != &scanned) continue;
      bool added = false;
      for (const Coords& direction : Coords::SIDES_AND_CORNERS) {
        TileModel* neighbour = getMatchingNeighbour({row, col}, direction);
        if (!neighbour || neighbour->piece() != &other) continue;
        if (!std::exchange(added, true)) add(tile);
        const bool listed = std::any_of(borderTiles.begin(), borderTiles.end(),
                                        [&](const auto& each) { return each.get() == neighbour; });
        if (!listed) add(neighbour);
      }
    }
  }
  return borderTiles;
}

}  // namespace tarso
