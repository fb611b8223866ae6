/*
 * Checks three rules that choose between two stamped copies of a value. They differ in what the
 * stamp decides: the newer copy wins, the older one wins, or the stamp only breaks a tie between
 * equal totals. They also differ in whether a clear, stamped -1, carries over to the other copy.
 */
#include "engine/base/Json.h"
#include "persistance/store/values/GoldenPiecesTimestampObjectValue.h"
#include "persistance/store/values/TimestampNumericArrayValue.h"
#include "persistance/store/values/TimestampValue.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

std::string stamped(double timestamp, const engine::Json& value) {
  return engine::writeJson({{"timestamp", timestamp}, {"value", value}});
}

TEST(TimestampValue, TheNewerCopyWins) {
  // The default, which is stamped 0 when neither side has a copy.
  TimestampValue value(1);
  expectMeetings(value,
                 {{"", "", false, stamped(0, 1)},
                  {"", stamped(3, 2), false, stamped(3, 2)},
                  {stamped(3, 2), "", true, stamped(3, 2)},
                  {stamped(5, 1), stamped(5, 2), true, stamped(5, 1)},
                  {stamped(5, 1), stamped(6, 2), false, stamped(6, 2)},
                  {stamped(0, 1), stamped(0, 2), false, stamped(0, 1)},   // never set
                  {stamped(5, 1), stamped(-1, 2), false, stamped(5, 1)},  // a clear doesn't spread
                  {stamped(-1, 1), stamped(5, 2), false, stamped(5, 2)},
                  {stamped(5, 1), "[]", false, stamped(5, 1)}});
}

TEST(TimestampNumericArrayValue, TheOlderCopyWinsAndAClearSpreads) {
  TimestampNumericArrayValue value;
  const engine::Json starter = {{"starter", {1}}};
  const engine::Json others = {{"others", {2}}};
  // The lower stamp wins, 50 against 100, and a tie keeps the device's copy. As -1 is lower still,
  // a clear wins by the same comparison.
  expectMeetings(value,
                 {{stamped(100, starter), stamped(50, others), true, stamped(50, others)},
                  {stamped(50, starter), stamped(50, others), true, stamped(50, starter)},
                  {stamped(50, starter), stamped(-1, nullptr), false, stamped(-1, nullptr)}});
}

TEST(GoldenPiecesTimestampObjectValue, MorePiecesWinThenTheNewerCopyAndAClearSpreads) {
  GoldenPiecesTimestampObjectValue value;
  const auto pieces = [](double timestamp, int total) {
    return stamped(timestamp, {{"piecesTotal", total}});
  };
  // Totals are compared first: 12 beats 10 whichever is newer. At 12 each, stamp 9 beats 3. The
  // clear wins despite its total of 0, and a value that is no object loses despite its newer
  // stamp.
  expectMeetings(value, {{pieces(9, 10), pieces(3, 12), false, pieces(3, 12)},
                         {pieces(3, 12), pieces(9, 10), false, pieces(3, 12)},
                         {pieces(3, 12), pieces(9, 12), false, pieces(9, 12)},
                         {pieces(9, 12), pieces(3, 12), true, pieces(9, 12)},
                         {pieces(9, 12), pieces(-1, 0), false, pieces(-1, 0)},
                         {pieces(9, 12), stamped(10, "damaged"), false, pieces(9, 12)}});

  const auto since = [](int reset, double timestamp, int total) {
    return engine::writeJson(
        {{"timestamp", timestamp}, {"value", {{"piecesTotal", total}}}, {"reset", reset}});
  };
  // A clear with the reset number the device already has, 5, is not applied again, so pieces
  // earned since survive. Number 6 is a further clear and wins, as does one without a number. When
  // both are clears, the cloud's is taken, even with 5 against 6.
  expectMeetings(value, {{since(5, 9, 2), since(5, -1, 0), false, since(5, 9, 2)},
                         {since(5, 9, 2), since(6, -1, 0), false, since(6, -1, 0)},
                         {since(5, 9, 2), pieces(-1, 0), false, pieces(-1, 0)},
                         {since(6, -1, 0), since(5, -1, 0), false, since(5, -1, 0)}});
}

}  // namespace
}  // namespace tarso
