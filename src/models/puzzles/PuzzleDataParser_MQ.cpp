/*
 * Adds game modes, a region code and two captions to the shared reading and writing. The modes
 * come from the object's own list, else from what follows the share code, else from a fixed
 * default. The base version runs first in read(), because the modes may depend on the code that it
 * reads.
 */
#include "models/puzzles/PuzzleDataParser_MQ.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/JigsawSizes.h"
#include "gamemodes/GameModeTypes.h"
#include "models/puzzles/PuzzleData_MQ.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr std::size_t CODE_LENGTH = 7;

/// Older puzzles call the patience mode "jumbo".
void renameJumbo(Json& mode) {
  const Json& type = member(mode, "type");
  if (!type.is_string()) return;
  std::string text = type.get<std::string>();
  // The word may be part of a longer type, such as one joined with "-". The first occurrence is
  // replaced, and 5 is its length.
  if (const auto found = text.find("jumbo"); found != std::string::npos) {
    mode["type"] = text.replace(found, 5, GameModeTypes::PATIENCE);
  }
}

bool isDigit(char character) { return character >= '0' && character <= '9'; }

}  // namespace

std::vector<Json> PuzzleDataParser_MQ::generateGameModesFromPuzzleCode(std::string_view fullCode) {
  if (fullCode.size() <= CODE_LENGTH) return {};
  const std::string_view suffix = fullCode.substr(CODE_LENGTH);
  // "ABCDEFGR8" leaves "R8": one letter and size 8. "ABCDEFGRX10" leaves "RX10": the types of R
  // and X are joined with "-", and the size is 10.
  const std::size_t letters = suffix.size() > 1 && !isDigit(suffix[1]) ? 2 : 1;

  std::string type = GameModeTypes::getTypeFromEncoded(suffix.substr(0, 1));
  if (letters == 2) type += "-" + GameModeTypes::getTypeFromEncoded(suffix.substr(1, 1));
  Json mode = {{"type", type}};
  // Patience has no size, even as one half of a joined type.
  if (type.find(GameModeTypes::PATIENCE) == std::string::npos) {
    const int size = engine::toWhole(std::string(suffix.substr(letters)));
    // A size that has no templates falls back to the default instead of failing.
    mode["size"] = hasJigsawTemplates(size) ? size : GameModeTypes::DEFAULT_SIZE;
  }
  return {mode};
}

void PuzzleDataParser_MQ::read(const Json& object, PuzzleData& data) const {
  PuzzleDataParser::read(object, data);
  auto& puzzle = static_cast<PuzzleData_MQ&>(data);
  readLowerText(object, "region_code", puzzle.regionCode);

  // Keeps the full code before `code` is cut below, since the mode's letters are at its end.
  puzzle.codeWithMode = puzzle.code;
  if (member(object, "gameModes").is_array()) {
    puzzle.gameModes = list(object, "gameModes");
    for (Json& mode : puzzle.gameModes) renameJumbo(mode);
  } else if (member(object, "code").is_null()) {
    // With neither a list nor a code, the puzzle gets three equal modes.
    const Json standard = {{"type", GameModeTypes::STANDARD},
                           {"size", GameModeTypes::DEFAULT_SIZE}};
    puzzle.gameModes.assign(3, standard);
  } else {
    // Stays empty for a code of 7 characters or fewer, which names no mode.
    puzzle.gameModes = generateGameModesFromPuzzleCode(puzzle.codeWithMode);
  }
  puzzle.code = puzzle.codeWithMode.substr(0, CODE_LENGTH);

  // Read after the base version's "imagesUrl", so this spelling wins when both are given.
  readText(object, "images_url", puzzle.imagesUrl);
  // Kept as JSON without conversion. An absent caption is null, which write() leaves out.
  puzzle.caption1 = member(object, "caption1");
  puzzle.caption2 = member(object, "caption2");
}

void PuzzleDataParser_MQ::write(const PuzzleData& data, Json& object) const {
  PuzzleDataParser::write(data, object);
  const auto& puzzle = static_cast<const PuzzleData_MQ&>(data);
  writeText(object, "region_code", puzzle.regionCode);
  // The base version does not write this field, so it is stored under this spelling only.
  writeText(object, "images_url", puzzle.imagesUrl);
  if (!puzzle.caption1.is_null()) object["caption1"] = puzzle.caption1;
  if (!puzzle.caption2.is_null()) object["caption2"] = puzzle.caption2;
  if (!puzzle.gameModes.empty()) object["gameModes"] = puzzle.gameModes;
}

}  // namespace tarso
