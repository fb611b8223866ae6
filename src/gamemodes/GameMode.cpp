/*
 * Turns a type such as "blitz-rotation", or a stored object, into the flags and size of a game
 * mode. getModeDataByType() is the common way in: it lowers the case, splits the name at "-" and
 * hands the parts to addType() one after another. parse() builds on it and then lets the stored
 * size and time replace what the type gave. getSerialisableObject() writes the type back rather
 * than the flags, since these can be derived again.
 */
#include "gamemodes/GameMode.h"

#include <algorithm>

#include "appconfig/GameConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "gamemodes/GameModeTypes.h"
#include "persistance/store/Settings.h"

namespace tarso {
namespace {

// The list must not be empty, or there is no index to draw.
template <class List>
auto drawFrom(const List& list) {
  return list[engine::Random::instance().index(list.size())];
}

}  // namespace

GameMode GameMode::getModeDataByType(std::string_view type) {
  GameMode mode;
  mode.type = engine::toLower(type);
  for (const std::string& part : engine::split(mode.type, '-')) mode.addType(part);
  return mode;
}

GameMode GameMode::parse(const engine::Json& object, int indexWithinModes) {
  const engine::Json& type = engine::member(object, "type");
  if (!engine::isTruthy(type)) throw engine::Error("Cannot make Challenge without type");
  GameMode mode = getModeDataByType(engine::toText(type));
  // Players make modes too: there is no jigsaw of no pieces, and no board holds a larger one.
  const int size = engine::toWhole(engine::member(object, "size"));
  // A stored 25 becomes 18. With 0 or less, the size that the type gave stays.
  if (size > 0) mode.size = std::min(size, PUZZLE_SIZE_PATIENCE);
  if (object.contains("time")) mode.time = engine::toWhole(object["time"]);
  mode.index = indexWithinModes;
  return mode;
}

GameMode GameMode::getStandardModeData() { return getModeDataByType(GameModeTypes::STANDARD); }
GameMode GameMode::getClassicModeData() { return getModeDataByType(GameModeTypes::CLASSIC); }
GameMode GameMode::getGoldenModeData() { return getModeDataByType(GameModeTypes::GOLDEN); }

// Draws again while a part is already in the name, so numTypes must not exceed the five challenge
// types, or the loop never ends. Searching the text is enough, because no type's name contains
// another's.
GameMode GameMode::getRandomGameMode(int numTypes) {
  std::string type;
  for (int i = 0; i < numTypes; ++i) {
    std::string_view part;
    do part = drawFrom(GameModeTypes::CHALLENGE_TYPES);
    while (type.find(part) != type.npos);
    if (!type.empty()) type += "-";
    type += part;
  }
  return getModeDataByType(type);
}

void GameMode::addType(std::string_view part) {
  if (engine::contains(GameModeTypes::ALL_TYPES, part)) applyPortionControl();
  if (part == GameModeTypes::ROTATION) rotation = usesSelection = true;
  if (part == GameModeTypes::MIRROR) mirroring = usesSelection = true;
  if (part == GameModeTypes::BLIND) blind = true;
  if (part == GameModeTypes::BLITZ) timed = true;
  if (part == GameModeTypes::PATIENCE) jumbo = true;
  if (part == GameModeTypes::GOLDEN) {
    golden = true;
    // Comes after applyPortionControl() above, so this part takes back the portions but leaves
    // dripFeeding as it was set.
    portionControlled = false;
  }
  chooseSize(part);
}

void GameMode::applyPortionControl() {
  if (GameConfig::instance().usesPortionControl() && Settings::instance().portionControlEnabled()) {
    dripFeeding = portionControlled = true;
  }
}

// The first part settles the size and later ones keep it, except that patience sets 18 wherever it
// stands. In "blitz-patience" the size drawn for blitz is replaced; in "patience-blitz" the size
// is no longer -1, so blitz draws none.
void GameMode::chooseSize(std::string_view part) {
  if (part == GameModeTypes::PATIENCE) {
    size = PUZZLE_SIZE_PATIENCE;
  } else if (size == -1) {
    size = part == GameModeTypes::STANDARD ? drawFrom(STANDARD_SIZES)
           : part == GameModeTypes::GOLDEN ? drawFrom(GOLDEN_SIZES)
                                           : drawFrom(CHALLENGE_SIZES);
  }
}

// The order is fixed here and may differ from the name's: "blitz-rotation" gives rotation first.
std::vector<std::string> GameMode::getTypes() const {
  std::vector<std::string> types;
  if (rotation) types.push_back(GameModeTypes::ROTATION);
  if (mirroring) types.push_back(GameModeTypes::MIRROR);
  if (blind) types.push_back(GameModeTypes::BLIND);
  if (timed) types.push_back(GameModeTypes::BLITZ);
  if (jumbo) types.push_back(GameModeTypes::PATIENCE);
  return types;
}

engine::Json GameMode::getSerialisableObject() const {
  engine::Json object = {{"type", type}};
  // A type with patience in it gets 18 again when it is read. Other sizes may have been drawn, and
  // without the stored number a new one would be drawn.
  if (type.find(GameModeTypes::PATIENCE) == type.npos) object["size"] = size;
  if (time != -1) object["time"] = time;
  return object;
}

}  // namespace tarso
