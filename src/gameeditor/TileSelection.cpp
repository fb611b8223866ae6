#include "gameeditor/TileSelection.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Lists.h"
#include "game/models/GameModel.h"
#include "game/views/TileView.h"

namespace tarso {

namespace {

void showSelected(const TileModel& tile, bool isSelected) {
  if (const auto view = TileView::of(tile)) view->setViewSelected(isSelected);
}

}  // namespace

void TileSelection::touch(const Coords& cell, bool hasJustBegun) {
  if (model_.isOutOfBounds(cell) || !model_.hasTileAt(cell)) return;
  const auto tile = engine::share(model_.getTileAt(cell.row, cell.col));
  if (!engine::contains(tiles_, tile)) {
    if (!isNextToSelected(*tile)) replace({});
    add(tile);
  } else if (hasJustBegun) {
    replace(tiles_.size() > 1 ? Tiles{tile} : Tiles());
  } else {
    return;
  }
  changed.dispatch(static_cast<int>(tiles_.size()));
}

bool TileSelection::isNextToSelected(const TileModel& tile) const {
  return std::any_of(tiles_.begin(), tiles_.end(), [&](const auto& selected) {
    const Coords way =
        selected->stageCoordsWithoutModifiers().minus(tile.stageCoordsWithoutModifiers());
    return std::abs(way.row) + std::abs(way.col) == 1;
  });
}

void TileSelection::select(const Tiles& tiles) {
  replace(tiles);
  changed.dispatch(static_cast<int>(tiles_.size()));
}

void TileSelection::replace(const Tiles& tiles) {
  for (const auto& tile : std::exchange(tiles_, {})) showSelected(*tile, false);
  for (const auto& tile : tiles) add(tile);
}

void TileSelection::add(const std::shared_ptr<TileModel>& tile) {
  showSelected(*tile, true);
  tiles_.push_back(tile);
}

}  // namespace tarso
