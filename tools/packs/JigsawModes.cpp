#include "tools/packs/JigsawModes.h"

#include <algorithm>

#include "appconfig/packs/PackIds.h"
#include "engine/base/Text.h"
#include "game/JigsawSizes.h"
#include "gamemodes/GameModeTypes.h"
#include "models/packs/PackData.h"

namespace packs {
namespace {

using engine::Json;
using tarso::GameModeTypes;

constexpr int PATIENCE_SIZE = 18;

const std::vector<ModeText>& dealtModes() {
  static const std::vector<ModeText> modes = {
      {GameModeTypes::STANDARD, 8}, {GameModeTypes::ROTATION, 5}, {GameModeTypes::STANDARD, 10},
      {GameModeTypes::MIRROR, 5},   {GameModeTypes::BLITZ, 5},    {GameModeTypes::ROTATION, 8},
      {GameModeTypes::BLIND, 5},    {GameModeTypes::PATIENCE},    {GameModeTypes::MIRROR, 8}};
  return modes;
}

bool isAlongRows(const Jigsaw& jigsaw, int size) {
  return jigsaw.rows > 0 && size % jigsaw.rows == 0;
}

int sizeOf(const ModeText& mode) { return mode.size == 0 ? PATIENCE_SIZE : mode.size; }

bool isKnown(const std::string& type) {
  const auto& challenges = GameModeTypes::CHALLENGE_TYPES;
  const auto parts = engine::split(type, '-');
  return type == GameModeTypes::STANDARD ||
         std::all_of(parts.begin(), parts.end(), [&](const std::string& part) {
           return std::find(challenges.begin(), challenges.end(), part) != challenges.end();
         });
}

void checkMode(const PuzzleText& text, const Jigsaw& jigsaw, const ModeText& mode) {
  if (!isKnown(mode.type)) throw Refusal(text.line, "There is no mode \"" + mode.type + "\"");
  const bool settlesItsSize = mode.type.find(GameModeTypes::PATIENCE) != std::string::npos;
  if (settlesItsSize != (mode.size == 0)) {
    throw Refusal(text.line, "Every mode has a size, but patience its own");
  }
  checkSize(text, jigsaw, sizeOf(mode));
}

Json toObject(const ModeText& mode) {
  Json object = {{"type", mode.type}};
  if (mode.size > 0) object["size"] = mode.size;
  return object;
}

}  // namespace

void checkSize(const PuzzleText& text, const Jigsaw& jigsaw, int size) {
  if (!tarso::hasJigsawTemplates(size)) {
    throw Refusal(text.line, "No jigsaw has " + std::to_string(size) + " tiles a side");
  }
  if (isAlongRows(jigsaw, size)) {
    throw Refusal(text.line, std::to_string(size) + " tiles a side cut the picture along its " +
                                 std::to_string(jigsaw.rows) + " rows");
  }
}

std::vector<Json> makeGameModes(const std::string& packId, const PuzzleText& text,
                                const Jigsaw& jigsaw) {
  std::vector<Json> modes;
  const bool isDealt = tarso::PackIds::getPrefix(packId).empty();
  if (isDealt) {
    if (!jigsaw.modes.empty()) throw Refusal(text.line, "The modes of daily puzzles are dealt");
    for (const ModeText& mode : dealtModes()) {
      if (!isAlongRows(jigsaw, sizeOf(mode))) modes.push_back(toObject(mode));
    }
    return modes;
  }
  const int needed = tarso::PackData(0, packId).getNumModes();
  if (static_cast<int>(jigsaw.modes.size()) != needed) {
    throw Refusal(text.line, "A puzzle of this pack has " +
                                 std::string(needed == 1 ? "one mode" : "two modes"));
  }
  for (const ModeText& mode : jigsaw.modes) {
    checkMode(text, jigsaw, mode);
    modes.push_back(toObject(mode));
  }
  return modes;
}

}  // namespace packs
