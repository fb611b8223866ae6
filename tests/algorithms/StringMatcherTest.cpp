/*
 * Compares words for shared runs of letters, first as plain strings and then over all pairs in a
 * list.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/StringMatcher.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(StringMatcher, FindsRunsThatCannotBeContinued) {
  EXPECT_THAT(StringMatcher::getCommonSubstrings("CATS", "SCAT"), ElementsAre("CAT"));
  // AB appears twice because each half also matches the other one, beside the full match. Single
  // letters are not listed, such as the S in the pair before.
  EXPECT_THAT(StringMatcher::getCommonSubstrings("ABAB", "ABAB"), ElementsAre("AB", "AB", "ABAB"));
  EXPECT_THAT(StringMatcher::getCommonSubstrings("AAA", "AA"), ElementsAre("AA", "AA"));
  EXPECT_THAT(StringMatcher::getCommonSubstrings("CATS", ""), IsEmpty());
}

TEST(StringMatcher, ListsEachTextOfAllPairsOnce) {
  EXPECT_THAT(StringMatcher::getDuplicateSubstrings({Word::createHorizontalWord("CATS", 0, 0),
                                                     Word::createHorizontalWord("SCAT", 2, 0),
                                                     Word::createHorizontalWord("CATTLE", 4, 0)}),
              ElementsAre("CAT"));
}

}  // namespace
}  // namespace tarso
