/*
 * Answers questions about mode types: their parts, names, icons and code letters. The types are
 * compared exactly as written, so callers must pass them in lower case. Both directions of the
 * letter code search one table and fall back to standard when nothing matches.
 */
#include "gamemodes/GameModeTypes.h"

#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "locaisation/Lang.h"

namespace tarso {
namespace {

struct Letter {
  std::string_view type;
  std::string_view letter;
};

// Standard needs no entry, being the fallback both ways. Classic and golden have none either: they
// are encoded as "S" and come back as "standard".
constexpr Letter LETTERS[] = {
    {GameModeTypes::BLITZ, GameModeTypes::ENCODED_BLITZ},
    {GameModeTypes::PATIENCE, GameModeTypes::ENCODED_PATIENCE},
    {GameModeTypes::ROTATION, GameModeTypes::ENCODED_ROTATION},
    {GameModeTypes::MIRROR, GameModeTypes::ENCODED_MIRROR},
    {GameModeTypes::BLIND, GameModeTypes::ENCODED_BLIND},
};

bool isShownToPlayers(std::string_view type) {
  return type == GameModeTypes::STANDARD || engine::contains(GameModeTypes::CHALLENGE_TYPES, type);
}

}  // namespace

std::vector<std::string> GameModeTypes::getModesWithinType(std::string_view multimodeType) {
  std::vector<std::string> modes = engine::split(multimodeType, '-');
  // Unknown parts are dropped: "blitz-other" gives just "blitz".
  std::erase_if(modes, [](const std::string& part) { return !engine::contains(ALL_TYPES, part); });
  return modes;
}

// A combined type isn't in the list of challenges, so "blitz-rotation" is named "test:
// blitz-rotation".
std::string GameModeTypes::getName(std::string_view type) {
  return isShownToPlayers(type) ? Lang::t("MODE_" + engine::toUpper(type))
                                : "test: " + std::string(type);
}

std::string GameModeTypes::getIconName(std::string_view type) {
  // This icon doesn't follow the type's name, so it must be answered before the general rule.
  if (type == PATIENCE) return "mode_icon_jumbo";
  return isShownToPlayers(type) ? "mode_icon_" + std::string(type) : std::string();
}

std::string GameModeTypes::getEncodedFromType(std::string_view type) {
  for (const Letter& entry : LETTERS) {
    if (entry.type == type) return std::string(entry.letter);
  }
  return ENCODED_STANDARD;
}

std::string GameModeTypes::getTypeFromEncoded(std::string_view encoded) {
  for (const Letter& entry : LETTERS) {
    if (entry.letter == encoded) return std::string(entry.type);
  }
  return STANDARD;
}

}  // namespace tarso
