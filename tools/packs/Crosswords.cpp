#include "tools/packs/Crosswords.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

#include "algorithms/CrosswordGenerator.h"
#include "algorithms/HerringDetector.h"
#include "algorithms/WordSlicer.h"

namespace packs {
namespace {

using namespace tarso;

constexpr std::size_t SHORTEST_ANSWER = 3;
constexpr std::size_t LONGEST_ANSWER = 12;

/// 1500 candidates, since each reading of the clock counts as 10 of these.
constexpr int SEARCH_OF_A_LAYOUT = 15000;
constexpr int CUTS_TO_CHOOSE_FROM = 20;
constexpr int TRIES_TO_CROSS = 50;

/// Harmless within a longer word, as in GLASSES or JAPAN, but not alone on a piece.
constexpr std::array RUDE_ALONE = {"ANAL", "ANUS", "ARSE", "ASS",  "COCK", "COON", "CRAP",
                                   "CUM",  "FAG",  "JAP",  "NIG",  "PAKI", "RAPE", "SEX",
                                   "SPIC", "TARD", "TIT",  "TITS", "TURD", "TWAT"};

std::vector<std::string> sorted(std::vector<std::string> texts) {
  std::sort(texts.begin(), texts.end());
  return texts;
}

void checkWords(const PuzzleText& text, const std::vector<std::string>& words, bool isJumbo) {
  const std::size_t fewest = isJumbo ? 10 : 4, most = isJumbo ? 12 : 8;
  if (words.size() < fewest || words.size() > most) {
    throw Refusal(text.line, (isJumbo ? "A jumbo puzzle has " : "A puzzle has ") +
                                 std::to_string(fewest) + " to " + std::to_string(most) +
                                 " answers");
  }
  for (const std::string& word : words) {
    const bool hasTile = std::all_of(word.begin(), word.end(),
                                     [](char letter) { return letter >= 'A' && letter <= 'Z'; });
    if (!hasTile || word.size() < SHORTEST_ANSWER || word.size() > LONGEST_ANSWER) {
      throw Refusal(text.line, "\"" + word + "\" is not of 3 to 12 letters from A to Z");
    }
  }
}

/// Many or short words find their places by good luck only.
std::vector<CrosswordGenerator::Field> crossWords(const std::vector<std::string>& words) {
  std::vector<CrosswordGenerator::Field> fields;
  for (int i = 0; i < TRIES_TO_CROSS && fields.empty(); ++i) {
    fields = CrosswordGenerator::getLayoutsFromWordList(words);
  }
  return fields;
}

/// Over its diagonal where it is wider than high, since phones are held upright.
CrosswordGenerator::Field stoodUpright(const CrosswordGenerator::Field& field) {
  if (field.cols() <= field.rows()) return field;
  CrosswordGenerator::Field turned(field.cols(), field.rows());
  for (int row = 0; row < field.rows(); ++row) {
    for (int col = 0; col < field.cols(); ++col) turned.at(col, row) = field.at(row, col);
  }
  return turned;
}

bool isRude(const Piece::Ptr& piece) {
  const auto words = wordsOf(Layout::pieceToLayout(*piece));
  return std::find_first_of(words.begin(), words.end(), RUDE_ALONE.begin(), RUDE_ALONE.end()) !=
         words.end();
}

bool isSingleLetter(const Piece::Ptr& piece) { return piece->size() == 1; }

/// How many pieces are rude, and how many single letters: the fewer, the better.
std::pair<std::ptrdiff_t, std::ptrdiff_t> flawsOf(const Slicing& slicing) {
  const Piece::List& pieces = slicing.getPieces();
  return {std::count_if(pieces.begin(), pieces.end(), isRude),
          std::count_if(pieces.begin(), pieces.end(), isSingleLetter)};
}

/// Of many cuts without any false solution the one with the fewest flaws.
std::optional<Slicing> cutWithoutFalseSolutions(const Layout& layout) {
  std::optional<Slicing> best;
  for (int i = 0; i < CUTS_TO_CHOOSE_FROM; ++i) {
    Slicing cut = WordSlicer(layout).getHerringFreeSlicing(false, false, SEARCH_OF_A_LAYOUT, 0);
    if (!HerringDetector::getAllHerrings(Puzzle(cut, true), false).empty()) break;
    if (!best || flawsOf(cut) < flawsOf(*best)) best = std::move(cut);
  }
  return best;
}

/// The pieces of a drawing, by their numbers.
Slicing drawnPieces(const PuzzleText& text, const HandCut& cut) {
  std::vector<TileData::List> pieces(cut.starts.size());
  if (cut.letters.empty() || cut.letters.size() != cut.groups.size()) {
    throw Refusal(text.line, "Letters and groups are not drawn in equally many rows");
  }
  for (std::size_t row = 0; row < cut.letters.size(); ++row) {
    if (cut.letters[row].size() != cut.letters[0].size() ||
        cut.letters[row].size() != cut.groups[row].size()) {
      throw Refusal(text.line, "Row " + std::to_string(row + 1) + " has another length");
    }
    for (std::size_t col = 0; col < cut.letters[row].size(); ++col) {
      const char letter = cut.letters[row][col];
      const char group = cut.groups[row][col];
      if (letter == '.' && group == '.') continue;
      const std::size_t piece = static_cast<std::size_t>(group - '0');
      if (letter < 'A' || letter > 'Z' || piece >= pieces.size()) {
        throw Refusal(text.line, "A letter has no group with a start, or a group no letter");
      }
      pieces[piece].push_back(std::make_shared<TileData>(
          std::string(1, letter), static_cast<int>(row), static_cast<int>(col)));
    }
  }
  Piece::List made;
  for (const auto& tiles : pieces) {
    if (tiles.empty()) throw Refusal(text.line, "A group has no letters");
    made.push_back(std::make_shared<Piece>(tiles));
  }
  return Slicing(std::move(made));
}

void checkFalseSolutions(const PuzzleText& text, const Slicing& slicing) {
  const auto herrings = HerringDetector::getAllHerrings(Puzzle(slicing, true), false);
  if (herrings.empty()) return;
  throw Refusal(text.line, "Wrong pieces spell " + herrings[0].getAffectedWord()->getText() + ": " +
                               herrings[0].getSummaryString());
}

}  // namespace

std::vector<std::string> wordsOf(const Layout& layout) {
  std::vector<std::string> words;
  for (const auto& word : layout.getWords()) words.push_back(word->getText());
  return words;
}

Slicing cutCrossword(const PuzzleText& text, const std::vector<std::string>& words, bool isJumbo) {
  checkWords(text, words, isJumbo);
  const auto fields = crossWords(words);
  if (fields.empty()) throw Refusal(text.line, "The answers don't cross");
  bool spellsTheAnswers = false;
  for (const auto& field : fields) {
    const Layout layout = CrosswordGenerator::toLayout(stoodUpright(field));
    if (sorted(wordsOf(layout)) != sorted(words)) continue;
    spellsTheAnswers = true;
    if (const auto slicing = cutWithoutFalseSolutions(layout)) return *slicing;
  }
  throw Refusal(text.line, spellsTheAnswers
                               ? "However it is cut, an answer can be spelled with wrong pieces"
                               : "The crossword doesn't spell exactly the answers");
}

Slicing readPieces(const PuzzleText& text, const HandCut& cut) {
  Slicing slicing = drawnPieces(text, cut);
  checkFalseSolutions(text, slicing);
  return slicing;
}

}  // namespace packs
