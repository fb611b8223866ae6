#include "game/builders/UprightLayoutGenerator.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>
#include <vector>

#include "game/builders/StartingView.h"
#include "game/models/TileBounds.h"

namespace tarso {
namespace {

constexpr int MOST_COLUMNS = 16;
constexpr int WIDTHS_TO_TRY = 9;
constexpr int TRIES_A_WIDTH = 12;

/// So many columns for the square root of the tiles, with the air between pieces, are a shape like
/// that of a phone.
constexpr double COLUMNS_OF_MANY_TILES = 1.45;

/// High layouts are large only as long as the phone stands upright.
constexpr int ROWS_FOR_BOTH_WAYS = 13;
constexpr int ROWS_AT_MOST = 16;

/// A lying phone of 16:9 shows no more, however far the player zooms out; longer ones show up to
/// five less, for which tiles would get too small upright. Only where layouts would be higher,
/// wider ones are tried.
constexpr int ROWS_SHOWN_LYING = 26;
constexpr int COLUMNS_FOR_FEWER_ROWS = 26;

struct ScatteredGroups {
  std::vector<Coords> starts;
  CellRect bounds;

  /// The larger, the better.
  std::pair<int, double> worth() const {
    const int fits = bounds.height <= ROWS_FOR_BOTH_WAYS ? 3
                     : bounds.height <= ROWS_AT_MOST     ? 2
                     : bounds.height <= ROWS_SHOWN_LYING ? 1
                                                         : 0;
    return {fits, StartingView::UPRIGHT.cellSide(bounds)};
  }
};

ScatteredGroups layoutOf(const TileGroups& groups) {
  ScatteredGroups layout;
  Tiles tiles;
  for (const auto& group : groups) {
    layout.starts.push_back(*group->startingCoords());
    tiles.insert(tiles.end(), group->tileModels().begin(), group->tileModels().end());
  }
  layout.bounds =
      *boundsOf(tiles, [](const TileModel& tile) { return tile.getStageRelativeCoords(); });
  return layout;
}

int mostColumns(const TileGroups& groups) {
  std::size_t tiles = 0;
  for (const auto& group : groups) tiles += group->tileModels().size();
  return std::max(MOST_COLUMNS, static_cast<int>(COLUMNS_OF_MANY_TILES * std::sqrt(tiles)));
}

}  // namespace

bool UprightLayoutGenerator::applyRandomStartingLayout() {
  if (tileGroups().empty()) return true;  // an editor's board, whose last piece was trashed
  std::optional<ScatteredGroups> best;
  const int most = mostColumns(tileGroups());
  const auto widest = [&] {
    const bool isTooHigh = best && best->bounds.height > ROWS_SHOWN_LYING;
    return std::min(cols(), isTooHigh ? std::max(most, COLUMNS_FOR_FEWER_ROWS) : most);
  };
  for (int columns = most - WIDTHS_TO_TRY + 1; columns <= widest(); ++columns) {
    StartingLayoutGenerator narrow(tileGroups(), rows(), columns);
    for (int i = 0; i < TRIES_A_WIDTH; ++i) {
      if (!narrow.applyRandomStartingLayout()) continue;
      ScatteredGroups layout = layoutOf(tileGroups());
      if (!best || layout.worth() > best->worth()) best = std::move(layout);
    }
  }
  if (!best) return StartingLayoutGenerator::applyRandomStartingLayout();

  const CellRect& bounds = best->bounds;
  const Coords toTheMiddle((rows() - bounds.height) / 2 - bounds.y,
                           (cols() - bounds.width) / 2 - bounds.x);
  for (std::size_t i = 0; i < tileGroups().size(); ++i) {
    const Coords start = best->starts[i].plus(toTheMiddle);
    tileGroups()[i]->setTileGroupCoords(start);
    tileGroups()[i]->setStartingCoords(start);
  }
  return true;
}

}  // namespace tarso
