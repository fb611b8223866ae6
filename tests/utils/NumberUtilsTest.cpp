/*
 * Checks the sign and the limits of the common divisor.
 */
#include <gtest/gtest.h>

#include <limits>

#include "utils/NumberUtils.h"

namespace tarso {

TEST(NumberUtils, TheCommonDivisorKeepsTheSignOfTheRemainders) {
  // The remainders go 4, -6, 4, -2, 0, and the last one before zero is the result.
  EXPECT_EQ(NumberUtils::getGreatestCommonDivisor(4, -6), -2);
  EXPECT_EQ(NumberUtils::getGreatestCommonDivisor(-4, 6), 2);
  EXPECT_EQ(NumberUtils::getGreatestCommonDivisor(-5, 0), -5);
  // In C++ the remainder of the smallest int by -1 overflows, so this needs its own case.
  EXPECT_EQ(NumberUtils::getGreatestCommonDivisor(std::numeric_limits<int>::min(), -1), -1);
}

}  // namespace tarso
