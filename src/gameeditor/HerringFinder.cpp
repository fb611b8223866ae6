#include "gameeditor/HerringFinder.h"

#include "algorithms/HerringDetector.h"
#include "algorithms/Puzzle.h"
#include "engine/base/Error.h"

namespace tarso {

namespace {

std::shared_ptr<TileModel> findBoardTile(const TileGroups& groups, const TileData& wanted) {
  const Coords cell(wanted.getRow(), wanted.getCol());
  for (const auto& group : groups) {
    for (const auto& tile : group->tileModels()) {
      if (tile->stageCoordsWithoutModifiers() == cell && tile->letter() == wanted.getLetter()) {
        return tile;
      }
    }
  }
  throw engine::Error("No TileModel: " + wanted.toString());
}

Tiles findBoardTiles(const TileGroups& groups, const TileData::List& wanted) {
  Tiles tiles;
  for (const auto& tile : wanted) tiles.push_back(findBoardTile(groups, *tile));
  return tiles;
}

}  // namespace

Piece::Ptr HerringFinder::getPieceFromTileGroup(const TileGroup& tileGroup) {
  TileData::List tiles;
  for (const auto& tile : tileGroup.tileModels()) {
    const Coords cell = tileGroup.coords().plus(tile->localCoords());
    tiles.push_back(std::make_shared<TileData>(tile->letter(), cell.row, cell.col));
  }
  return std::make_shared<Piece>(std::move(tiles));
}

std::vector<Herring> HerringFinder::getHerrings(const TileGroups& tileGroups, bool useIPS) {
  Piece::List pieces;
  for (const auto& group : tileGroups) pieces.push_back(getPieceFromTileGroup(*group));
  const Puzzle puzzle(Slicing(std::move(pieces)), true);
  std::vector<Herring> herrings;
  for (const HerringNew& herring : HerringDetector::getAllHerrings(puzzle, useIPS)) {
    herrings.emplace_back(
        herring.getSummaryString(), findBoardTiles(tileGroups, herring.getReplacementTiles()),
        findBoardTiles(tileGroups, herring.getSolutionTiles()), herring.getWeight());
  }
  return herrings;
}

}  // namespace tarso
