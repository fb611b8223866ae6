#include "persistance/jigsaws/PackProgress_MQ.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

/// Two puzzles with two modes each.
std::string record(int timestamp, bool isUnlocked, const char* statuses, int reset = 0) {
  return R"({"timestamp":)" + std::to_string(timestamp) + R"(,"id":"p","status":)" +
         (isUnlocked ? "1" : "0") + R"(,"isNew":false,"puzzleCompleteStatus":)" + statuses +
         (reset ? R"(,"reset":)" + std::to_string(reset) : "") + "}";
}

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

}  // namespace
}  // namespace tarso
