#include "persistance/store/values/GoldenPiecesTimestampObjectValue.h"
#include "persistance/store/values/TimestampNumericArrayValue.h"
#include "persistance/store/values/TimestampValue.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

std::string at(double timestamp, const engine::Json& value) {
  return engine::writeJson({{"timestamp", timestamp}, {"value", value}});
}

TEST(TimestampValue, TheNewerCopyWins) {
  TimestampValue value(1);
  expectMeetings(value, {{"", "", false, at(0, 1)},
                         {"", at(3, 2), false, at(3, 2)},
                         {at(3, 2), "", true, at(3, 2)},
                         {at(5, 1), at(5, 2), true, at(5, 1)},
                         {at(5, 1), at(6, 2), false, at(6, 2)},
                         {at(0, 1), at(0, 2), false, at(0, 1)},   // never set
                         {at(5, 1), at(-1, 2), false, at(5, 1)},  // a clear doesn't spread
                         {at(-1, 1), at(5, 2), false, at(5, 2)},
                         {at(5, 1), "[]", false, at(5, 1)}});
}

TEST(TimestampNumericArrayValue, TheOlderCopyWinsAndAClearSpreads) {
  TimestampNumericArrayValue value;
  const engine::Json starter = {{"starter", {1}}};
  const engine::Json others = {{"others", {2}}};
  expectMeetings(value, {{at(100, starter), at(50, others), true, at(50, others)},
                         {at(50, starter), at(50, others), true, at(50, starter)},
                         {at(50, starter), at(-1, nullptr), false, at(-1, nullptr)}});
}

TEST(GoldenPiecesTimestampObjectValue, MorePiecesWinThenTheNewerCopyAndAClearSpreads) {
  GoldenPiecesTimestampObjectValue value;
  const auto pieces = [](double timestamp, int total) {
    return at(timestamp, {{"piecesTotal", total}});
  };
  expectMeetings(value, {{pieces(9, 10), pieces(3, 12), false, pieces(3, 12)},
                         {pieces(3, 12), pieces(9, 10), false, pieces(3, 12)},
                         {pieces(3, 12), pieces(9, 12), false, pieces(9, 12)},
                         {pieces(9, 12), pieces(3, 12), true, pieces(9, 12)},
                         {pieces(9, 12), pieces(-1, 0), false, pieces(-1, 0)},
                         {pieces(9, 12), at(10, "damaged"), false, pieces(9, 12)}});
}

}  // namespace
}  // namespace tarso
