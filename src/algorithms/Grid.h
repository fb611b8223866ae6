/*
 * Keeps a table in a single vector, row after row, and checks every access to a cell against its
 * bounds.
 */
#pragma once

#include <algorithm>
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/base/Error.h"

namespace tarso {

/// Rows of equally many cells, counted from 0 with row 0 at the top.
template <class Value>
class Grid {
 public:
  Grid() = default;

  // Negative sizes count as 0. The cells are sized from the members, not the parameters, so both
  // sizes must stay declared before them.
  Grid(int rows, int cols, const Value& value = Value())
      : rows_(rows > 0 ? rows : 0),
        cols_(cols > 0 ? cols : 0),
        cells_(static_cast<std::size_t>(rows_) * cols_, value) {}

  // The first row sets the width, so at least one row must be given.
  Grid(std::initializer_list<std::initializer_list<Value>> rows)
      : Grid(static_cast<int>(rows.size()), static_cast<int>(rows.begin()->size())) {
    auto cell = cells_.begin();
    for (const auto& row : rows) {
      if (static_cast<int>(row.size()) != cols_) throw engine::Error("Rows of different lengths");
      cell = std::copy(row.begin(), row.end(), cell);
    }
  }

  int rows() const { return rows_; }
  int cols() const { return cols_; }

  bool contains(int row, int col) const {
    return row >= 0 && row < rows_ && col >= 0 && col < cols_;
  }

  /// Throws outside the grid.
  const Value& at(int row, int col) const { return cells_[place(row, col)]; }
  Value& at(int row, int col) { return cells_[place(row, col)]; }

  // Compares the sizes as well as the cells, so 1 x 4 differs from 2 x 2 with the same values.
  bool operator==(const Grid&) const = default;

 private:
  std::size_t place(int row, int col) const {
    if (!contains(row, col)) {
      throw engine::Error("No cell " + std::to_string(row) + ", " + std::to_string(col) +
                          " in a grid of " + std::to_string(rows_) + " x " + std::to_string(cols_));
    }
    // With four columns, row 2 and column 1 give 9. The cast comes first so that the product can't
    // overflow an int.
    return static_cast<std::size_t>(row) * cols_ + col;
  }

  int rows_ = 0;
  int cols_ = 0;
  std::vector<Value> cells_;
};

}  // namespace tarso
