#pragma once

#include <map>
#include <optional>
#include <vector>

#include "algorithms/Grid.h"
#include "tools/templates/Shapes.h"

/// Fills a square with pieces, cell by cell, taking back what leads nowhere.
class TemplateSearch {
 public:
  /// How many pieces there are of each number of cells.
  using PieceCounts = std::map<int, int>;

  TemplateSearch(int size, const PieceCounts& counts);

  /// A random template, or nothing when the attempt got stuck.
  std::optional<tarso::Grid<int>> attempt();

 private:
  bool fill(int piece);
  bool fits(const Shape& shape, const tarso::Coords& first) const;
  void write(const Shape& shape, const tarso::Coords& first, int piece);
  /// Whether a hole has been left that no piece fills.
  bool leavesTinyHole(const Shape& shape, const tarso::Coords& first) const;
  std::vector<const Shape*> drawOrder();

  PieceCounts counts_;
  std::map<int, std::vector<Shape>> shapes_;
  tarso::Grid<int> cells_;
  PieceCounts left_;
  std::vector<const Shape*> used_;
  int stepsLeft_ = 0;
};
