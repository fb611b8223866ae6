/*
 * Draws at random where a word is cut. Two tables list, for each word length, sets of part lengths
 * that add up to it, one table leaning to short parts and the other to long ones. A set is drawn,
 * or put together for words beyond the tables, and its lengths are then shuffled and summed into
 * cut positions. The order within a set therefore doesn't matter.
 */
#include "algorithms/WordPartitions.h"

#include "engine/base/Error.h"
#include "engine/base/Random.h"

namespace tarso {
namespace {

using Lengths = std::vector<int>;
using Table = std::vector<std::vector<Lengths>>;

// Both tables need one row for each length from SHORTEST to LONGEST, as rows are found by letters
// - SHORTEST: 8 letters use row 5. Changing a limit means adding or removing rows in both.
constexpr int SHORTEST = 3;
constexpr int LONGEST = 21;
constexpr int LONGEST_WITH_A_REST = 26;

// For each number of letters, from the shortest to the longest.
const Table SMALL_PIECES = {
    {{1, 2}},
    {{2, 2}, {3, 1}},
    {{2, 3}, {2, 2, 1}},
    {{3, 3}, {2, 2, 2}},
    {{3, 2, 2}, {3, 3, 1}, {2, 2, 2, 1}},
    {{3, 3, 2}, {3, 2, 2, 1}, {2, 2, 2, 2}},
    {{3, 3, 3}, {3, 3, 2, 1}, {3, 2, 2, 2}},
    {{3, 3, 3, 1}, {3, 3, 2, 2}, {2, 2, 2, 2, 2}},
    {{4, 3, 2, 2}, {3, 3, 3, 2}, {3, 3, 2, 2, 1}, {3, 2, 2, 2, 2}},
    {{3, 3, 3, 3}, {3, 3, 3, 2, 1}, {4, 2, 2, 2, 2}, {3, 3, 2, 2, 2}},
    {{4, 3, 3, 3}, {4, 3, 3, 2, 1}, {3, 3, 3, 3, 1}, {4, 3, 2, 2, 2}, {3, 3, 3, 2, 2}},
    {{4, 3, 3, 3, 1}, {4, 3, 3, 2, 2}, {3, 3, 3, 3, 2}},
    {{4, 4, 3, 2, 2}, {4, 3, 3, 3, 2}, {3, 3, 3, 3, 3}},
    {{4, 4, 3, 3, 2}, {4, 3, 3, 3, 3}},
    {{4, 4, 4, 3, 2}, {4, 4, 3, 3, 3}},
    {{4, 4, 4, 4, 2}, {4, 4, 4, 3, 3}},
    {{5, 4, 4, 4, 2}, {5, 4, 4, 3, 3}, {4, 4, 4, 4, 3}},
    {{5, 5, 4, 4, 2}, {5, 5, 4, 3, 3}, {5, 4, 4, 4, 3}, {4, 4, 4, 4, 4}},
    {{5, 5, 4, 4, 3}, {5, 4, 4, 4, 4}},
};

// Eight letters may become 4 and 4 here, while the other table has no part above 3 for them.
const Table BIG_PIECES = {
    {{1, 2}},
    {{2, 2}, {3, 1}},
    {{2, 3}},
    {{3, 3}, {4, 2}, {2, 2, 2}},
    {{4, 3}, {3, 2, 2}},
    {{4, 4}, {4, 2, 2}, {3, 3, 2}},
    {{4, 4, 1}, {4, 3, 2}, {3, 3, 3}},
    {{4, 4, 2}, {4, 3, 3}, {4, 3, 2, 1}, {3, 3, 3, 1}},
    {{4, 4, 3}, {4, 3, 3, 1}, {4, 3, 2, 2}, {3, 3, 3, 2}},
    {{4, 4, 4}, {4, 4, 3, 1}, {4, 4, 2, 2}, {4, 3, 3, 2}, {3, 3, 3, 3}},
    {{4, 4, 4, 1}, {4, 4, 3, 2}, {4, 3, 3, 3}, {3, 3, 3, 3, 1}, {3, 3, 3, 2, 2}},
    {{4, 4, 4, 2}, {4, 4, 3, 3}, {4, 3, 3, 3, 1}, {4, 3, 3, 2, 2}, {3, 3, 3, 3, 2}},
    {{4, 4, 4, 3}, {4, 4, 3, 3, 1}, {4, 4, 3, 2, 2}, {4, 3, 3, 3, 2}, {3, 3, 3, 3, 3}},
    {{4, 4, 4, 4}, {4, 4, 4, 3, 1}, {4, 4, 4, 2, 2}, {4, 4, 3, 3, 2}, {4, 3, 3, 3, 3}},
    {{4, 4, 4, 4, 1}, {4, 4, 4, 3, 2}, {4, 4, 3, 3, 3}},
    {{4, 4, 4, 4, 2}, {4, 4, 4, 3, 3}, {5, 4, 3, 3, 3}},
    {{5, 5, 5, 4},
     {5, 5, 5, 3, 1},
     {5, 5, 4, 4, 1},
     {5, 5, 4, 3, 2},
     {5, 4, 4, 4, 2},
     {5, 5, 3, 3, 3},
     {5, 4, 4, 3, 3},
     {4, 4, 4, 4, 3}},
    {{5, 5, 5, 5},
     {5, 5, 5, 4, 1},
     {5, 5, 5, 3, 2},
     {5, 5, 4, 4, 2},
     {5, 5, 4, 3, 3},
     {5, 4, 4, 4, 3},
     {4, 4, 4, 4, 4}},
    {{5, 5, 5, 5, 1}, {5, 5, 5, 4, 2}, {5, 5, 5, 3, 3}, {5, 5, 4, 4, 3}, {5, 4, 4, 4, 4}},
};

// The number of letters must be from SHORTEST to LONGEST, as the row isn't checked. Lengths are
// appended, so two calls can build one long word.
void addFromTable(int letters, bool bigPieces, Lengths& lengths) {
  const auto& candidates = (bigPieces ? BIG_PIECES : SMALL_PIECES)[letters - SHORTEST];
  const Lengths& drawn = candidates[engine::Random::instance().index(candidates.size())];
  lengths.insert(lengths.end(), drawn.begin(), drawn.end());
}

Lengths drawLengths(int letters, bool bigPieces) {
  Lengths lengths;
  if (letters <= LONGEST) {
    addFromTable(letters, bigPieces, lengths);
  } else if (letters <= LONGEST_WITH_A_REST) {
    addFromTable(LONGEST, bigPieces, lengths);
    // The rest becomes one part of 1 to 5 letters: 24 letters are a set for 21 and a 3.
    lengths.push_back(letters - LONGEST);
  } else if (letters <= 2 * LONGEST) {
    // The first part takes the odd letter: 27 is split into 14 and 13. Up to 42 letters, both
    // halves stay within the tables.
    addFromTable(letters - letters / 2, bigPieces, lengths);
    addFromTable(letters / 2, bigPieces, lengths);
  } else {
    throw engine::Error("Can't partition words of more than 42 characters!");
  }
  return lengths;
}

}  // namespace

std::vector<int> WordPartitions::drawCuts(int letters, bool bigPieces) {
  // Two letters are too few for the tables and are cut after the first.
  if (letters < SHORTEST) return {1};

  Lengths lengths = drawLengths(letters, bigPieces);
  std::vector<int> cuts;
  int end = 0;
  while (!lengths.empty()) {
    // Each length is drawn once and removed, which gives a random order. For 3, 2, 2 drawn as 2,
    // 3, 2 the cuts are 2 and 5.
    const auto drawn = lengths.begin() + engine::Random::instance().index(lengths.size());
    end += *drawn;
    lengths.erase(drawn);
    // The last sum is the end of the word, which is no cut.
    if (end < letters) cuts.push_back(end);
  }
  return cuts;
}

}  // namespace tarso
