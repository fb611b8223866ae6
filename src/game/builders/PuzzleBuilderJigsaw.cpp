/*
 * Cuts a picture into a jigsaw and tells each tile which square of the picture it shows. A board
 * that comes with groups is prepared by init() alone; an empty one is filled by
 * generatePuzzleIfNeeded(), which then sets up the feeder again. The looks rest on two shared
 * values, the top left answer cell and the first picture square, and both must fit the current
 * answer before a look is asked for.
 */
#include "game/builders/PuzzleBuilderJigsaw.h"

#include <algorithm>

#include "appearance/Dimentions.h"
#include "game/GameTypes.h"
#include "game/JigsawSizes.h"
#include "game/builders/PortionControl.h"
#include "game/builders/SlicerJigsaw.h"
#include "game/builders/StartingLayoutGeneratorWithModification.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {
namespace {

constexpr int TILE_SIZE = 32;  // in points of the board
constexpr int TILES_OF_A_PIECE = 3;

/// The starter pack's fourth puzzle is cut the same for everyone, as its first is.
constexpr int FOURTH_PUZZLE = 3;

}  // namespace

PuzzleBuilderJigsaw::PuzzleBuilderJigsaw(std::shared_ptr<GameModelJigsaw> gameModel,
                                         std::shared_ptr<GameInitData> gameInitData,
                                         GameMode gameMode, std::optional<PictureSize> picture)
    : PuzzleBuilder(gameModel, std::move(gameInitData)),
      jigsaw_(std::move(gameModel)),
      gameMode_(std::move(gameMode)),
      picture_(picture) {}

void PuzzleBuilderJigsaw::init() {
  PuzzleBuilder::init();
  topLeftOffset_ = jigsaw_->answerTopLeftCoords().value_or(Coords::ZERO_ZERO);
  // Without an answer there are no columns, and the side of a square would be divided by 0.
  if (jigsaw_->answerPuzzleCols() > 0) determineTextureScaleAndOffsets(jigsaw_->answerPuzzleCols());
  setupDripFeeder();
}

TileLook PuzzleBuilderJigsaw::getTileLook(const TileModel& tile) const {
  // A tile without an answer cell gets the look of the top left one.
  return getTileLookAtCoords(tile, tile.getAnswerCoords().value_or(topLeftOffset_));
}

TileLook PuzzleBuilderJigsaw::getTileLookAtCoords(const TileModel& tile,
                                                  const Coords& coords) const {
  TileLook look = PuzzleBuilder::getTileLook(tile);
  if (!picture_) return look;
  // With the offset at row 2, column 3, a tile for row 4, column 4 is at row 2, column 1 of the
  // picture. If the first square is at (100, 0) with side 50, its own is at (150, 100).
  const Coords place = coords.minus(topLeftOffset_);
  look.picture = {firstSquare_.x + place.col * firstSquare_.side,
                  firstSquare_.y + place.row * firstSquare_.side, firstSquare_.side};
  look.isBlind = gameMode_.blind;
  return look;
}

void PuzzleBuilderJigsaw::determineTextureScaleAndOffsets(int puzzleSize) {
  if (!picture_) return;
  // Uses the largest square in the middle of the picture. 800 by 600 with 6 tiles a side starts at
  // (100, 0) with squares of 100.
  const double shorterSide = std::min(picture_->width, picture_->height);
  firstSquare_ = {(picture_->width - shorterSide) / 2, (picture_->height - shorterSide) / 2,
                  shorterSide / puzzleSize};
}

// Gives the last listed size that fits, which is the largest as long as the sizes are listed in
// ascending order, or 0 if none fits. A shorter side of 320 at scale 1 allows up to 10 tiles. The
// picture must be there; the caller checks that.
int PuzzleBuilderJigsaw::getPuzzleSizeFromImage() const {
  const int scale = Dimentions::RESOLUTION == 4 ? 2 : 1;
  const int most =
      static_cast<int>(std::min(picture_->width, picture_->height) * scale / TILE_SIZE);
  int size = 0;
  for (const int each : TEMPLATE_PUZZLE_SIZES) {
    if (each <= most) size = each;
  }
  return size;
}

bool PuzzleBuilderJigsaw::generatePuzzleIfNeeded() {
  if (!jigsaw_->tileGroups().empty() || !picture_) return false;
  const bool modeDecides = gameMode_.size != -1;
  const int size = modeDecides ? gameMode_.size : getPuzzleSizeFromImage();
  // Also ends here when the picture is too small for any size.
  if (size <= 0) return false;
  generateJigsaw(size);
  // The call in init() came before these groups existed.
  setupDripFeeder();
  return true;
}

void PuzzleBuilderJigsaw::generateJigsaw(int size) {
  trashAll();
  // The new tiles start at row 0, column 0, so an offset from an earlier answer would shift their
  // pictures.
  topLeftOffset_ = Coords::ZERO_ZERO;
  determineTextureScaleAndOffsets(size);
  for (int row = 0; row < size; ++row) {
    for (int col = 0; col < size; ++col) {
      const auto tile = engine::make<TileModel>();
      tile->setLetter("J");
      tile->setType(GameTypes::JIGSAW_TILE);
      handleAddTile(tile, row, col, false);
    }
  }
  // Must come before the layout: it makes the board the solution while the tiles still lie in
  // their square. After generateLayout() the scattered groups would become the answer.
  reslicePuzzleFast(TILES_OF_A_PIECE);
  generateLayout();
  // Sent last, when groups, answer and starting places are there for the views.
  puzzleGenerated.dispatch();
}

/// Counts are of groups: a piece of several joined ones stands for all of them.
void PuzzleBuilderJigsaw::setupDripFeeder() {
  Pieces inPlay;
  Pieces outOfPlay;
  for (const auto& group : jigsaw_->tileGroups()) {
    const auto piece = engine::share(group->piece());
    if (piece->isOutOfPlay()) piece->setOutOfPlay();
    (piece->isOutOfPlay() ? outOfPlay : inPlay).push_back(piece);
  }
  // Pieces that wait off the board need a feeder even if the mode doesn't feed.
  if (!gameMode_.dripFeeding && outOfPlay.empty()) return;
  std::vector<int> portions;
  if (gameMode_.portionControlled) {
    // Counts all groups, those in play included, as the feeder does in its total.
    portions = PortionControl::getPortionSizes(static_cast<int>(jigsaw_->tileGroups().size()));
  }
  pieceDripFeeder_ = std::make_unique<PieceDripFeeder>(inPlay, outOfPlay, std::move(portions),
                                                       GameConfig::CHANCE_OF_FORCED_JOINABLE_GOLDEN,
                                                       gameInitData().isStarterPack());
}

void PuzzleBuilderJigsaw::updateSolution() {
  PuzzleBuilder::updateSolution();
  // The edge follows from the answer, so it is found after the base class has replaced that. A new
  // cut gets here too, through regroup().
  jigsaw_->setPuzzleEdgeTiles();
}

CellSets PuzzleBuilderJigsaw::getSlicingFast(int groupSize) const {
  const GameInitData& launch = gameInitData();
  const int forceSlicingRotations =
      launch.isFirstPuzzle()                                                ? 0
      : launch.isStarterPack() && launch.puzzleData->index == FOURTH_PUZZLE ? 1
                                                                            : -1;
  return SlicerJigsaw::getFastSlicing(groupSize, jigsaw_->tiles(), forceSlicingRotations);
}

PuzzleBuilder::SlicingSearch PuzzleBuilderJigsaw::getSlicingSlow(int groupSize, bool) const {
  // The cut is made right here, and the job merely hands back its copy.
  return [cellSets = getSlicingFast(groupSize)] { return cellSets; };
}

std::unique_ptr<StartingLayoutGenerator> PuzzleBuilderJigsaw::getStatingLayoutGenerator() const {
  // Taken from the launch data, not from gameMode_.
  const GameMode& mode = gameInitData().activeGameMode;
  if (!mode.requiresStartModification()) return PuzzleBuilder::getStatingLayoutGenerator();
  return std::make_unique<StartingLayoutGeneratorWithModification>(
      jigsaw_->tileGroups(), gameInitData().playAreaRows, gameInitData().playAreaCols, mode);
}

}  // namespace tarso
