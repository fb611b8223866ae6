/*
 * Turns a solved board into a Puzzle, has HerringDetector search it, and translates each find back
 * into the board's own tiles. The search works on copies that know only a letter, a row and a
 * column, so those three serve as the key on the way back. Both directions must therefore agree on
 * a tile's cell, or the lookup throws.
 */
#include "gameeditor/HerringFinder.h"

#include <map>
#include <tuple>

#include "algorithms/HerringDetector.h"
#include "algorithms/Puzzle.h"
#include "engine/base/Error.h"

namespace tarso {

namespace {

/// By cell and letter: a search may answer with tens of thousands of words.
using BoardTiles = std::map<std::tuple<int, int, std::string>, std::shared_ptr<TileModel>>;

BoardTiles sortTiles(const TileGroups& groups) {
  BoardTiles tiles;
  for (const auto& group : groups) {
    for (const auto& tile : group->tileModels()) {
      const Coords cell = tile->stageCoordsWithoutModifiers();
      // If two tiles share cell and letter, the first one stays and the later one is ignored.
      tiles.try_emplace({cell.row, cell.col, tile->letter()}, tile);
    }
  }
  return tiles;
}

Tiles findBoardTiles(const BoardTiles& board, const TileData::List& wanted) {
  Tiles tiles;
  for (const auto& tile : wanted) {
    const auto found = board.find({tile->getRow(), tile->getCol(), tile->getLetter()});
    // Each wanted tile must be on the board: skipping one would leave the list shorter than the
    // answer it spells.
    if (found == board.end()) throw engine::Error("No TileModel: " + tile->toString());
    tiles.push_back(found->second);
  }
  return tiles;
}

}  // namespace

Piece::Ptr HerringFinder::getPieceFromTileGroup(const TileGroup& tileGroup) {
  TileData::List tiles;
  for (const auto& tile : tileGroup.tileModels()) {
    // A tile knows its place within its group only: in a group at row 2, column 3, the tile at row
    // 0, column 1 lies at row 2, column 4.
    const Coords cell = tileGroup.coords().plus(tile->localCoords());
    tiles.push_back(std::make_shared<TileData>(tile->letter(), cell.row, cell.col));
  }
  return std::make_shared<Piece>(std::move(tiles));
}

std::vector<Herring> HerringFinder::getHerrings(const TileGroups& tileGroups, bool useIPS) {
  Piece::List pieces;
  for (const auto& group : tileGroups) pieces.push_back(getPieceFromTileGroup(*group));
  const Puzzle puzzle(Slicing(std::move(pieces)), true);
  const BoardTiles board = sortTiles(tileGroups);
  std::vector<Herring> herrings;
  for (const HerringNew& herring : HerringDetector::getAllHerrings(puzzle, useIPS)) {
    herrings.emplace_back(herring.getSummaryString(),
                          findBoardTiles(board, herring.getReplacementTiles()),
                          findBoardTiles(board, herring.getSolutionTiles()), herring.getWeight());
  }
  return herrings;
}

}  // namespace tarso
