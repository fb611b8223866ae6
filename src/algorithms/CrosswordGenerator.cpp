/*
 * Builds crosswords by trial: each attempt starts with an empty field, puts one word near the
 * middle and lays the others across letters already there. The letters still open for crossing are
 * kept in a list that grows as words are written and shrinks around each crossing. Finished fields
 * are cut down to their letters, sorted by size, rid of duplicates and turned into texts. A single
 * word skips the search.
 */
#include "algorithms/CrosswordGenerator.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "game/Coords.h"

namespace tarso {
namespace {

// The side of the square field, and so also the length of the longest word that is accepted.
constexpr int DIM = 50;
constexpr int MAX_ATTEMPTS = 100;
constexpr int PATIENT_ATTEMPTS = 150;
constexpr std::size_t MAX_LAYOUTS_RETURNED = 10;
constexpr char32_t EMPTY = U' ';

using Letters = std::u32string;
using Search = CrosswordGenerator::Search;
using Cells = Grid<char32_t>;  ///< EMPTY where no letter is

std::vector<int> randomOrder(std::size_t count) {
  std::vector<int> order(count);
  std::iota(order.begin(), order.end(), 0);
  engine::shuffle(order);
  return order;
}

/// One attempt at a crossword, on a field with room on all sides.
class Attempt {
 public:
  Attempt() : field_(DIM, DIM, EMPTY) {}

  /// False when not all of the words find a place. The patient way takes longer, and also finds one
  /// for words that only another one can cross, which comes later.
  bool placeAll(const std::vector<Letters>& words, bool patiently) {
    // There must be at least one word, as the first of this order is placed without a check.
    const std::vector<int> order = randomOrder(words.size());
    placeFirst(words[order[0]]);
    std::vector<int> waiting;
    for (std::size_t i = order.size() - 1; i > 0; --i) {
      if (placeCrossing(words[order[i]])) continue;
      if (!patiently) return false;
      waiting.push_back(order[i]);
    }
    // A word that failed may fit once another has brought the letter it needs, so each round tries
    // all waiting words again. A round that places none would repeat itself, and ends the attempt;
    // every other round shortens the list, so the loop ends.
    while (!waiting.empty()) {
      if (std::erase_if(waiting, [&](int word) { return placeCrossing(words[word]); }) == 0) {
        return false;
      }
    }
    return true;
  }

  /// The part of the field that holds letters.
  Cells trimmed() const {
    Cells trimmed(last_.row - first_.row + 1, last_.col - first_.col + 1, EMPTY);
    for (int row = 0; row < trimmed.rows(); ++row) {
      for (int col = 0; col < trimmed.cols(); ++col) {
        trimmed.at(row, col) = field_.at(first_.row + row, first_.col + col);
      }
    }
    return trimmed;
  }

 private:
  struct Place {
    Coords start;
    bool hor;

    // Negative numbers step back from the start, which gives the cell before the word.
    Coords cell(int letter) const {
      return hor ? Coords(start.row, start.col + letter) : Coords(start.row + letter, start.col);
    }
  };

  /// A letter through which a word may cross, and the direction that this word would take.
  struct Candidate {
    Coords cell;
    bool hor;
  };

  // Five letters start at column 25 - 3 = 22, and fifty at 25 - 25 = 0, which just fills the row.
  void placeFirst(const Letters& word) {
    const int length = static_cast<int>(word.size());
    write(word, {{DIM / 2, DIM / 2 - (length + 1) / 2}, true});
  }

  bool placeCrossing(const Letters& word) {
    engine::shuffle(candidates_);
    // A copy, because dropping and writing change the list while the candidate is still in use.
    // The loop is left right after that, so its iterators are not used again.
    for (const Candidate candidate : candidates_) {
      for (const int letter : placesOf(letterAt(candidate.cell), word)) {
        // Steps back from the crossing to the word's start: if its letter 2 is to lie on (25, 24)
        // and it runs down, it starts at (23, 24).
        const Place place = {Place{candidate.cell, candidate.hor}.cell(-letter), candidate.hor};
        if (!fits(word, place)) continue;
        dropCandidatesBeside(place, static_cast<int>(word.size()), candidate.cell);
        write(word, place);
        return true;
      }
    }
    return false;
  }

  /// In a random order.
  static std::vector<int> placesOf(char32_t letter, const Letters& word) {
    std::vector<int> places;
    for (int i = 0; i < static_cast<int>(word.size()); ++i) {
      if (word[i] == letter) places.push_back(i);
    }
    engine::shuffle(places);
    return places;
  }

  // Cells outside count as empty, so the sides of a word at the field's edge can be looked at
  // without a check.
  char32_t letterAt(const Coords& cell) const {
    return field_.contains(cell.row, cell.col) ? field_.at(cell.row, cell.col) : EMPTY;
  }

  /// The cells on both sides of a word's line.
  static std::array<Coords, 2> sidesOf(const Coords& cell, bool hor) {
    return hor ? std::array{cell.above(), cell.below()} : std::array{cell.left(), cell.right()};
  }

  bool fits(const Letters& word, const Place& place) const {
    const int length = static_cast<int>(word.size());
    const int start = place.hor ? place.start.col : place.start.row;
    // Keeps one cell free before and after the word: ten letters may start at 1 to 39.
    if (start < 1 || start + length > DIM - 1) return false;
    // A letter directly before or after would join this word and make it a longer one.
    if (letterAt(place.cell(-1)) != EMPTY || letterAt(place.cell(length)) != EMPTY) return false;

    for (int i = 0; i < length; ++i) {
      const Coords cell = place.cell(i);
      const char32_t present = letterAt(cell);
      // A matching letter is a crossing. Its sides are not looked at, since they hold the letters
      // of the word being crossed.
      if (present == word[i]) {
        // Two letters in a row belong to a word along this line, which would be lost in this one.
        if (i > 0 && letterAt(place.cell(i - 1)) != EMPTY) return false;
        continue;
      }
      if (present != EMPTY) return false;
      // A new letter with a neighbour at its side would form a word that is not in the list.
      for (const Coords& side : sidesOf(cell, place.hor)) {
        if (letterAt(side) != EMPTY) return false;
      }
    }
    return true;
  }

  /// No further word can cross where this one does, nor right beside it.
  void dropCandidatesBeside(const Place& place, int length, const Coords& crossing) {
    std::vector<Coords> dropped = {crossing};
    for (int i = 0; i < length; ++i) {
      // When a word goes down through the A of CAT, this finds C and T beside it; with the A
      // itself, all three stop being candidates.
      for (const Coords& side : sidesOf(place.cell(i), place.hor)) {
        if (letterAt(side) != EMPTY) dropped.push_back(side);
      }
    }
    std::erase_if(candidates_, [&dropped](const Candidate& candidate) {
      return engine::contains(dropped, candidate.cell);
    });
  }

  void write(const Letters& word, const Place& place) {
    for (int i = 0; i < static_cast<int>(word.size()); ++i) {
      const Coords cell = place.cell(i);
      char32_t& letter = field_.at(cell.row, cell.col);
      // Only newly filled cells become candidates, for words at right angles to this one. A shared
      // letter already has words in both directions.
      if (letter == EMPTY) candidates_.push_back({cell, !place.hor});
      letter = word[i];
      first_ = {std::min(first_.row, cell.row), std::min(first_.col, cell.col)};
      last_ = {std::max(last_.row, cell.row), std::max(last_.col, cell.col)};
    }
  }

  Cells field_;
  std::vector<Candidate> candidates_;
  // Both corners start at the opposite ends, so that the first letter written sets them.
  Coords first_ = {DIM, DIM};  ///< top left of the letters
  Coords last_ = {0, 0};       ///< bottom right of them
};

std::vector<Cells> layoutsOfOneWord(const Letters& word) {
  const int length = static_cast<int>(word.size());
  Cells across(1, length);
  Cells down(length, 1);
  for (int i = 0; i < length; ++i) across.at(0, i) = down.at(i, 0) = word[i];
  return {across, down};
}

std::vector<Cells> attemptsAt(const std::vector<Letters>& words, bool patiently) {
  std::vector<Cells> found;
  const int attempts = patiently ? PATIENT_ATTEMPTS : MAX_ATTEMPTS;
  for (int i = 0; i < attempts; ++i) {
    Attempt attempt;
    if (attempt.placeAll(words, patiently)) found.push_back(attempt.trimmed());
  }
  return found;
}

std::vector<Cells> layoutsOf(const std::vector<Letters>& words, Search search) {
  std::vector<Cells> found = attemptsAt(words, false);
  // Finds are counted before duplicates are struck out. The patient attempts add to the quick ones
  // and don't replace them.
  if (search == Search::Patient && found.size() < MAX_LAYOUTS_RETURNED) {
    for (Cells& field : attemptsAt(words, true)) found.push_back(std::move(field));
  }
  // Compactness is half the perimeter: 5 x 7 comes before 4 x 9, with 12 against 13. Equal ones
  // stay in the order in which they were found.
  std::stable_sort(found.begin(), found.end(), [](const Cells& one, const Cells& other) {
    return one.rows() + one.cols() < other.rows() + other.cols();
  });

  std::vector<Cells> different;
  for (Cells& field : found) {
    if (different.size() == MAX_LAYOUTS_RETURNED) break;
    if (!engine::contains(different, field)) different.push_back(std::move(field));
  }
  return different;
}

CrosswordGenerator::Field toTexts(const Cells& field) {
  CrosswordGenerator::Field texts(field.rows(), field.cols());
  for (int row = 0; row < field.rows(); ++row) {
    for (int col = 0; col < field.cols(); ++col) {
      texts.at(row, col) = engine::toUtf8(field.at(row, col));
    }
  }
  return texts;
}

}  // namespace

std::vector<CrosswordGenerator::Field> CrosswordGenerator::getLayoutsFromWordList(
    const std::vector<std::string>& wordList, Search search) {
  std::vector<Letters> words;
  for (const std::string& word : wordList) {
    words.push_back(engine::toCharacters(word));
    // The length counts characters, not bytes. One word that is empty or too long for the field
    // leaves the whole list without layouts.
    if (words.back().empty() || words.back().size() > DIM) return {};
  }
  if (words.empty()) return {};

  std::vector<Field> layouts;
  for (const Cells& field :
       words.size() == 1 ? layoutsOfOneWord(words[0]) : layoutsOf(words, search)) {
    layouts.push_back(toTexts(field));
  }
  return layouts;
}

Layout CrosswordGenerator::toLayout(const Field& field) {
  Layout::Letters letters = field;
  for (int row = 0; row < letters.rows(); ++row) {
    for (int col = 0; col < letters.cols(); ++col) {
      // A layout knows an empty cell by its empty text; a space left here would be read as a
      // letter and join words.
      if (letters.at(row, col) == BLANK) letters.at(row, col).clear();
    }
  }
  return Layout(std::move(letters));
}

}  // namespace tarso
