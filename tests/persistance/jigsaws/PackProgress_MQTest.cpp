#include "engine/base/Services.h"
#include "engine/device/GameServices.h"
#include "persistance/jigsaws/PackProgress_MQ.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

/// Two puzzles with two modes each.
std::string record(int timestamp, bool isUnlocked, const char* statuses, int reset = 0,
                   const std::string& resetBy = "") {
  return R"({"timestamp":)" + std::to_string(timestamp) + R"(,"id":"p","status":)" +
         (isUnlocked ? "1" : "0") + R"(,"isNew":false,"puzzleCompleteStatus":)" + statuses +
         (reset ? R"(,"reset":)" + std::to_string(reset) : "") +
         (resetBy.empty() ? "" : R"(,"resetBy":")" + resetBy + '"') + "}";
}

struct SignedInAsAnn : engine::GameServices {
  std::string playerId() const override { return "Ann"; }
};

TEST(PackProgress_MQ, WhatIsFurtherAlongStaysUnlessItWasReset) {
  PackProgress_MQ progress("p", 2, 2, false);
  const std::string played = record(5, false, "[[2,1],[1,2]]");
  const std::string onlyUnlocked = record(9, true, "[[1,1],[1,1]]");
  const std::string both = record(9, true, "[[2,1],[1,2]]");
  const std::string wasReset = record(7, false, "[[1,1],[1,1]]", 7);
  const std::string playedSince = record(8, false, "[[1,2],[1,1]]", 7);
  expectMeetings(
      progress, {{onlyUnlocked, played, false, both},
                 {played, onlyUnlocked, false, both},
                 {both, played, true, both},
                 {played, wasReset, false, wasReset},
                 {wasReset, played, true, wasReset},
                 {playedSince, played, true, playedSince},
                 {played, playedSince, false, playedSince},
                 {onlyUnlocked, playedSince, false, record(9, true, "[[1,2],[1,1]]", 7)},
                 {record(5, false, "[[2,1]]"), record(6, false, "[[1],[1,2]]"), false,
                  record(6, false, "[[2,1],[1,2]]")},
                 {played, R"({"timestamp":{},"puzzleCompleteStatus":[[99,-1],7]})", true, played}});
}

TEST(PackProgress_MQ, AResetCountsForThePlayerWhoMadeIt) {
  engine::Services::dropAll();
  engine::provide<engine::GameServices, SignedInAsAnn>();
  PackProgress_MQ progress("p", 2, 2, false);
  const char* none = "[[1,1],[1,1]]";
  const char* some = "[[2,1],[1,2]]";
  const std::string played = record(5, false, some);
  const std::string byAnn = record(7, false, none, 7, "Ann");
  const std::string byBen = record(9, false, none, 9, "Ben");
  const std::string byAnybody = record(7, false, none, 7);
  expectMeetings(progress, {{played, byAnn, false, byAnn},
                            {byBen, played, false, record(9, false, some, 9, "Ben")},
                            {played, byBen, false, record(9, false, some)},
                            {byBen, byAnn, false, record(9, false, none, 7, "Ann")},
                            // Earlier versions know no account, and drop it.
                            {played, byAnybody, false, byAnn},
                            {byAnybody, byAnybody, false, byAnn},
                            {byAnybody, played, false, record(7, false, some)},
                            {byAnn, byAnybody, true, ""},
                            {record(9, false, none, 9), byBen, false, byBen}});
  engine::Services::dropAll();
}

}  // namespace
}  // namespace tarso
