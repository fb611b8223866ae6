/*
 * Reads the row and column of a stored cell and throws when either lies beyond FARTHEST.
 */
#include "game/models/StoredCell.h"

#include <cstdlib>

#include "engine/base/Error.h"
#include "engine/base/Json.h"

namespace tarso {
namespace {

constexpr double FARTHEST = 1000;

int readNumber(const engine::Json& object, std::string_view name) {
  const engine::Json& value = engine::member(object, name);
  // Tested before toWhole() makes an int of it, so 1e12 throws here; -1000 and 1000 still pass.
  if (std::abs(engine::toNumber(value)) > FARTHEST) {
    throw engine::Error("No board has a cell with " + std::string(name) + " " +
                        engine::toText(value));
  }
  return engine::toWhole(value);
}

}  // namespace

Coords readCell(const engine::Json& object, std::string_view rowName, std::string_view colName) {
  return {readNumber(object, rowName), readNumber(object, colName)};
}

}  // namespace tarso
