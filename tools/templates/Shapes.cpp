/*
 * Builds the shapes of a given number of cells by adding one neighbour at a time to those one cell
 * smaller. Each is sorted and moved to a common origin, so that a set drops copies reached in
 * different ways. Straight shapes and those with a square are left out only at the end, since
 * allowed shapes also grow out of straight ones. The rest are numbered by form, which turning and
 * mirroring don't change.
 */
#include "tools/templates/Shapes.h"

#include <algorithm>
#include <set>

using tarso::Coords;

namespace {

struct RowFirst {
  bool operator()(const Coords& one, const Coords& other) const {
    return one.row != other.row ? one.row < other.row : one.col < other.col;
  }
};

using Cells = std::vector<Coords>;

struct CellsLess {
  bool operator()(const Cells& one, const Cells& other) const {
    return std::lexicographical_compare(one.begin(), one.end(), other.begin(), other.end(),
                                        RowFirst());
  }
};

using Forms = std::set<Cells, CellsLess>;

/// Sorted, and moved so that the first cell is (0, 0).
Cells normalised(Cells cells) {
  std::sort(cells.begin(), cells.end(), RowFirst());
  // A copy, not a reference, because the loop moves this very cell first. (0, 3), (1, 2), (1, 3)
  // becomes (0, 0), (1, -1), (1, 0), so columns can be negative.
  const Coords first = cells.front();
  for (Coords& cell : cells) cell = cell.minus(first);
  return cells;
}

Forms grown(const Forms& smaller) {
  Forms larger;
  for (const Cells& cells : smaller) {
    for (const Coords& added : Coords::getAllNeighboursCoordsForSet(cells)) {
      Cells more = cells;
      more.push_back(added);
      larger.insert(normalised(std::move(more)));
    }
  }
  return larger;
}

// A single cell counts as straight, so shapesOf(1) is empty.
bool isStraight(const Cells& cells) {
  const Coords first = cells.front();
  return std::all_of(cells.begin(), cells.end(),
                     [&](const auto& cell) { return cell.row == first.row; }) ||
         std::all_of(cells.begin(), cells.end(),
                     [&](const auto& cell) { return cell.col == first.col; });
}

bool holdsSquare(const Cells& cells) {
  const auto has = [&cells](const Coords& cell) {
    return std::find(cells.begin(), cells.end(), cell) != cells.end();
  };
  // Each cell is tried as the top left corner of a square.
  return std::any_of(cells.begin(), cells.end(), [&](const auto& cell) {
    return has(cell.right()) && has(cell.below()) && has(cell.belowRight());
  });
}

/// The smallest of the eight turned and mirrored copies.
Cells representative(Cells cells) {
  Cells smallest = normalised(cells);
  // Three quarter turns, then a mirroring, then turns of the mirrored shape; the last one leads
  // back to the first mirrored copy.
  for (int i = 0; i < 8; ++i) {
    for (Coords& cell : cells) {
      cell = i == 3 ? Coords(cell.row, -cell.col) : Coords(cell.col, -cell.row);
    }
    smallest = std::min(smallest, normalised(cells), CellsLess());
  }
  return smallest;
}

}  // namespace

std::vector<Shape> shapesOf(int cells) {
  Forms all = {{Coords(0, 0)}};
  for (int i = 1; i < cells; ++i) all = grown(all);

  std::vector<Shape> shapes;
  std::vector<Cells> forms;
  for (const Cells& shape : all) {
    if (isStraight(shape) || holdsSquare(shape)) continue;
    const Cells form = representative(shape);
    const auto known = std::find(forms.begin(), forms.end(), form);
    // For a new form known is the end, so the distance is the next free number, counted from 0 for
    // each number of cells. It is taken before push_back, which may invalidate known.
    shapes.push_back({shape, static_cast<int>(known - forms.begin())});
    if (known == forms.end()) forms.push_back(form);
  }
  return shapes;
}
