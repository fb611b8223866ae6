/*
 * Cuts a square grid into pieces by a template, a square whose cells each hold the number of a
 * piece. One template of the wanted size is drawn, a copy of it is mirrored and turned, and the
 * cells are sorted by number into tile groups that become the pieces, so a piece's id is its
 * number in the template. The opposite direction is covered too: the tile groups of a finished
 * jigsaw are flattened into rows of group numbers.
 */
#include "algorithms/SolidSlicer.h"

#include <algorithm>
#include <tuple>

#include "algorithms/AnswerTiles.h"
#include "algorithms/JigsawTemplates.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"

namespace tarso {
namespace {

constexpr int RANDOM = -1;

using Template = JigsawTemplates::Template;

// The source maps a cell of the result to the cell of the original it is copied from, not the
// other way round.
template <class Source>
Template rearranged(const Template& original, Source source) {
  Template result(original.rows(), original.cols());
  for (int row = 0; row < result.rows(); ++row) {
    for (int col = 0; col < result.cols(); ++col) {
      const auto [fromRow, fromCol] = source(row, col);
      result.at(row, col) = original.at(fromRow, fromCol);
    }
  }
  return result;
}

// One turn is clockwise: with three rows, cell (0, 0) gets what was at (2, 0). The formula needs a
// square template, as the result keeps the original's rows and columns.
Template turned(Template cells, int quarterTurns) {
  const int last = cells.rows() - 1;
  for (int i = 0; i < quarterTurns % 4; ++i) {
    cells = rearranged(cells, [last](int row, int col) { return std::pair(last - col, row); });
  }
  return cells;
}

Template mirroredAndTurned(Template cells) {
  const int last = cells.rows() - 1;
  if (engine::random() < 0.5) {
    cells = rearranged(cells, [last](int row, int col) { return std::pair(last - row, col); });
  }
  if (engine::random() < 0.5) {
    cells = rearranged(cells, [last](int row, int col) { return std::pair(row, last - col); });
  }
  return turned(std::move(cells), static_cast<int>(engine::Random::instance().index(4)));
}

}  // namespace

Slicing SolidSlicer::getTemplateSlicing(int puzzleSize, int forceRotations) {
  const auto& templates = JigsawTemplates::ofSize(puzzleSize);
  if (templates.empty()) {
    throw engine::Error("-- No template slicing for size: " + std::to_string(puzzleSize));
  }
  const std::size_t chosen = engine::Random::instance().index(templates.size());
  slicingInfo_ = "size, template : " + std::to_string(puzzleSize) + ", " +
                 std::to_string(chosen + 1) + " / " + std::to_string(templates.size());

  const Template cells = forceRotations == RANDOM ? mirroredAndTurned(templates[chosen])
                                                  : turned(templates[chosen], forceRotations);
  // The number of groups comes from the first template of this size, so the others need the same
  // highest number: with a higher one at() throws, with a lower one a group stays empty.
  std::vector<TileData::List> groups(getTemplateNumPieces(puzzleSize));
  for (int row = 0; row < puzzleSize; ++row) {
    for (int col = 0; col < puzzleSize; ++col) {
      groups.at(cells.at(row, col)).push_back(std::make_shared<TileData>("J", row, col));
    }
  }
  Piece::List pieces;
  for (auto& tiles : groups) pieces.push_back(std::make_shared<Piece>(std::move(tiles)));
  return Slicing(std::move(pieces));
}

// Piece numbers start at 0, so a highest number of 8 means 9 pieces. Without templates the loop
// doesn't run and -1 + 1 gives 0.
int SolidSlicer::getTemplateNumPieces(int puzzleSize) {
  const auto& templates = JigsawTemplates::ofSize(puzzleSize);
  int highest = -1;
  for (int cell = 0; cell < puzzleSize * puzzleSize && !templates.empty(); ++cell) {
    highest = std::max(highest, templates[0].at(cell / puzzleSize, cell % puzzleSize));
  }
  return highest + 1;
}

std::vector<std::vector<int>> SolidSlicer::parseTileGroupsJson(
    const std::vector<engine::Json>& tileGroupsData) {
  std::vector<std::tuple<int, int, int>> cells;  // row, column, group
  for (std::size_t group = 0; group < tileGroupsData.size(); ++group) {
    for (const auto& tile : readAnswerTiles(tileGroupsData[group])) {
      cells.emplace_back(tile->getRow(), tile->getCol(), static_cast<int>(group));
    }
  }
  // Sorting the tuples brings the cells into reading order, whatever order the groups list them
  // in.
  std::sort(cells.begin(), cells.end());

  std::vector<std::vector<int>> rows;
  int currentRow = -1;
  for (const auto& [row, col, group] : cells) {
    // The start value -1 makes the first cell open a row, which back() needs.
    if (row != currentRow) rows.emplace_back();
    currentRow = row;
    rows.back().push_back(group);
  }
  return rows;
}

}  // namespace tarso
