/*
 * Does the cell arithmetic that is more than a step or a sum: neighbours, shuffling, turns and
 * mirrors. Turns and cell mirrors take their pivot in half cells, so it may be the centre of a
 * cell or the corner between four; halfCells and cellAt convert there and back. Mirrors of
 * directions just change a sign, after requireDirection has let them pass. Apart from
 * shuffleVector, which reorders the caller's list, nothing here changes its input.
 */
#include "game/Coords.h"

#include <numeric>

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"

namespace tarso {

using engine::contains;

namespace {

constexpr int halfCells(int cell) { return 2 * cell + 1; }

/// The cell whose centre lies at a half-cell position. The shift rounds down, below zero too.
constexpr int cellAt(int halfCells) { return halfCells >> 1; }

void requireDirection(const Coords& direction) {
  if (!direction.isDirection()) {
    throw engine::Error("Cant flip directional Coord: " + direction.toString());
  }
}

}  // namespace

// gcd ignores signs, so the quotient keeps them: (0, -5) gives (0, -1). It is 0 just for (0, 0),
// which must not be divided.
Coords Coords::normaliseToDirection() const {
  const int divisor = std::gcd(row, col);
  return divisor == 0 ? ZERO_ZERO : Coords(row / divisor, col / divisor);
}

std::vector<Coords> Coords::getAllNeighboursCoords() const {
  return {left(), above(), right(), below()};
}

std::vector<Coords> Coords::getAllNeighboursCoordsForSet(const std::vector<Coords>& coordsSet) {
  std::vector<Coords> ring;
  for (const Coords& cell : coordsSet) {
    for (const Coords& neighbour : {cell.left(), cell.above(), cell.right(), cell.below()}) {
      if (!contains(ring, neighbour) && !contains(coordsSet, neighbour)) ring.push_back(neighbour);
    }
  }
  return ring;
}

void Coords::shuffleVector(std::vector<Coords>& sourceVector, int numberOfShuffles) {
  for (int pass = 0; pass < numberOfShuffles; ++pass) engine::shuffle(sourceVector);
}

Coords Coords::getHorizontalFlippedDirection(const Coords& direction) {
  requireDirection(direction);
  return {direction.row, -direction.col};
}

Coords Coords::getVerticalFlippedDirection(const Coords& direction) {
  requireDirection(direction);
  return {-direction.row, direction.col};
}

// A clockwise quarter turn: the offset to the right becomes the offset down, and down becomes
// left. With the pivot (3, 3), the centre of cell (1, 1), cell (0, 0) has offsets -2 and -2 and
// lands on half cells (1, 5), which is cell (0, 2).
Coords Coords::applyOneRotationToCoords(const Coords& coords, const Coords& pivotHalfCoords) {
  const int down = halfCells(coords.row) - pivotHalfCoords.row;
  const int right = halfCells(coords.col) - pivotHalfCoords.col;
  return {cellAt(pivotHalfCoords.row + right), cellAt(pivotHalfCoords.col - down)};
}

Coords Coords::applyOneReverseRotationToCoords(const Coords& coords,
                                               const Coords& pivotHalfCoords) {
  const int down = halfCells(coords.row) - pivotHalfCoords.row;
  const int right = halfCells(coords.col) - pivotHalfCoords.col;
  return {cellAt(pivotHalfCoords.row - right), cellAt(pivotHalfCoords.col + down)};
}

// Mirroring the centre 2c + 1 about p gives 2(p - c - 1) + 1, hence the -1: with p = 3, column 0
// goes to 2.
Coords Coords::applyHorizontalFlip(const Coords& coords, const Coords& pivotHalfCoords) {
  return {coords.row, pivotHalfCoords.col - 1 - coords.col};
}

Coords Coords::applyVerticalFlip(const Coords& coords, const Coords& pivotHalfCoords) {
  return {pivotHalfCoords.row - 1 - coords.row, coords.col};
}

std::string Coords::toString() const {
  return "r:" + std::to_string(row) + " c:" + std::to_string(col);
}

}  // namespace tarso
