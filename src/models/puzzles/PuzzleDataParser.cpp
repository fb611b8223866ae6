/*
 * Converts puzzles between JSON objects and records, handling here the fields that the editions
 * share. parse() creates a record and serialise() an empty object, and each hands it to the
 * virtual read() or write(), which the editions' parsers extend by calling the base version first.
 * The static helpers settle what absent, null and empty values mean. No state is kept between
 * calls.
 */
#include "models/puzzles/PuzzleDataParser.h"

#include "appconfig/Edition.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "gamemodes/GameModeTypes.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser_Classic.h"
#include "models/puzzles/PuzzleDataParser_MQ.h"
#include "utils/StringUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

PuzzleDataParser& PuzzleDataParser::instance() {
  return engine::service<PuzzleDataParser>(
      &constructByEdition<PuzzleDataParser, PuzzleDataParser_Classic, PuzzleDataParser_Classic,
                          PuzzleDataParser_MQ>);
}

std::shared_ptr<PuzzleData> PuzzleDataParser::parse(const Json& object) const {
  if (object.is_null()) return nullptr;
  // The record's kind has to match this parser's edition, since the derived read() casts it
  // without a check.
  auto puzzle = PuzzleData::instantiate();
  read(object, *puzzle);
  return puzzle;
}

Json PuzzleDataParser::serialise(const PuzzleData& puzzle) const {
  Json object = Json::object();
  write(puzzle, object);
  return object;
}

Json PuzzleDataParser::serialisePuzzles(
    const std::vector<std::shared_ptr<PuzzleData>>& puzzles) const {
  Json list = Json::array();
  // The list must not hold null pointers, as each one is dereferenced.
  for (const auto& puzzle : puzzles) list.push_back(serialise(*puzzle));
  return list;
}

std::string PuzzleDataParser::getGameModeCode(std::string_view type, int size) const {
  if (type.empty()) return {};
  if (type == GameModeTypes::STANDARD && size == GameModeTypes::DEFAULT_SIZE) return {};
  const std::string letter = GameModeTypes::getEncodedFromType(type);
  // A type encoded as "R" gives "R8" at size 8. The patience mode has no size, so its letter
  // stands alone.
  return type == GameModeTypes::PATIENCE ? letter : letter + std::to_string(size);
}

void PuzzleDataParser::read(const Json& object, PuzzleData& puzzle) const {
  // Indexing a const object requires the key to exist, hence the test. A null passes it and goes
  // through the conversion.
  if (object.contains("index")) puzzle.index = engine::toWhole(object["index"]);
  if (object.contains("rating")) puzzle.rating = engine::toNumber(object["rating"]);
  readText(object, "code", puzzle.code);
  // Assigned even when the key is absent, unlike the texts, which then keep their value.
  puzzle.moderated = engine::looselyEqual(member(object, "moderated"), 1);
  puzzle.innapropriate = engine::toWhole(member(object, "reported"));
  readText(object, "privacy", puzzle.privacy);
  // Only an array sets the optional, so an empty list stays different from none, and write() keeps
  // that difference.
  if (member(object, "hashtags").is_array()) puzzle.hashtags = textList(object, "hashtags");
  puzzle.removed = engine::toNumber(member(object, "removed")) != 0;
  // An empty type counts as absent too: the one that the record was constructed with then remains.
  if (engine::isTruthy(member(object, "gameType"))) readText(object, "gameType", puzzle.gameType);
  puzzle.tileGroups = list(object, "tileGroups");
  if (!member(object, "requiredAppVersion").is_null()) {
    puzzle.requiredAppVersion = engine::toNumber(object["requiredAppVersion"]);
  }
  readText(object, "imagesUrl", puzzle.imagesUrl);

  const Json& creator = member(object, "creator");
  readText(creator, "creatorName", puzzle.creatorName);
  // A name of nothing but blanks becomes empty, which getSerialisedCreator() treats as no creator.
  puzzle.creatorName = StringUtils::trim(puzzle.creatorName);
  readText(creator, "creatorTarsoID", puzzle.creatorTarsoID);

  readLowerText(object, "jigsawTextureName", puzzle.jigsawTextureName);
  readText(object, "bgName", puzzle.bgName);
  readText(object, "resultsHeader", puzzle.resultsHeader);
  readText(object, "resultsText", puzzle.resultsText);
  readText(object, "resultsLink", puzzle.resultsLink);
  puzzle.isLarge = engine::isTruthy(member(object, "isLarge"));
}

// Values that mean "none" are left out, but the index is written even when it is -1. The game type
// is not written here; the Classic parser adds it.
void PuzzleDataParser::write(const PuzzleData& puzzle, Json& object) const {
  object["index"] = puzzle.index;
  if (puzzle.innapropriate > 0) object["reported"] = puzzle.innapropriate;
  writeText(object, "privacy", puzzle.privacy);
  if (puzzle.hashtags) object["hashtags"] = *puzzle.hashtags;
  if (!puzzle.tileGroups.empty()) object["tileGroups"] = puzzle.tileGroups;
  // NAN means that no version is given. It needs its own test, because NAN also compares as
  // unequal to 0.
  if (!std::isnan(puzzle.requiredAppVersion) && puzzle.requiredAppVersion != 0) {
    object["requiredAppVersion"] = puzzle.requiredAppVersion;
  }
  // The call is virtual, so an edition can add to the creator before it is stored.
  if (Json creator = getSerialisedCreator(puzzle); !creator.is_null()) {
    object["creator"] = std::move(creator);
  }
  writeText(object, "jigsawTextureName", engine::toLower(puzzle.jigsawTextureName));
  writeText(object, "bgName", puzzle.bgName);
  writeText(object, "resultsHeader", puzzle.resultsHeader);
  writeText(object, "resultsText", puzzle.resultsText);
  writeText(object, "resultsLink", puzzle.resultsLink);
  if (puzzle.isLarge) object["isLarge"] = 1;
}

Json PuzzleDataParser::getSerialisedCreator(const PuzzleData& puzzle) const {
  // Without a name the creator's id is dropped as well.
  if (puzzle.creatorName.empty()) return nullptr;
  Json creator = {{"creatorName", puzzle.creatorName}};
  writeText(creator, "creatorTarsoID", puzzle.creatorTarsoID);
  return creator;
}

void PuzzleDataParser::readText(const Json& object, std::string_view name, std::string& field) {
  const Json& value = member(object, name);
  if (!value.is_null()) field = engine::toText(value);
}

void PuzzleDataParser::readLowerText(const Json& object, std::string_view name,
                                     std::string& field) {
  readText(object, name, field);
  // Applies to the field's earlier value too when the key is absent.
  field = engine::toLower(field);
}

std::vector<Json> PuzzleDataParser::list(const Json& object, std::string_view name) {
  const Json& value = member(object, name);
  // Gives copies of the elements, so that a record's tile groups can change without touching the
  // object they came from. Anything but an array counts as an empty list.
  return value.is_array() ? value.get_ref<const Json::array_t&>() : std::vector<Json>();
}

std::vector<std::string> PuzzleDataParser::textList(const Json& object, std::string_view name) {
  std::vector<std::string> texts;
  for (const Json& value : list(object, name)) texts.push_back(engine::toText(value));
  return texts;
}

void PuzzleDataParser::writeText(Json& object, const char* name, const std::string& field) {
  // Leaving the key out is enough, since reading then keeps the record's default.
  if (!field.empty()) object[name] = field;
}

}  // namespace tarso
