#pragma once

#include <array>
#include <string>
#include <vector>

namespace tarso {

/// A cell of the board, an offset between two cells, or a direction. Row 0 is at the top.
///
/// Pivots use the same type but count half cells: the centre of cell (r, c) is (2r + 1, 2c + 1).
class Coords {
 public:
  int row = -1;
  int col = -1;

  constexpr Coords() = default;
  constexpr Coords(int row, int col) : row(row), col(col) {}

  /// The cell of a tile that is held by the player or waits off the board. Only copies of it are
  /// out of play; a cell that was computed, cloned or read and happens to be (-1, -1) is a cell.
  static const Coords OUT_OF_PLAY;
  static const Coords ZERO_ZERO;

  static const Coords UP;
  static const Coords DOWN;
  static const Coords LEFT;
  static const Coords RIGHT;
  static const Coords UP_LEFT;
  static const Coords UP_RIGHT;
  static const Coords DOWN_LEFT;
  static const Coords DOWN_RIGHT;
  /// The ways to all cells around one.
  static const std::array<Coords, 8> SIDES_AND_CORNERS;

  constexpr bool isOutOfPlay() const { return outOfPlay_; }
  constexpr bool isDirection() const {
    return !outOfPlay_ && row >= -1 && row <= 1 && col >= -1 && col <= 1 && (row != 0 || col != 0);
  }

  constexpr bool equals(const Coords& other) const { return row == other.row && col == other.col; }
  constexpr bool operator==(const Coords& other) const { return equals(other); }

  constexpr Coords clone() const { return {row, col}; }
  constexpr Coords plus(const Coords& other) const { return {row + other.row, col + other.col}; }
  constexpr Coords minus(const Coords& other) const { return {row - other.row, col - other.col}; }

  constexpr Coords above() const { return {row - 1, col}; }
  constexpr Coords below() const { return {row + 1, col}; }
  constexpr Coords left() const { return {row, col - 1}; }
  constexpr Coords right() const { return {row, col + 1}; }
  constexpr Coords aboveLeft() const { return {row - 1, col - 1}; }
  constexpr Coords aboveRight() const { return {row - 1, col + 1}; }
  constexpr Coords belowLeft() const { return {row + 1, col - 1}; }
  constexpr Coords belowRight() const { return {row + 1, col + 1}; }

  /// The smallest whole step that points the same way: (4, -6) gives (2, -3).
  Coords normaliseToDirection() const;

  /// Left, above, right, below.
  std::vector<Coords> getAllNeighboursCoords() const;

  /// The cells that share a side with the set and are not in it, each once.
  static std::vector<Coords> getAllNeighboursCoordsForSet(const std::vector<Coords>& coordsSet);

  static void shuffleVector(std::vector<Coords>& sourceVector, int numberOfShuffles = 1);

  // Mirrors of a direction; anything else throws.
  static Coords getHorizontalFlippedDirection(const Coords& direction);
  static Coords getVerticalFlippedDirection(const Coords& direction);

  // Turns and mirrors of a cell about a pivot in half cells.
  static Coords applyOneRotationToCoords(const Coords& coords, const Coords& pivotHalfCoords);
  static Coords applyOneReverseRotationToCoords(const Coords& coords,
                                                const Coords& pivotHalfCoords);
  static Coords applyHorizontalFlip(const Coords& coords, const Coords& pivotHalfCoords);
  static Coords applyVerticalFlip(const Coords& coords, const Coords& pivotHalfCoords);

  std::string toString() const;

 private:
  struct Marker {};
  constexpr explicit Coords(Marker) : outOfPlay_(true) {}

  bool outOfPlay_ = false;
};

inline constexpr Coords Coords::OUT_OF_PLAY{Marker()};
inline constexpr Coords Coords::ZERO_ZERO{0, 0};
inline constexpr Coords Coords::UP{-1, 0};
inline constexpr Coords Coords::DOWN{1, 0};
inline constexpr Coords Coords::LEFT{0, -1};
inline constexpr Coords Coords::RIGHT{0, 1};
inline constexpr Coords Coords::UP_LEFT{-1, -1};
inline constexpr Coords Coords::UP_RIGHT{-1, 1};
inline constexpr Coords Coords::DOWN_LEFT{1, -1};
inline constexpr Coords Coords::DOWN_RIGHT{1, 1};
inline constexpr std::array<Coords, 8> Coords::SIDES_AND_CORNERS = {
    UP, DOWN, LEFT, RIGHT, UP_LEFT, UP_RIGHT, DOWN_LEFT, DOWN_RIGHT};

}  // namespace tarso
