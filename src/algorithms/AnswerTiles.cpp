/*
 * Turns each entry of a group's "tiles" into a tile of the answer, adding the group's offset to
 * the tile's local row and column.
 */
#include "algorithms/AnswerTiles.h"

#include "engine/base/Error.h"
#include "engine/base/Json.h"

namespace tarso {
namespace {

constexpr int END_OF_BOARDS = 1000;

int readNumber(const engine::Json& group, const engine::Json& tile, const char* answer,
               const char* local) {
  const double number = engine::toNumber(engine::member(group, answer)) +
                        engine::toNumber(engine::member(tile, local));
  // The range is negated as a whole so that NaN, for which both comparisons are false, is refused
  // too. The cast below then always has a value that fits: 999.5 passes and becomes 999.
  if (!(number >= 0 && number < END_OF_BOARDS)) {
    throw engine::Error("A tile group reaches beyond every board");
  }
  return static_cast<int>(number);
}

}  // namespace

TileData::List readAnswerTiles(const engine::Json& tileGroup) {
  TileData::List tiles;
  for (const engine::Json& tile : engine::member(tileGroup, "tiles")) {
    tiles.push_back(
        std::make_shared<TileData>(engine::toText(engine::member(tile, "char")),
                                   readNumber(tileGroup, tile, "answerRow", "localRow"),
                                   readNumber(tileGroup, tile, "answerCol", "localCol")));
  }
  return tiles;
}

}  // namespace tarso
