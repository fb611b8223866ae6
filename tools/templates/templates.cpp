// Prints jigsaw templates of one size: templates SIZE CELLS=PIECES...
// For example: templates 8 3=5 4=11 5=1

#include <algorithm>
#include <cstdio>
#include <string>

#include "engine/base/Random.h"
#include "tools/templates/TemplateSearch.h"

namespace {

using Template = tarso::Grid<int>;

// Attempts that got stuck don't count towards this.
constexpr int TEMPLATES_TO_CHOOSE_FROM = 2000;

/// The length of the longest straight cut. Long ones make a jigsaw fall into strips, which look
/// dull and are easy to tell apart.
int longestSeam(const Template& cells) {
  int longest = 0;
  const int size = cells.rows();
  for (int line = 1; line < size; ++line) {
    int across = 0;
    int down = 0;
    for (int i = 0; i < size; ++i) {
      // A run grows while the two sides belong to different pieces and starts again where one
      // piece crosses the line: cut, cut, crossed, cut counts 1, 2, 0, 1.
      across = cells.at(line - 1, i) != cells.at(line, i) ? across + 1 : 0;
      down = cells.at(i, line - 1) != cells.at(i, line) ? down + 1 : 0;
      longest = std::max({longest, across, down});
    }
  }
  return longest;
}

void print(const Template& cells) {
  std::printf("[");
  for (int row = 0; row < cells.rows(); ++row) {
    // The space puts later rows under the first, behind the outer bracket.
    std::printf(row == 0 ? "[" : " [");
    for (int col = 0; col < cells.cols(); ++col) {
      std::printf(col == 0 ? "%2d" : ", %2d", cells.at(row, col));
    }
    std::printf(row + 1 < cells.rows() ? "],\n" : "]]\n");
  }
}

}  // namespace

int main(int argumentCount, char** arguments) {
  if (argumentCount < 3) {
    std::fprintf(stderr, "templates SIZE CELLS=PIECES...\n");
    return 1;
  }
  const int size = std::stoi(arguments[1]);
  TemplateSearch::PieceCounts counts;
  int cells = 0;
  for (int i = 2; i < argumentCount; ++i) {
    const std::string argument = arguments[i];
    const std::size_t sign = argument.find('=');
    // In 3=5 the key is 3 cells and the value 5 pieces. A size given twice keeps the last count.
    counts[std::stoi(argument.substr(0, sign))] = std::stoi(argument.substr(sign + 1));
  }
  for (const auto& [size, count] : counts) cells += size * count;
  // The search ends when the square is full, so the pieces must cover it exactly: 3=5 4=11 5=1
  // gives 15 + 44 + 5 = 64 for size 8.
  if (cells != size * size) {
    std::fprintf(stderr, "The pieces have %d cells, the square %d\n", cells, size * size);
    return 1;
  }

  TemplateSearch search(size, counts);
  Template best;
  // No cut is longer than size, so the first template found is taken and best is set.
  int shortestSeam = size + 1;
  // Runs until enough templates are found, so the counts must allow at least one.
  for (int found = 0; found < TEMPLATES_TO_CHOOSE_FROM;) {
    const auto next = search.attempt();
    if (!next) continue;
    ++found;
    // Among equal cuts the earliest template stays.
    if (const int seam = longestSeam(*next); seam < shortestSeam) {
      shortestSeam = seam;
      best = *next;
    }
  }
  print(best);
  // Goes to stderr, so that stdout holds just the template.
  std::fprintf(stderr, "longest straight cut: %d\n", shortestSeam);
}
