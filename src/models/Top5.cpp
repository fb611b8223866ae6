#include "models/Top5.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/DailyShuffle.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "persistance/store/StoreUGC.h"

namespace tarso {

Top5& Top5::instance() { return engine::service<Top5>(); }

void Top5::parseTop5PuzzleData(const engine::Json& list) {
  puzzles.clear();
  for (const engine::Json& object : list) {
    if (object.is_object()) puzzles.push_back(PuzzleDataParser::instance().parse(object));
  }
}

bool Top5::hasCompletedPuzzle(const std::string& code) const {
  return StoreUGC::instance().hasCompletedTop5Puzzle(code) ||
         DailyShuffle::instance().hasCompletedPuzzle(code);
}

bool Top5::hasCompletedAnyPuzzles() const {
  return std::any_of(puzzles.begin(), puzzles.end(),
                     [this](const auto& puzzle) { return hasCompletedPuzzle(puzzle->code); });
}

void Top5::completePuzzleWithCode(const std::string& code) {
  StoreUGC::instance().addRecentTop5(code, PersistentData::now());
}

}  // namespace tarso
