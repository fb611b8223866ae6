/*
 * Checks the helpers for UTF-8 text: upper case, counting, splitting and sorting keys.
 */
#include <gtest/gtest.h>

#include "engine/base/Text.h"

namespace engine {
namespace {

TEST(Text, UpperCasesByUnicode) { EXPECT_EQ("STRASSE ÉÙŒĞÑ 中", toUpper("straße éùœğñ 中")); }

TEST(Text, CountsCharactersAndSurvivesBrokenOnes) {
  EXPECT_EQ(4u, characterCount("aé中😀"));
  // The byte FF can't occur in UTF-8 and turns into the replacement character U+FFFD.
  EXPECT_EQ(
      "a\xEF\xBF\xBD"
      "b",
      toUtf8(toCharacters("a\xFF"
                          "b")));
}

TEST(Text, PartsJoinToTheTextThatWasSplit) {
  // Empty parts have to be kept, or ";a;;b;" would lose semicolons.
  for (const char* text : {"", "a", ";a;;b;"}) EXPECT_EQ(text, join(split(text, ';'), ";"));
  EXPECT_EQ("2, 30", join(std::vector<int>{2, 30}, ", "));
}

TEST(Text, SortsLikeADictionary) {
  // Case and accents don't count, so the fourth letters decide, A before E.
  EXPECT_LT(toSortingKey("ALBÂNIA"), toSortingKey("Alberta"));
  EXPECT_LT(toSortingKey("Österreich"), toSortingKey("PANAMA"));
  EXPECT_LT(toSortingKey("丹麦"), toSortingKey("中国"));  // Dānmài, Zhōngguó
  // A text that can't be decoded is its own key.
  EXPECT_EQ("a\xFF", toSortingKey("a\xFF"));
}

}  // namespace
}  // namespace engine
