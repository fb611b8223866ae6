#include "tools/packs/PuzzleMaker.h"

#include <algorithm>

#include "algorithms/SolidSlicer.h"
#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/GameConfig.h"
#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/Regions.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "game/GameTypes.h"
#include "game/builders/UprightLayoutGenerator.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "tools/packs/Crosswords.h"
#include "tools/packs/JigsawModes.h"
#include "utils/MysteryClueUtils.h"

namespace packs {
namespace {

using namespace tarso;
using engine::Json;

constexpr std::size_t LONGEST_CLUE = 24;
constexpr std::size_t LONGEST_CAPTION = 40;
constexpr std::size_t LONGEST_RESULTS = 50;

constexpr char JIGSAW_LETTER[] = "R";
constexpr int LARGEST_BOARD = 56;

constexpr int LAYOUTS_TO_TRY = 20;
constexpr int WIDEST_GAP_READ_ACROSS = 2;  ///< in cells

/// FNV-1a: the same on every machine.
std::uint64_t seedOf(const std::string& text) {
  std::uint64_t hash = 14695981039346656037u;
  for (const char letter : text)
    hash = (hash ^ static_cast<unsigned char>(letter)) * 1099511628211u;
  return hash;
}

void checkLength(const PuzzleText& text, const std::string& what, const std::string& line,
                 std::size_t longest) {
  if (engine::characterCount(line) <= longest) return;
  throw Refusal(text.line,
                "The " + what + " is longer than " + std::to_string(longest) + " characters");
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

/// Letters that stand near one another are read as one word: "DIV ER".
std::string readAcrossGaps(const std::string& line) {
  std::string read;
  int gap = 0;
  for (const char letter : line) {
    gap = letter == ' ' ? gap + 1 : 0;
    if (gap == 0 || gap > WIDEST_GAP_READ_ACROSS) read += letter;
  }
  return read;
}

/// Whether the pieces fell so that a row or column gives an answer away.
bool showsAnAnswer(const TileGroups& groups, int side, const std::vector<std::string>& answers) {
  std::vector<std::string> lines(2 * side, std::string(side, ' '));
  for (const auto& group : groups) {
    for (const auto& tile : group->tileModels()) {
      const Coords cell = tile->getStageRelativeCoords();
      lines[cell.row][cell.col] = lines[side + cell.col][cell.row] = tile->letter()[0];
    }
  }
  return std::any_of(lines.begin(), lines.end(), [&](const std::string& line) {
    const std::string read = readAcrossGaps(line);
    return std::any_of(answers.begin(), answers.end(),
                       [&](const auto& answer) { return read.find(answer) != std::string::npos; });
  });
}

/// Scatters the puzzle's groups over the board on which it will be played.
void scatter(const PuzzleText& text, GameModel& model, PuzzleData_Classic& puzzle,
             bool isJumbo = false) {
  model.initialiseTileGroups(puzzle.tileGroups);
  const bool isJigsaw = puzzle.gameType == GameTypes::JIGSAW;
  puzzle.isLarge = !isJigsaw && model.answerIsLarge();
  const int side = GameConfig::instance().getPlayAreaSize(
      PlayAreaNeeds{.isJigsaw = isJigsaw, .packUsesLargeBgs = isJumbo, .isLarge = puzzle.isLarge});
  UprightLayoutGenerator layout(model.tileGroups(), side, side);
  for (int i = 0; i < LAYOUTS_TO_TRY; ++i) {
    if (!layout.applyRandomStartingLayout()) {
      throw Refusal(text.line, "The pieces don't find room on the board");
    }
    if (!showsAnAnswer(model.tileGroups(), side, puzzle.answers)) break;
  }
  std::vector<Coords> starts;
  for (const auto& group : model.tileGroups()) starts.push_back(*group->startingCoords());
  setStarts(puzzle.tileGroups, starts);
}

/// A puzzle of the word editions.
class WordEditionPuzzle {
 public:
  WordEditionPuzzle(const std::string& packId, const PuzzleText& text)
      : isJumbo_(PackIds::instance().packUsesLargeBgs(packId)), text_(text) {}

  std::shared_ptr<PuzzleData> make() {
    checkLength(text_, "clue", text_.clue, LONGEST_CLUE);
    puzzle_->clue = text_.mystery.empty() ? text_.clue : hideLetters();
    puzzle_->clueTextureName = text_.cluePicture;
    std::visit([this](const auto& content) { fill(content); }, text_.content);
    return puzzle_;
  }

 private:
  std::string hideLetters() const {
    const auto& styles = MysteryClueUtils::STYLES;
    const std::string clue = MysteryClueUtils::getEncodedFromActual(text_.clue, text_.mystery);
    if (std::find(styles.begin(), styles.end(), text_.mystery) == styles.end() ||
        !MysteryClueUtils::isMysteryClue(clue)) {
      throw Refusal(text_.line, "\"" + text_.mystery + "\" hides no letters of the clue");
    }
    return clue;
  }

  void fill(const Answers& answers) {
    puzzle_->answers = answers.words;
    puzzle_->tileGroups = tileGroupsOf(cutCrossword(text_, answers.words, isJumbo_));
    scatter(text_, *engine::make<GameModelWord>(LARGEST_BOARD, LARGEST_BOARD), *puzzle_, isJumbo_);
  }

  void fill(const HandCut& cut) {
    const Slicing slicing = readPieces(text_, cut);
    puzzle_->answers = wordsOf(Layout::slicingToLayout(slicing));
    puzzle_->tileGroups = tileGroupsOf(slicing);
    setStarts(puzzle_->tileGroups, cut.starts);
  }

  void fill(const Jigsaw& jigsaw) {
    checkSize(text_, jigsaw, jigsaw.size);
    puzzle_->gameType = GameTypes::JIGSAW;
    puzzle_->jigsawTextureName = jigsaw.picture;
    puzzle_->puzzleRows = puzzle_->puzzleCols = jigsaw.size;
    puzzle_->tileGroups = tileGroupsOf(SolidSlicer::getTemplateSlicing(jigsaw.size));
    for (Json& group : puzzle_->tileGroups) {
      for (Json& tile : group["tiles"]) tile["char"] = JIGSAW_LETTER;
    }
    scatter(text_, *engine::make<GameModelJigsaw>(LARGEST_BOARD, LARGEST_BOARD), *puzzle_);
  }

  const bool isJumbo_;
  const PuzzleText& text_;
  const std::shared_ptr<PuzzleData_Classic> puzzle_ = std::make_shared<PuzzleData_Classic>();
};

void checkRegion(const PuzzleText& text, const std::string& region) {
  if (Regions::getPoint(region) == Regions::getPoint({})) {
    throw Refusal(text.line, "\"" + region + "\" is no region of the world");
  }
}

/// Without pieces: the game cuts it when it is opened, to the size of the mode.
std::shared_ptr<PuzzleData> makeJigsawEditionPuzzle(const std::string& packId,
                                                    const PuzzleText& text) {
  const auto* jigsaw = std::get_if<Jigsaw>(&text.content);
  if (!jigsaw) throw Refusal(text.line, "The jigsaw edition has no word puzzles");
  checkLength(text, "caption", text.clue, LONGEST_CAPTION);
  checkRegion(text, jigsaw->region);
  const auto puzzle = std::make_shared<PuzzleData_MQ>();
  puzzle->caption1 = {{"en", text.clue}};
  puzzle->jigsawTextureName = jigsaw->picture;
  puzzle->regionCode = engine::toLower(jigsaw->region);
  puzzle->gameModes = makeGameModes(packId, text, *jigsaw);
  return puzzle;
}

}  // namespace

std::shared_ptr<PuzzleData> makePuzzle(const std::string& packId, int index,
                                       const PuzzleText& text) {
  engine::Time::instance().set(0);
  engine::Random::instance().seed(seedOf(packId + "/" + std::to_string(index)));
  const auto puzzle = AppConfig::APP_TYPE == CommonConfig::MQ
                          ? makeJigsawEditionPuzzle(packId, text)
                          : WordEditionPuzzle(packId, text).make();
  checkLength(text, "results text", text.results, LONGEST_RESULTS);
  puzzle->resultsText = text.results;
  puzzle->index = index;
  return puzzle;
}

}  // namespace packs
