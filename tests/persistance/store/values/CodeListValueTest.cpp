/*
 * Feeds pairs of code lists to CodeListValue and compares the merged list with the expected JSON.
 * The helpers build entries and wrap them under "codes", the key that the value is created with.
 */
#include "engine/base/Json.h"
#include "persistance/store/values/CodeListValue.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

using engine::Json;

Json entry(const char* code, int timestamp, int status = 0) {
  return {{"code", code}, {"timestamp", timestamp}, {"status", status}};
}
std::string list(std::initializer_list<Json> entries) {
  return engine::writeJson({{"codes", Json::array_t(entries)}});
}

TEST(CodeListValue, KeepsWhatEitherCopyHolds) {
  CodeListValue value("codes", 3, "status");
  // Merged entries are sorted by timestamp: 1, 5, 9. For a code in both copies the higher status
  // wins, even with the older stamp. Four codes exceed the limit of 3, so "a", the oldest, goes. A
  // damaged copy counts as empty.
  expectMeetings(
      value, {{list({entry("a", 5)}), list({entry("b", 1), entry("c", 9)}), false,
               list({entry("b", 1), entry("a", 5), entry("c", 9)})},
              {list({entry("a", 5, 1)}), list({entry("a", 9, 0)}), true, list({entry("a", 5, 1)})},
              {list({entry("a", 5, 0)}), list({entry("a", 9, 1)}), true, list({entry("a", 9, 1)})},
              {list({entry("a", 1), entry("b", 2)}), list({entry("c", 3), entry("d", 4)}), false,
               list({entry("b", 2), entry("c", 3), entry("d", 4)})},
              {list({entry("a", 5)}), R"({"codes":"damaged"})", true, list({entry("a", 5)})},
              {"7", list({entry("a", 5)}), false, list({entry("a", 5)})}});
}

TEST(CodeListValue, WhatOnlyTheSecondListHasFollowsInReverse) {
  // The number 12 and the text "12" are the same code, and the first list's form is kept. The
  // repeated "b" appears once.
  const Json combined = CodeListValue::getCombinedArrayWithUniqueValues(
      {{{"code", 12}}}, {{{"code", "12"}}, {{"code", "b"}}, {{"code", "c"}}, {{"code", "b"}}},
      "timestamp");
  EXPECT_EQ(R"([{"code":12},{"code":"b"},{"code":"c"}])", engine::writeJson(combined));
}

}  // namespace
}  // namespace tarso
