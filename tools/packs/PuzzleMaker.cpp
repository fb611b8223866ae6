#include "tools/packs/PuzzleMaker.h"

#include <algorithm>
#include <optional>

#include "algorithms/CrosswordGenerator.h"
#include "algorithms/HerringDetector.h"
#include "algorithms/SolidSlicer.h"
#include "algorithms/WordSlicer.h"
#include "appconfig/GameConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "game/GameTypes.h"
#include "game/JigsawSizes.h"
#include "game/builders/UprightLayoutGenerator.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"

namespace packs {
namespace {

using namespace tarso;
using engine::Json;

constexpr std::size_t FEWEST_ANSWERS = 4;
constexpr std::size_t MOST_ANSWERS = 8;
constexpr std::size_t SHORTEST_ANSWER = 3;
constexpr std::size_t LONGEST_ANSWER = 12;
constexpr std::size_t LONGEST_CLUE = 24;

/// 1500 candidates, since each reading of the clock counts as 10 of these.
constexpr int SEARCH_OF_A_LAYOUT = 15000;
constexpr int CUTS_TO_CHOOSE_FROM = 20;

constexpr char JIGSAW_LETTER[] = "R";
constexpr int LARGEST_BOARD = 56;

/// FNV-1a: the same on every machine.
std::uint64_t seedOf(const std::string& text) {
  std::uint64_t hash = 14695981039346656037u;
  for (const char letter : text)
    hash = (hash ^ static_cast<unsigned char>(letter)) * 1099511628211u;
  return hash;
}

std::vector<std::string> sorted(std::vector<std::string> texts) {
  std::sort(texts.begin(), texts.end());
  return texts;
}

std::vector<std::string> wordsOf(const Layout& layout) {
  std::vector<std::string> words;
  for (const auto& word : layout.getWords()) words.push_back(word->getText());
  return words;
}

void checkWords(const PuzzleText& text, const std::vector<std::string>& words) {
  if (words.size() < FEWEST_ANSWERS || words.size() > MOST_ANSWERS) {
    throw Refusal(text.line, "A puzzle has 4 to 8 answers");
  }
  for (const std::string& word : words) {
    const bool hasTile = std::all_of(word.begin(), word.end(),
                                     [](char letter) { return letter >= 'A' && letter <= 'Z'; });
    if (!hasTile || word.size() < SHORTEST_ANSWER || word.size() > LONGEST_ANSWER) {
      throw Refusal(text.line, "\"" + word + "\" is not of 3 to 12 letters from A to Z");
    }
  }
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

std::ptrdiff_t countSingleLetters(const Slicing& slicing) {
  return std::count_if(slicing.getPieces().begin(), slicing.getPieces().end(),
                       [](const auto& piece) { return piece->getTiles().size() == 1; });
}

/// Of many cuts without any false solution the one with the fewest single letters.
std::optional<Slicing> cutWithoutFalseSolutions(const Layout& layout) {
  std::optional<Slicing> best;
  for (int i = 0; i < CUTS_TO_CHOOSE_FROM; ++i) {
    Slicing cut = WordSlicer(layout).getHerringFreeSlicing(false, false, SEARCH_OF_A_LAYOUT, 0);
    if (!HerringDetector::getAllHerrings(Puzzle(cut, true), false).empty()) break;
    if (!best || countSingleLetters(cut) < countSingleLetters(*best)) best = std::move(cut);
  }
  return best;
}

Slicing cutCrossword(const PuzzleText& text, const std::vector<std::string>& words) {
  const auto fields = CrosswordGenerator::getLayoutsFromWordList(words);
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

/// The pieces of a drawing, by their numbers.
Slicing readPieces(const PuzzleText& text, const HandCut& cut) {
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

/// The piece's tiles, the leading one first: the leftmost of the top row.
TileData::List tilesOf(const Piece& piece) {
  TileData::List tiles = piece.getTiles();
  std::sort(tiles.begin(), tiles.end(), [](const auto& one, const auto& other) {
    return Piece::compareRowFirst(*one, *other) < 0;
  });
  return tiles;
}

std::vector<Json> tileGroupsOf(const Slicing& slicing) {
  std::vector<Json> groups;
  for (const auto& piece : slicing.getPieces()) {
    const TileData::List tiles = tilesOf(*piece);
    const TileData& leader = *tiles.front();
    Json cells = Json::array();
    for (const auto& tile : tiles) {
      cells.push_back({{"char", tile->getLetter()},
                       {"localRow", tile->getRow() - leader.getRow()},
                       {"localCol", tile->getCol() - leader.getCol()}});
    }
    groups.push_back({{"answerRow", leader.getRow()},
                      {"answerCol", leader.getCol()},
                      {"tiles", std::move(cells)}});
  }
  return groups;
}

void setStarts(std::vector<Json>& groups, const std::vector<Coords>& starts) {
  for (std::size_t i = 0; i < groups.size(); ++i) {
    groups[i]["startingRow"] = starts[i].row;
    groups[i]["startingCol"] = starts[i].col;
    groups[i]["row"] = starts[i].row;
    groups[i]["col"] = starts[i].col;
  }
}

/// Scatters the puzzle's groups over the board on which it will be played.
void scatter(const PuzzleText& text, GameModel& model, PuzzleData& puzzle) {
  model.initialiseTileGroups(puzzle.tileGroups);
  const bool isJigsaw = puzzle.gameType == GameTypes::JIGSAW;
  puzzle.isLarge = !isJigsaw && model.answerIsLarge();
  const int side = GameConfig::instance().getPlayAreaSize(
      PlayAreaNeeds{.isJigsaw = isJigsaw, .isLarge = puzzle.isLarge});
  StartingLayoutGenerator anywhere(model.tileGroups(), side, side);
  UprightLayoutGenerator upright(model.tileGroups(), side, side);
  if (!(isJigsaw ? anywhere : upright).applyRandomStartingLayout()) {
    throw Refusal(text.line, "The pieces don't find room on the board");
  }
  std::vector<Coords> starts;
  for (const auto& group : model.tileGroups()) starts.push_back(*group->startingCoords());
  setStarts(puzzle.tileGroups, starts);
}

void fill(PuzzleData_Classic& puzzle, const PuzzleText& text, const Answers& answers) {
  checkWords(text, answers.words);
  puzzle.answers = answers.words;
  puzzle.tileGroups = tileGroupsOf(cutCrossword(text, answers.words));
  scatter(text, *engine::make<GameModelWord>(LARGEST_BOARD, LARGEST_BOARD), puzzle);
}

void fill(PuzzleData_Classic& puzzle, const PuzzleText& text, const HandCut& cut) {
  const Slicing slicing = readPieces(text, cut);
  checkFalseSolutions(text, slicing);
  puzzle.answers = wordsOf(Layout::slicingToLayout(slicing));
  puzzle.tileGroups = tileGroupsOf(slicing);
  setStarts(puzzle.tileGroups, cut.starts);
}

void fill(PuzzleData_Classic& puzzle, const PuzzleText& text, const Jigsaw& jigsaw) {
  if (!hasJigsawTemplates(jigsaw.size)) {
    throw Refusal(text.line, "No jigsaw has " + std::to_string(jigsaw.size) + " tiles a side");
  }
  puzzle.gameType = GameTypes::JIGSAW;
  puzzle.jigsawTextureName = jigsaw.picture;
  puzzle.puzzleRows = puzzle.puzzleCols = jigsaw.size;
  puzzle.tileGroups = tileGroupsOf(SolidSlicer::getTemplateSlicing(jigsaw.size));
  for (Json& group : puzzle.tileGroups) {
    for (Json& tile : group["tiles"]) tile["char"] = JIGSAW_LETTER;
  }
  scatter(text, *engine::make<GameModelJigsaw>(LARGEST_BOARD, LARGEST_BOARD), puzzle);
}

}  // namespace

std::shared_ptr<PuzzleData_Classic> makePuzzle(const std::string& packId, int index,
                                               const PuzzleText& text) {
  if (engine::characterCount(text.clue) > LONGEST_CLUE) {
    throw Refusal(text.line, "The clue is longer than 24 characters");
  }
  engine::Time::instance().set(0);
  engine::Random::instance().seed(seedOf(packId + "/" + std::to_string(index)));
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->index = index;
  puzzle->clue = text.clue;
  std::visit([&](const auto& content) { fill(*puzzle, text, content); }, text.content);
  return puzzle;
}

}  // namespace packs
