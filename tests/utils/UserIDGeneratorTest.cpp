/*
 * Checks that random draws reach both ends of the ID alphabet.
 */
#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "utils/UserIDGenerator.h"

namespace tarso {

TEST(UserIDGenerator, TheWholeAlphabetIsReached) {
  // The draws pick from 32 characters: 0.25 * 32 = 8 gives A, 0.999 gives the last, Z.
  engine::Random::instance().feed({0, 0.25, 0.5, 0.75, 0.999, 0.03125, 0.3, 0.6});
  EXPECT_EQ(UserIDGenerator::getRandomIdString(), "2AJSZ3BM");
}

}  // namespace tarso
