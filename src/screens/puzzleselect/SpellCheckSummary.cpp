/*
 * Turns a pack's JSON into plain text for proofreading: one entry a puzzle with its clue and
 * answers, then the sizes of the word puzzles. getSpellCheckSummaryForPack reads the file, walks
 * the puzzles once and gathers text and sizes together; write puts the result into a file named
 * after the pack.
 */
#include "screens/puzzleselect/SpellCheckSummary.h"

#include <algorithm>

#include "appconfig/CommonConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "models/packs/PackFiles.h"

namespace tarso {

using engine::Files;
using engine::Json;
using engine::member;

namespace {

// A stored parcel goes before the packaged file, which is read only if there is none.
std::optional<Json> readPackOf(const std::string& packId) {
  const std::string parcel = PackFiles::existingParcelFile(packId);
  return Files::stored().isFile(parcel)
             ? Files::stored().readJson(parcel)
             : Files::packaged().readJson(PackFiles::packagedFile(packId));
}

std::string joinAnswers(const Json& answers) {
  std::string joined;
  for (const Json& answer : answers)
    joined += (joined.empty() ? "" : ", ") + engine::toText(answer);
  return joined;
}

/// In letters, with one for each gap between two answers.
int sizeOf(const Json& answers) {
  // Starts at the number of gaps: CAT and HORSE give 1 + 3 + 5 = 9. An empty list would give -1,
  // so the caller asks only for puzzles with words.
  int size = static_cast<int>(answers.size()) - 1;
  for (const Json& answer : answers) {
    size += static_cast<int>(engine::characterCount(engine::toText(answer)));
  }
  return size;
}

/// Of the word puzzles; a jigsaw has no letters to be counted.
struct Sizes {
  int count = 0, total = 0, biggest = 0, smallest = 500;

  void add(int size) {
    ++count;
    total += size;
    biggest = std::max(biggest, size);
    smallest = std::min(smallest, size);
  }
  std::string describe() const {
    // Whole numbers, rounded down: sizes 9 and 12 give 10. The test for count avoids a division by
    // zero in a pack of jigsaws.
    return "\n Avg Puzzle Size : " + std::to_string(count ? total / count : 0) +
           "\n Biggest Puzzle Size : " + std::to_string(biggest) +
           "\n Smallest Puzzle Size : " + std::to_string(smallest);
  }
};

std::string describeResultsText(const Json& puzzle, std::size_t index) {
  const Json& value = member(puzzle, "resultsText");
  if (!engine::isTruthy(value)) return {};
  const std::string text = engine::toText(value);
  // Counts characters, not bytes, so accented letters do not use up the limit faster.
  const bool isTooLong = engine::characterCount(text) > CommonConfig::RESULTS_TEXT_MAX_CHARS;
  return "\n\t" + (isTooLong ? std::to_string(index) + " <TOO LONG> " : "") + text;
}

}  // namespace

std::string SpellCheckSummary::getSpellCheckSummaryForPack(const std::string& packId) {
  const auto file = readPackOf(packId);
  if (!file || !member(*file, "puzzles").is_array()) return packId;
  const Json& puzzles = member(*file, "puzzles");
  std::string summary = packId;
  Sizes sizes;
  for (std::size_t i = 0; i < puzzles.size(); ++i) {
    const Json& clue = member(puzzles[i], "clue");
    const Json& model = member(puzzles[i], "gameModel");
    const Json& answers = member(model, "answers");
    const bool hasWords = answers.is_array() && !answers.empty();
    summary += "\n" + std::to_string(i + 1) + ": " +
               (clue.is_null() ? "" : engine::toUpper(engine::toText(clue))) + ": ";
    if (hasWords) sizes.add(sizeOf(answers));
    // Without a game model nothing follows the clue; a model without answers is taken for a
    // jigsaw.
    if (!model.is_null()) summary += hasWords ? joinAnswers(answers) : "<JIGSAW>";
    summary += describeResultsText(puzzles[i], i);
  }
  return summary + sizes.describe();
}

void SpellCheckSummary::write(const std::string& packId) {
  Files::desktop().write("SPELLCHECK_" + packId + ".txt", getSpellCheckSummaryForPack(packId));
}

}  // namespace tarso
