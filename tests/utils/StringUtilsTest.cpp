/*
 * Checks small text helpers, including characters outside ASCII.
 */
#include <gtest/gtest.h>

#include "utils/StringUtils.h"

namespace tarso {

TEST(StringUtils, TrimsEveryKindOfBlank) {
  // The no-break space and the wide ideographic space count as blanks too, but the space inside
  // the name stays.
  EXPECT_EQ(StringUtils::trim(" \t\u00A0Zoë R.\u3000\n"), "Zoë R.");
  EXPECT_EQ(StringUtils::trim(" \n "), "");
}

TEST(StringUtils, PadsWithZerosButNeverCuts) {
  EXPECT_EQ(StringUtils::zeroPad("7", 2), "07");
  EXPECT_EQ(StringUtils::zeroPad("123", 2), "123");
}

TEST(StringUtils, SplitsAtTheFirstMarker) {
  EXPECT_EQ(StringUtils::beforeFirst("Android 9 x", " "), "Android");
  EXPECT_EQ(StringUtils::afterFirst("a=b=c", "="), "b=c");
  // Without the marker both functions return an empty text, not the whole input.
  EXPECT_EQ(StringUtils::beforeFirst("Android", " "), "");
  EXPECT_EQ(StringUtils::afterFirst("Android", " "), "");
}

TEST(StringUtils, StraightensQuotationMarks) {
  // Curly quotation marks become straight ones, while other letters such as é are kept.
  EXPECT_EQ(StringUtils::standariseCharacters("“Don’t” é‘"), "\"Don't\" é'");
}

}  // namespace tarso
