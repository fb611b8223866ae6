#include "algorithms/WordSlicer.h"

#include <algorithm>

#include "algorithms/HerringDetector.h"
#include "algorithms/WordPartitions.h"
#include "engine/base/Time.h"

namespace tarso {
namespace {

constexpr int WORST_SCORE = 10000;

/// The tiles of pieces in the making.
using Groups = std::vector<TileData::List>;

constexpr int NONE = -1;

/// The first group with an equal tile.
int indexOf(const Groups& groups, const TileData& tile) {
  const auto found = std::find_if(groups.begin(), groups.end(), [&tile](const auto& group) {
    return std::any_of(group.begin(), group.end(),
                       [&tile](const auto& member) { return member->equals(tile); });
  });
  return found == groups.end() ? NONE : static_cast<int>(found - groups.begin());
}

/// Calls back with the start and the end of each segment of the word.
template <class Visit>
void forEachSegment(const Word& word, bool bigPieces, Visit visit) {
  int start = 0;
  for (const int cut : WordPartitions::drawCuts(word.size(), bigPieces)) {
    visit(start, cut);
    start = cut;
  }
  visit(start, word.size());
}

void append(TileData::List& tiles, const TileData::List& more) {
  tiles.insert(tiles.end(), more.begin(), more.end());
}

/// Gives the letters of a vertical segment to the horizontal pieces that it crosses; one that
/// crosses none becomes a group of its own. `owners` names for each letter the piece it is already
/// in.
void addVerticalSegment(const Word& word, int start, int end, const std::vector<int>& owners,
                        Groups& groups) {
  int anchor = NONE;
  TileData::List pending;
  for (int i = start; i < end; ++i) {
    if (owners[i] == NONE) {
      pending.push_back(word.getTiles()[i]);
      continue;
    }
    if (anchor != NONE) {
      append(groups[anchor], pending);
      pending.clear();
    }
    anchor = owners[i];
  }
  if (anchor != NONE) {
    append(groups[anchor], pending);
  } else {
    groups.push_back(std::move(pending));
  }
}

bool isHerringFree(const Puzzle& puzzle, bool useIPS) {
  const Bit::List bits[] = {Bit::verticalBits(puzzle), Bit::horizontalBits(puzzle)};
  SearchSteps steps;
  for (const auto& word : puzzle.getWords()) {
    for (const auto& oneDirection : bits) {
      if (WordBitMatcher::hasCompleteWordBitMatch(puzzle, *word, oneDirection,
                                                  {.removeIPS = useIPS}, steps)) {
        return false;
      }
    }
  }
  return !steps.areExhausted();
}

}  // namespace

WordSlicer::WordSlicer(const Layout& layout)
    : layout_(layout), wordsH_(layout.getHorizontalWords()), wordsV_(layout.getVerticalWords()) {}

Slicing WordSlicer::getRandomSlicing(bool bigPieces) const {
  Groups groups;
  for (const auto& word : wordsH_) {
    forEachSegment(*word, bigPieces, [&](int start, int end) {
      groups.emplace_back(word->getTiles().begin() + start, word->getTiles().begin() + end);
    });
  }
  for (const auto& word : wordsV_) {
    std::vector<int> owners;
    for (const auto& tile : word->getTiles()) owners.push_back(indexOf(groups, *tile));
    forEachSegment(*word, bigPieces, [&](int start, int end) {
      addVerticalSegment(*word, start, end, owners, groups);
    });
  }
  Piece::List pieces;
  for (auto& group : groups) pieces.push_back(std::make_shared<Piece>(std::move(group)));
  return Slicing(std::move(pieces));
}

int WordSlicer::maxAllowedSize(int size, bool) const {
  if (size < 20) return 4;
  if (size < 40) return 5;
  if (size < 70) return 6;
  return size < 90 ? 7 : 8;
}

Puzzle WordSlicer::makeCandidate(bool bigPieces) const {
  const int limit = maxAllowedSize(layout_.countTiles(), bigPieces);
  Puzzle puzzle(getRandomSlicing(bigPieces), true);
  for (int piece = puzzle.getSlicing().getTooBigPiece(limit); piece != -1;
       piece = puzzle.getSlicing().getTooBigPiece(limit)) {
    puzzle.cutPiece(piece);
  }
  return puzzle;
}

Slicing WordSlicer::getHerringFreeSlicing(bool bigPieces, bool useIPS, int timeOutHerringFree,
                                          int timeOutBest) const {
  engine::Stopwatch firstWatch;
  while (firstWatch.milliseconds() < timeOutHerringFree) {
    const Puzzle candidate = makeCandidate(bigPieces);
    if (isHerringFree(candidate, useIPS)) return candidate.getSlicing();
  }

  engine::Stopwatch secondWatch;
  Slicing best = getRandomSlicing(bigPieces);
  int bestScore = WORST_SCORE;
  while (secondWatch.milliseconds() < timeOutBest) {
    const Puzzle candidate = makeCandidate(bigPieces);
    const auto findings = HerringDetector::search(candidate, useIPS);
    if (!findings.isComplete) continue;
    if (findings.matches == 0) return candidate.getSlicing();
    int score = 0;
    for (const HerringNew& herring : findings.herrings) score += herring.getWeight();
    if (score < bestScore) {
      bestScore = score;
      best = candidate.getSlicing();
    }
  }
  return best;
}

}  // namespace tarso
