/*
 * Marks a puzzle, sends it as JSON and ends in one of two signals, sent or failed. send keeps the
 * puzzle because onReply still needs its clue, pictures and mark when the answer comes. A puzzle
 * with rude words is sent all the same, only marked.
 */
#include "gameeditor/PuzzleUpload.h"

#include <algorithm>

#include "appconfig/AppConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "external/API.h"
#include "external/Tracking.h"
#include "game/GameTypes.h"
#include "gameeditor/ProfanityChecker.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/store/StoreUGC.h"
#include "serverapi/TarsoAPI.h"

namespace tarso {

using engine::Json;

namespace {

// Empty for a puzzle that isn't a PuzzleData_Classic.
std::string clueOf(const PuzzleData& puzzle) {
  const auto* words = dynamic_cast<const PuzzleData_Classic*>(&puzzle);
  return words ? words->clue : "";
}

// Looks at the texts that any puzzle has, and for a PuzzleData_Classic also at clue, place and
// answers.
bool isProfane(const PuzzleData& puzzle) {
  std::vector<std::string> texts = {puzzle.creatorName, puzzle.resultsHeader, puzzle.resultsText};
  if (const auto* words = dynamic_cast<const PuzzleData_Classic*>(&puzzle)) {
    texts.insert(texts.end(), {words->clue, words->creatorFrom});
    texts.insert(texts.end(), words->answers.begin(), words->answers.end());
  }
  return std::any_of(texts.begin(), texts.end(), &ProfanityChecker::containsProfanity);
}

}  // namespace

void PuzzleUpload::send(std::shared_ptr<PuzzleData> puzzle) {
  puzzle_ = std::move(puzzle);
  const bool isJigsaw = puzzle_->gameType == GameTypes::JIGSAW;
  // A jigsaw is let through without tile groups.
  if (!isJigsaw && puzzle_->tileGroups.empty()) return failed.dispatch();  // it has no board
  // Raises the mark and never lowers it: 0 becomes 1, but 2 stays 2.
  if (isProfane(*puzzle_)) puzzle_->innapropriate = std::max(puzzle_->innapropriate, 1);
  // Has to be set before the puzzle is serialised below, like the mark.
  puzzle_->requiredAppVersion = isJigsaw || puzzle_->isLarge
                                    ? AppConfig::UGC_REQUIRED_VERSION_FOR_JUMBO_AND_JIGSAW
                                    : AppConfig::UGC_REQUIRED_VERSION;
  // Any privacy other than "private" is logged as "public".
  Tracking::instance().logEvent(
      "create_ugc", {{"privacy", puzzle_->privacy == "private" ? "private" : "public"}});
  API::updateTarsoAPIConfiguration();
  API::tarsoAPI().saveUGCPuzzle(engine::writeJson(PuzzleDataParser::instance().serialise(*puzzle_)),
                                {this, &PuzzleUpload::onReply},
                                {this, [this] { failed.dispatch(); }});
}

void PuzzleUpload::onReply(const Json& reply) {
  const Json& result = engine::member(reply, "res");
  const Json& code = engine::member(result, "code");
  if (!code.is_string()) throw engine::Error("The server has not taken the puzzle");  // -> failed
  // From here on the puzzle is there. No error may look like a failed upload: the player would send
  // it twice.
  const Sent puzzle = {code.get<std::string>(), engine::toText(engine::member(result, "link")),
                       puzzle_->innapropriate > 0};
  // Guarded apart from the signal below, so that sent is dispatched even if the puzzle can't be
  // entered in the store.
  engine::guard([&] {
    StoreUGC::instance().addRecentlyCreated(puzzle.code,
                                            engine::toNumber(engine::member(result, "modified")),
                                            clueOf(*puzzle_), puzzle_->imagesUrl);
  });
  engine::guard([&] { sent.dispatch(puzzle); });
}

}  // namespace tarso
