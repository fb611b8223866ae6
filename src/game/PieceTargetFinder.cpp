/*
 * Finds a cell for a piece by moving its drop guide from cell to cell and testing each position on
 * the board's map. A search snaps the piece's destination to a cell, tries that cell and those
 * around it by the finder's rule, and then walks outwards along a spiral. The tests have side
 * effects: they move the guide, rebuild the shared map and set the piece's target. Their order
 * therefore matters, and the guide is put on the target at the end.
 */
#include "game/PieceTargetFinder.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "game/builders/Spiraliser.h"
#include "game/play/GameBoard.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

// Bounds the search when nothing fits; the target then stays as the tries before left it.
constexpr int MOST_SPIRAL_CELLS = 2000;
constexpr const auto& AROUND = Coords::SIDES_AND_CORNERS;

/// On one axis, from the edge of the play area.
double snap(double position, double length) {
  // Rounds to the nearest cell edge: 2.4 cells become 2, and 2.5 become 3. Past the start of the
  // last cell it rounds down, so in a row of 10 cells a position of 9.7 gives 9, not 10, which
  // would lie outside.
  const double intoCell = std::fmod(position, CELL_SIDE);
  if (intoCell < CELL_SIDE / 2 || position > length - CELL_SIDE) return position - intoCell;
  return (std::floor(position / CELL_SIDE) + 1) * CELL_SIDE;
}

}  // namespace

// What the steps of one search share. It holds references, so it must not outlive the call that
// made it.
struct PieceTargetFinder::Search {
  PieceView& pieceView;
  PieceModel& guide;
  const Tiles& guideTiles;
  const TargetOptions& options;
};

PieceTargetFinder::PieceTargetFinder(const GameBoard& board, Rule rule)
    : board_(board), rule_(rule) {}

engine::Point PieceTargetFinder::getSnapLocation(engine::Point place) const {
  return {snap(place.x, board_.cols() * CELL_SIDE), snap(place.y, board_.rows() * CELL_SIDE)};
}

Coords PieceTargetFinder::snapCellOf(const PieceView& pieceView) const {
  const engine::Point place = getSnapLocation(pieceView.destination());
  return board_.utils().getCoordsFromPos(place.x, place.y, true, true);
}

void PieceTargetFinder::determineTargetCoordsForPiece(PieceView& pieceView, const Tiles& guideTiles,
                                                      const TargetOptions& options) const {
  PieceModel* guide = pieceView.model().dropGuideClone();
  if (!guide) throw engine::Error("no Drop Guide for piece " + pieceView.model().toString());
  const Coords snapCell = snapCellOf(pieceView);
  // Another call over the same cell ends here and leaves target and guide as they are. If other
  // pieces have moved meanwhile, it takes `forceCheck` to search again.
  if (pieceView.snapTargetCoords() == snapCell && !options.forceCheck) return;
  pieceView.setSnapTargetCoords(snapCell);

  const Search search = {pieceView, *guide, guideTiles, options};
  bool found = false;
  // When space is asked for, the near cells are not tried by the rule and the spiral does the
  // whole search.
  if (!options.giveSpace) {
    found = rule_ == Rule::CompleteWords ? tryWordsAround(search, snapCell)
                                         : tryCellsAround(search, snapCell);
  }
  if (!found) trySpiral(search, snapCell);
  // The tries leave the guide on the cell tested last, which need not be the one chosen.
  guide->setPieceCoords(*pieceView.targetCoords());
}

bool PieceTargetFinder::tryCellsAround(const Search& search, const Coords& snapCell) const {
  std::vector<Coords> cells = search.pieceView.getSurroundingDestinations(snapCell);
  cells.insert(cells.begin(), snapCell);
  return std::any_of(cells.begin(), cells.end(), [&](const Coords& cell) {
    // Must come before `accept`, which rebuilds the map with the guide on this very cell. A cell
    // that is accepted but was not free stays as the target until a later cell replaces it.
    const bool wasFree = isFree(search, cell);  // on the map as it was, before the next look at it
    return accept(search, cell) && wasFree;
  });
}

/// The last neighbour that completes a word wins. Only a piece that completes one right where it is
/// may go on to look for a free place.
bool PieceTargetFinder::tryWordsAround(const Search& search, const Coords& snapCell) const {
  const std::vector<Coords> neighbours = search.pieceView.getSurroundingDestinations(snapCell);
  const bool completesWordHere = accept(search, snapCell);
  // Called for its effect on the target; the result is not needed.
  for (const Coords& cell : neighbours) accept(search, cell);
  return !completesWordHere;
}

void PieceTargetFinder::trySpiral(const Search& search, const Coords& snapCell) const {
  std::unique_ptr<Spiraliser> cells;
  if (const auto& direction = search.options.forceDirectionFromCenter)
    cells = std::make_unique<SpiraliserDirection>(snapCell, direction->normaliseToDirection());
  else
    cells = std::make_unique<SpiraliserTight>(snapCell);
  for (int i = 0; i < MOST_SPIRAL_CELLS; ++i) {
    const Coords cell = cells->getNextCoords();
    // `isFree` reads the map as it stands, so cells that are taken are passed over without
    // rebuilding it.
    if (isFree(search, cell) && accept(search, cell)) return;
  }
}

/// False when a part of the piece would lie outside the play area.
bool PieceTargetFinder::placeGuide(const Search& search, const Coords& cell) const {
  // The guide stays on the cell even when the answer is false.
  search.guide.setPieceCoords(cell);
  return search.guide.isInBounds(0, board_.rows() - 1, 0, board_.cols() - 1);
}

/// On the map as it was built last.
bool PieceTargetFinder::isFree(const Search& search, const Coords& cell) const {
  if (!placeGuide(search, cell)) return false;
  // The map may still hold the guide's tiles from an earlier try. They do not count as taken, or a
  // piece could not move by one cell across its own former place.
  const Tiles own = search.guide.getTileModels();
  const auto isTaken = [&](const Coords& place) {
    const TileModel* tile = board_.model().getTileAt(place.row, place.col);
    return tile && std::none_of(own.begin(), own.end(),
                                [tile](const auto& each) { return each.get() == tile; });
  };
  const auto isCrowded = [&](const Coords& place) {
    return std::any_of(AROUND.begin(), AROUND.end(), [&](const Coords& way) {
      return board_.model().hasTileAt(place.plus(way));
    });
  };
  return std::none_of(own.begin(), own.end(), [&](const auto& tile) {
    const Coords place = tile->getStageRelativeCoords();
    return isTaken(place) || (search.options.giveSpace && isCrowded(place));
  });
}

/// The cell becomes the piece's target when the piece fits there, even when it then lacks space.
bool PieceTargetFinder::accept(const Search& search, const Coords& cell) const {
  if (!fits(search, cell)) return false;
  search.pieceView.setTargetCoords(cell);
  // With space asked for, the piece must also fit when shifted one step in each direction. Against
  // the edge of the play area this fails, since a step outwards leaves it.
  if (!search.options.giveSpace) return true;
  return std::all_of(AROUND.begin(), AROUND.end(),
                     [&](const Coords& way) { return fits(search, cell.plus(way)); });
}

/// Rebuilds the map.
bool PieceTargetFinder::fits(const Search& search, const Coords& cell) const {
  if (!placeGuide(search, cell)) return false;
  // The guide has to stand on the cell before this call, as the map is built from where the tiles
  // are now.
  const std::vector<Coords> clashes = board_.model().updateModelMapFromTiles(search.guideTiles);
  if (rule_ == Rule::CompleteWords) return completesWord(search.guide);
  const Tiles own = search.guide.getTileModels();
  // Clashes between other pieces in motion do not matter here, just those on this guide's cells.
  return std::none_of(own.begin(), own.end(), [&](const auto& tile) {
    return engine::contains(clashes, tile->getStageRelativeCoords());
  });
}

/// With its own letters: another finger's piece may complete a word elsewhere.
bool PieceTargetFinder::completesWord(const PieceModel& guide) const {
  const Tiles own = guide.getTileModels();
  const AnswerModels words = board_.model().checkForAnswers(false);
  return std::any_of(words.begin(), words.end(), [&](const auto& word) {
    const Tiles& tiles = word->tileModels();
    // One shared tile is enough.
    return std::find_first_of(tiles.begin(), tiles.end(), own.begin(), own.end()) != tiles.end();
  });
}

}  // namespace tarso
