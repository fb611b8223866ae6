/*
 * Puts four merge rules for smaller values through expectMeetings: a growing array, a smallest
 * number and two kinds of nested value. Each case names the device's copy, the cloud's, whether
 * the device is up to date, and the result.
 */
#include "engine/base/Json.h"
#include "persistance/store/values/MinNumericValue.h"
#include "persistance/store/values/NestedValue.h"
#include "persistance/store/values/NonDestructiveArrayValue.h"
#include "tests/persistance/store/values/Rule.h"

namespace tarso {
namespace {

std::string nested(const engine::Json& value, int timestamp) {
  return engine::writeJson({{"n", {{"value", value}, {"timestamp", timestamp}}}});
}

TEST(NonDestructiveArrayValue, OnlyGrows) {
  NonDestructiveArrayValue value;
  // Repeats and order in the cloud's list don't matter: if the device has all its elements, it is
  // up to date. A copy that is no array adds nothing.
  expectMeetings(value, {{"", "", false, "[]"},
                         {R"(["a","b"])", R"(["b","c"])", false, R"(["a","b","c"])"},
                         {R"(["a","b"])", R"(["b","a","a"])", true, R"(["a","b"])"},
                         {R"(["a"])", "5", false, R"(["a"])"}});
}

TEST(MinNumericValue, TheSmallerOneCountsUnlessItIsTheDefault) {
  MinNumericValue value;
  // 0 means not set, so it loses to 9 and to 7 although it is smaller.
  expectMeetings(value, {{"0", "9", false, "9"},
                         {"7", "9", false, "7"},
                         {"7", "0", false, "7"},
                         {"7", "7", true, "7"}});
}

TEST(MostRecentNestedValue, OnATieTheDevicesStays) {
  MostRecentNestedValue value("n", 0);
  expectMeetings(value, {{nested(1, 5), nested(2, 5), true, nested(1, 5)},
                         {nested(1, 5), nested(2, 6), false, nested(2, 6)}});
}

TEST(NonDefaultNestedValue, ASwitchTurnedOnAnywhereSpreads) {
  NonDefaultNestedValue value("n", false);
  // true wins with stamp 1 against 9, as time doesn't decide between a default and another value.
  // Two defaults leave nothing to merge.
  expectMeetings(value, {{nested(false, 9), nested(true, 1), false, nested(true, 1)},
                         {nested(true, 1), nested(false, 9), true, nested(true, 1)},
                         {nested(false, 1), nested(false, 9), true, ""}});
}

}  // namespace
}  // namespace tarso
