/*
 * Cuts a set of cells into connected random pieces. It picks a random free cell, grows a piece
 * from it, takes the piece's cells out of the free ones and repeats until none is left. If single
 * cells are unwanted, a last pass hands them to neighbouring pieces.
 */
#include "game/builders/Slicer.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Random.h"

namespace tarso {

using engine::contains;

namespace {

std::vector<Coords> growPiece(const Coords& start, int pieceSize,
                              const std::vector<Coords>& available) {
  std::vector<Coords> piece = {start};
  // The piece may stay smaller than asked: growth ends when no neighbour is free, as in a corner
  // that earlier pieces have closed off.
  while (static_cast<int>(piece.size()) < pieceSize) {
    std::vector<Coords> frontier = Coords::getAllNeighboursCoordsForSet(piece);
    Coords::shuffleVector(frontier);
    const auto free = std::find_if(frontier.begin(), frontier.end(),
                                   [&](const Coords& cell) { return contains(available, cell); });
    if (free == frontier.end()) break;
    piece.push_back(*free);
  }
  return piece;
}

bool touches(const std::vector<Coords>& piece, const Coords& cell) {
  const std::vector<Coords> neighbours = cell.getAllNeighboursCoords();
  return std::any_of(neighbours.begin(), neighbours.end(),
                     [&](const Coords& neighbour) { return contains(piece, neighbour); });
}

void mergeSingles(CellSets& slicing) {
  std::vector<Coords> singles;
  for (auto piece = slicing.rbegin(); piece != slicing.rend(); ++piece) {
    if (piece->size() == 1) singles.push_back(piece->front());
  }
  // Singles leave the list before any is handed on, so two adjacent singles never form a piece by
  // themselves.
  std::erase_if(slicing, [](const auto& piece) { return piece.size() == 1; });
  for (const Coords& cell : singles) {
    std::vector<Coords>* smallest = nullptr;
    for (std::vector<Coords>& piece : slicing) {
      // Sizes are compared afresh for each single, as earlier ones may have enlarged a piece; on a
      // tie the first piece wins. A single with no piece beside it ends up in none.
      if (touches(piece, cell) && (!smallest || piece.size() < smallest->size())) {
        smallest = &piece;
      }
    }
    if (smallest) smallest->push_back(cell);
  }
}

}  // namespace

CellSets Slicer::getRandomGeneratedSlicing(int pieceSize, const Tiles& tiles, bool allowSingles) {
  std::vector<Coords> available;
  for (const auto& tile : tiles) {
    const Coords& cell = tile->stageCoordsWithoutModifiers();
    if (!contains(available, cell)) available.push_back(cell);  // one tile a cell can be grouped
  }
  return getRandomGeneratedSlicing(pieceSize, std::move(available), allowSingles);
}

CellSets Slicer::getRandomGeneratedSlicing(int pieceSize, std::vector<Coords> available,
                                           bool allowSingles) {
  CellSets slicing;
  while (!available.empty()) {
    const Coords start = available[engine::Random::instance().index(available.size())];
    slicing.push_back(growPiece(start, pieceSize, available));
    // This removes at least the start cell, so the loop comes to an end.
    std::erase_if(available, [&](const Coords& cell) { return contains(slicing.back(), cell); });
  }
  if (!allowSingles) mergeSingles(slicing);
  return slicing;
}

}  // namespace tarso
