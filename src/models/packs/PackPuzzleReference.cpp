/*
 * Reads a reference to a puzzle from JSON whose keys may have either of two spellings, and leaves
 * -1 for a puzzle or mode that is not given.
 */
#include "models/packs/PackPuzzleReference.h"

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

// A null under the first spelling counts as absent; the second may be null too, which parse()
// tests for.
const Json& either(const Json& object, std::string_view own, std::string_view servers) {
  const Json& value = member(object, own);
  return value.is_null() ? member(object, servers) : value;
}

}  // namespace

std::optional<PackPuzzleReference> PackPuzzleReference::parse(const Json& object) {
  const Json& pack = either(object, "packId", "pack_id");
  if (pack.is_null()) return {};
  PackPuzzleReference reference{.packId = engine::toText(pack)};
  const Json& puzzle = either(object, "puzzleIndex", "puzzle_index");
  if (!puzzle.is_null()) reference.puzzleIndex = engine::toWhole(puzzle);
  const Json& mode = either(object, "modeIndex", "mode_index");
  if (!mode.is_null()) reference.modeIndex = engine::toWhole(mode);
  return reference;
}

}  // namespace tarso
