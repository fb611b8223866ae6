/*
 * Adds the clue, the answers and the grid of the word editions to the shared reading and writing.
 * read() and write() run the base version first and then cast the record, so they accept only a
 * PuzzleData_Classic. serialiseForPocko() is a separate way out: it shifts the record's tile
 * groups to the origin and then builds a reduced object from them.
 */
#include "models/puzzles/PuzzleDataParser_Classic.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/GameTypes.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "utils/StringUtils.h"

namespace tarso {

using engine::Json;
using engine::member;
using engine::toWhole;

namespace {

/// The top row or left column of a group's tiles, counted from its anchor.
int smallestLocal(const Json& group, std::string_view axis) {
  // A start value for the minimum. A group without tiles returns it unchanged and so does not
  // decide the shift next to groups at ordinary places.
  int smallest = 999;
  for (const Json& tile : member(group, "tiles")) {
    smallest = std::min(smallest, toWhole(member(tile, axis)));
  }
  return smallest;
}

// Works on one axis at a time. With a start of 4, an answer of 2 and a smallest local place of 1,
// the shift is 2 + 1 = 3. Start and answer become 1 and -1, and the first tile of the answer lies
// at -1 + 1 = 0. An anchor may thus be negative.
void moveToOrigin(std::vector<Json>& groups, const char* starting, const char* answer,
                  std::string_view local) {
  int smallest = 999;
  for (const Json& group : groups) {
    const int anchor = std::min(toWhole(member(group, starting)), toWhole(member(group, answer)));
    smallest = std::min(smallest, anchor + smallestLocal(group, local));
  }
  for (Json& group : groups) {
    // Assigning by key would throw for a text or an array, and turn a null into an object.
    if (!group.is_object()) continue;
    // Both places of each group move by the same amount, which keeps the distances between groups
    // and from start to answer.
    group[starting] = toWhole(member(group, starting)) - smallest;
    group[answer] = toWhole(member(group, answer)) - smallest;
  }
}

}  // namespace

std::string PuzzleDataParser_Classic::getGameModeCode(std::string_view, int) const { return {}; }

void PuzzleDataParser_Classic::read(const Json& object, PuzzleData& data) const {
  PuzzleDataParser::read(object, data);
  auto& puzzle = static_cast<PuzzleData_Classic&>(data);
  if (object.contains("difficulty")) puzzle.difficulty = engine::toNumber(object["difficulty"]);
  readText(object, "clue", puzzle.clue);
  readLowerText(object, "clueTextureName", puzzle.clueTextureName);

  readText(member(object, "creator"), "creatorFrom", puzzle.creatorFrom);
  puzzle.creatorFrom = StringUtils::trim(puzzle.creatorFrom);
  // Trimmed first, so that a full stop before trailing blanks is found. Just one is removed:
  // "Leeds. " becomes "Leeds", but "Leeds.." becomes "Leeds.".
  if (puzzle.creatorFrom.ends_with('.')) puzzle.creatorFrom.pop_back();

  // Has to follow the base version, which sets the flag from "isLarge" and would overwrite this.
  if (!member(object, "bgTextureName").is_null()) puzzle.isLarge = true;

  const Json& model = member(object, "gameModel");
  puzzle.answers = textList(model, "answers");
  // The columns decide for both numbers: when they are absent or 0, the rows are ignored and the
  // record keeps its defaults.
  if (const int columns = toWhole(member(model, "puzzleCols")); columns != 0) {
    puzzle.puzzleCols = columns;
    puzzle.puzzleRows = toWhole(member(model, "puzzleRows"));
  }
}

void PuzzleDataParser_Classic::write(const PuzzleData& data, Json& object) const {
  PuzzleDataParser::write(data, object);
  const auto& puzzle = static_cast<const PuzzleData_Classic&>(data);
  writeText(object, "clue", puzzle.clue);
  if (puzzle.gameType != GameTypes::WORD) object["gameType"] = puzzle.gameType;
  writeText(object, "clueTextureName", engine::toLower(puzzle.clueTextureName));

  // Written even when nothing goes into it. The reference points into `object`, so the lines below
  // fill the stored model.
  Json& model = object["gameModel"] = Json::object();
  if (!puzzle.answers.empty()) model["answers"] = puzzle.answers;
  // Rows of -1 mean that there is no grid, and then neither number is written.
  if (puzzle.puzzleRows != -1) {
    model["puzzleRows"] = puzzle.puzzleRows;
    model["puzzleCols"] = puzzle.puzzleCols;
  }
}

Json PuzzleDataParser_Classic::getSerialisedCreator(const PuzzleData& puzzle) const {
  Json creator = PuzzleDataParser::getSerialisedCreator(puzzle);
  // Without a named creator there is no object to extend, so creatorFrom is left out too.
  if (!creator.is_null()) {
    writeText(creator, "creatorFrom", static_cast<const PuzzleData_Classic&>(puzzle).creatorFrom);
  }
  return creator;
}

Json PuzzleDataParser_Classic::serialiseForPocko(PuzzleData& data,
                                                 const std::vector<std::string>& tags) const {
  auto& puzzle = static_cast<PuzzleData_Classic&>(data);
  // Both shifts come before the loop that reads the answers' places. Starting places are not part
  // of the result but count for the shift, so the answers in it need not begin at 0.
  moveToOrigin(puzzle.tileGroups, "startingRow", "answerRow", "localRow");
  moveToOrigin(puzzle.tileGroups, "startingCol", "answerCol", "localCol");

  // The phrase is present even when empty, while caption and tags appear only when there are some.
  Json result = {{"phrase", puzzle.clue}};
  writeText(result, "caption", puzzle.resultsText);
  if (!tags.empty()) result["tags"] = tags;
  Json& groups = result["tileGroups"] = Json::array();
  for (const Json& group : puzzle.tileGroups) {
    Json tiles = Json::array();
    for (const Json& tile : member(group, "tiles")) {
      tiles.push_back({{"value", member(tile, "char")},
                       {"localCoords",
                        {{"row", member(tile, "localRow")}, {"col", member(tile, "localCol")}}}});
    }
    groups.push_back({{"answerCoords",
                       {{"row", member(group, "answerRow")}, {"col", member(group, "answerCol")}}},
                      {"tiles", std::move(tiles)}});
  }
  return result;
}

}  // namespace tarso
