#include "app/FernoExport.h"

#include <algorithm>
#include <string>

#include "app/PackLoader.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/platform/Window.h"
#include "models/puzzles/PuzzleDataParser_Classic.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {

using engine::Json;

namespace {

constexpr int MODIFIED = 202234234;  // as their game expects it
constexpr std::size_t FIRST_LESSON = 0, SECOND_LESSON = 4;

std::vector<std::string> tagsOf(const PuzzleData_Classic& puzzle, std::size_t place) {
  const bool isGlade = engine::toUpper(puzzle.clue).find("GLADE") != std::string::npos;
  std::vector<std::string> tags = {isGlade ? "glade" : "classic"};
  if (place == FIRST_LESSON || place == SECOND_LESSON) tags.emplace_back("tutorial");
  if (place == 9 || place == 24) tags.emplace_back("plant");
  return tags;
}

/// Carry a group of tiles there, along an arc.
Json step(int group, int row, int col, int arc, const std::string& word = {}) {
  Json result = {{"tileGroupIndex", group}, {"targetCoord", {{"row", row}, {"col", col}}}};
  if (!word.empty()) result["targetWord"] = word;
  result["arc"] = arc;
  return result;
}

std::string answerOfLength(const PuzzleData_Classic& puzzle, std::size_t length) {
  const auto found = std::find_if(puzzle.answers.begin(), puzzle.answers.end(),
                                  [&](const std::string& word) { return word.size() == length; });
  return found == puzzle.answers.end() ? "" : *found;
}

}  // namespace

Json FernoExport::make(const std::vector<std::shared_ptr<PuzzleData>>& puzzles) {
  const auto& parser = static_cast<PuzzleDataParser_Classic&>(PuzzleDataParser::instance());
  Json entries = Json::array();
  for (std::size_t i = 0; i < puzzles.size(); ++i) {
    const auto copy = puzzles[i]->clone();  // the parser moves the tiles
    const auto& puzzle = static_cast<const PuzzleData_Classic&>(*copy);
    Json& entry = entries.emplace_back(parser.serialiseForPocko(*copy, tagsOf(puzzle, i)));
    if (i == FIRST_LESSON) {
      entry["tutorial"] = {step(1, 4, 1, 0, answerOfLength(puzzle, 5)),
                           step(1, 1, 4, 1, answerOfLength(puzzle, 4))};
    } else if (i == SECOND_LESSON) {
      entry["tutorial"] = Json::array({step(0, 5, 4, 0)});
    }
  }
  return {{"id", "ferno_01"},
          {"total_puzzles", puzzles.size()},
          {"embedded", 1},
          {"modified", MODIFIED},
          {"puzzles", std::move(entries)}};
}

void FernoExport::exportPackForFerno() {
  const Json pack = make(PackLoader::instance().puzzles());
  engine::Window::instance().setClipboardText(engine::writeJson(pack));
}

}  // namespace tarso
