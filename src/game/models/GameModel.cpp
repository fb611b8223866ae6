#include "game/models/GameModel.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "game/models/TileBounds.h"

namespace tarso {
namespace {

constexpr int MOST_STEPS_TO_BLANK = 1000;

}  // namespace

engine::Json GameModel::getAnswerData() const { return nullptr; }

bool GameModel::hasSameAnswerData(const engine::Json& answerData) const {
  return answerData.is_null();
}

GameModel::GameModel(int rows, int cols)
    : currentModelMap_(rows, cols), answerModelMap_(rows, cols) {}

void GameModel::init() { tileGroupManager_ = initTileGroupsManager(); }

std::shared_ptr<TileGroupManager> GameModel::initTileGroupsManager() const {
  return engine::make<TileGroupManager>();
}

void GameModel::initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData) {
  for (const engine::Json& tileGroupData : tileGroupsData) {
    const TileGroup& group = tileGroupManager_->addTileGroupFromSerialisedData(tileGroupData);
    for (const auto& tile : group.tileModels()) {
      tiles_.push_back(tile);
      const Coords cell = *tile->getAnswerCoords();
      answerModelMap_.setValue(cell.row, cell.col, tile);
    }
  }
  updateAnswerBounds();
}

void GameModel::addTile(const std::shared_ptr<TileModel>& tileModel) {
  if (!engine::contains(tiles_, tileModel)) tiles_.push_back(tileModel);
  const Coords& cell = tileModel->stageCoordsWithoutModifiers();
  currentModelMap_.setValue(cell.row, cell.col, tileModel);
}

void GameModel::trashTile(const TileModel& tile) {
  std::erase_if(tiles_, [&](const auto& own) { return own.get() == &tile; });
}

Tiles GameModel::getStrayTiles() const {
  Tiles strays;
  std::copy_if(tiles_.begin(), tiles_.end(), std::back_inserter(strays),
               [](const auto& tile) { return tile->isStray(); });
  return strays;
}

void GameModel::groupTilesAtCoordsSets(const std::vector<std::vector<Coords>>& coordsSets) {
  for (const std::vector<Coords>& cells : coordsSets) {
    if (cells.empty()) continue;
    Tiles tiles;
    for (const Coords& cell : cells) {
      TileModel* tile = currentModelMap_.getTileAt(cell);
      if (!tile) throw engine::Error("NO TILE AT : " + cell.toString());
      tiles.push_back(engine::share(tile));
    }
    tileGroupManager_->groupTiles(tiles);
  }
}

std::vector<Coords> GameModel::updateModelMapFromTiles(const Tiles& extraTiles) {
  std::vector<Coords> collisions;
  currentModelMap_.reset();
  for (const Tiles* tiles : {&std::as_const(tiles_), &extraTiles}) {
    for (const auto& tile : *tiles) {
      if (!tile->piece()) throw engine::Error("ERROR, no coords? ");
      const Coords cell = tile->getStageRelativeCoords();
      if (cell.isOutOfPlay()) continue;
      if (currentModelMap_.hasTileAt(cell)) {
        collisions.push_back(cell);
      } else {
        currentModelMap_.setValue(cell.row, cell.col, tile);
      }
    }
  }
  return collisions;
}

void GameModel::setCurrentMapFromTileModels() {
  currentModelMap_.reset();
  for (const auto& tile : tiles_) {
    const Coords& cell = tile->stageCoordsWithoutModifiers();
    currentModelMap_.setValue(cell.row, cell.col, tile);
  }
}

void GameModel::setAnswerMapFromTileModels() {
  answerModelMap_.reset();
  for (const auto& tile : tiles_) {
    if (const auto cell = tile->getAnswerCoords()) {
      answerModelMap_.setValue(cell->row, cell->col, tile);
    }
  }
}

bool GameModel::allTilesAreInBounds() const {
  return std::none_of(tiles_.begin(), tiles_.end(), [this](const auto& tile) {
    return isOutOfBounds(tile->stageCoordsWithoutModifiers());
  });
}

Coords GameModel::getNextBlankCoord(const Coords& startingCoord, bool vertical) const {
  const int rows = currentModelMap_.rows();
  const int cols = currentModelMap_.cols();
  Coords cell = startingCoord.clone();
  for (int step = 0; step < MOST_STEPS_TO_BLANK && hasTileAt(cell); ++step) {
    int& along = vertical ? cell.row : cell.col;
    int& across = vertical ? cell.col : cell.row;
    if (++along < (vertical ? rows : cols)) continue;
    along = 0;
    if (++across >= (vertical ? cols : rows) - 1) return startingCoord;
  }
  return cell;
}

void GameModel::updateAnswerBounds() {
  const auto bounds =
      boundsOf(tiles_, [](const TileModel& tile) { return tile.getAnswerCoords(); });
  if (bounds) setAnswerBounds(*bounds);
}

void GameModel::setAnswerBounds(const CellRect& bounds) {
  answerTopLeftCoords_ = Coords(bounds.y, bounds.x);
  answerPuzzleRows_ = bounds.height;
  answerPuzzleCols_ = bounds.width;
}

bool GameModel::answerIsLarge() const {
  return std::max(answerPuzzleRows_, answerPuzzleCols_) >= IS_LARGE_THRESHOLD;
}

void GameModel::normaliseCoords() {
  const auto shown =
      boundsOf(tiles_, [](const TileModel& tile) { return tile.getStageRelativeCoords(); });
  const auto plain =
      boundsOf(tiles_, [](const TileModel& tile) { return tile.stageCoordsWithoutModifiers(); });
  if (!shown || !plain) return;
  for (const auto& tile : tiles_) {
    if (tile->stageCoordsWithoutModifiers().isOutOfPlay()) {
      throw engine::Error("TRYING TO UPDATE OUT OF PLAY COORDS");
    }
  }
  const Coords offset(std::min(shown->y, plain->y), std::min(shown->x, plain->x));
  for (const auto& tile : tiles_) {
    tile->setStageCoordsWithoutModifiers(tile->stageCoordsWithoutModifiers().minus(offset));
  }
  setCurrentMapFromTileModels();
}

void GameModel::normaliseStartingCoords() {
  const auto bounds =
      boundsOf(tiles_, [](const TileModel& tile) { return tile.getStartingCoords(); });
  if (bounds) tileGroupManager_->offsetStartingCoordsBy({bounds->y, bounds->x});
}

void GameModel::normalisePuzzleAnswerCoords() {
  updateAnswerBounds();
  if (!answerTopLeftCoords_) return;
  tileGroupManager_->offsetAnwswerCoordsBy(*answerTopLeftCoords_);
  setAnswerMapFromTileModels();
}

void GameModel::clearFoundAnswers() {
  puzzleComplete_ = false;
  currentFoundWords_.clear();
  completedWords_.clear();
}

bool GameModel::isCompleted(const AnswerModel& answer) const {
  return std::any_of(completedWords_.begin(), completedWords_.end(),
                     [&](const auto& completed) { return completed.get() == &answer; });
}

std::shared_ptr<AnswerModel> GameModel::getHintWord() const {
  for (const auto& answer : answerModels_) {
    if (!isCompleted(*answer)) return answer;
  }
  return nullptr;
}

}  // namespace tarso
