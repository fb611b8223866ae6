/*
 * Gives a game mode to each picture puzzle that arrives without one. The shuffle picks it from a
 * table by the weekday and the place in the set; every other referer gets the standard mode at its
 * default size.
 */
#include "external/RemotePuzzleFetcher_MQ.h"

#include <array>

#include "engine/base/Calendar.h"
#include "game/PuzzleReferer.h"
#include "gamemodes/GameModeTypes.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

namespace {

using Modes = GameModeTypes;

struct ShuffleMode {
  const char* type;
  int size = -1;  // that of the type
};

using ShuffleModes = std::array<ShuffleMode, 3>;

constexpr ShuffleModes PATIENT = {{{Modes::PATIENCE}, {Modes::PATIENCE}, {Modes::PATIENCE}}};
constexpr ShuffleModes EASY = {{{Modes::STANDARD, 8}, {Modes::STANDARD, 8}, {Modes::STANDARD, 8}}};
constexpr ShuffleModes MIXED = {{{Modes::STANDARD, 10}, {Modes::ROTATION, 8}, {Modes::BLITZ, 8}}};
constexpr ShuffleModes HARD = {{{Modes::STANDARD, 12}, {Modes::BLIND, 10}, {Modes::MIRROR, 10}}};

constexpr std::array<ShuffleModes, 7> BY_WEEKDAY = {PATIENT, EASY, EASY, MIXED, MIXED, HARD, HARD};

}  // namespace

void RemotePuzzleFetcher_MQ::assignGameModeIfNeeded(PuzzleData& puzzle, const std::string& referer,
                                                    std::size_t index) const {
  auto* picture = dynamic_cast<PuzzleData_MQ*>(&puzzle);
  // Modes that a picture brought along are kept, and puzzles of other kinds pass untouched.
  if (!picture || !picture->gameModes.empty()) return;
  ShuffleMode mode = {Modes::STANDARD, Modes::DEFAULT_SIZE};
  if (referer == PuzzleReferer::SHUFFLE) {
    const int weekday = engine::localTime(PersistentData::now()).weekday;
    const ShuffleModes& modes = BY_WEEKDAY[weekday];
    // The modes take turns along the set: under MIXED, index 4 gives 4 % 3 = 1, rotation at size
    // 8.
    mode = modes[index % modes.size()];
  }
  engine::Json object = {{"type", mode.type}};
  // PATIENCE leaves the size at -1, so its object has no size entry.
  if (mode.size > 0) object["size"] = mode.size;
  picture->gameModes = {object};
}

}  // namespace tarso
