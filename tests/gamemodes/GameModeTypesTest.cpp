/*
 * Checks how a mode's type is turned into its letter and back, split into its known parts, and
 * given an icon. Unknown input is no error here: it falls back to standard, is left out, or gives
 * an empty name.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamemodes/GameModeTypes.h"

namespace tarso {
namespace {

TEST(GameModeTypes, LettersReadBackToTheirType) {
  for (const std::string_view type : GameModeTypes::CHALLENGE_TYPES) {
    // This holds only while no two challenges share a letter, as the second would read back as the
    // first.
    EXPECT_EQ(type, GameModeTypes::getTypeFromEncoded(GameModeTypes::getEncodedFromType(type)));
  }
  for (const char* type : {"standard", "classic", "blitz-mirror"}) {
    // A combined mode gets the S as well, so its parts cannot be read back from the letter.
    EXPECT_EQ("S", GameModeTypes::getEncodedFromType(type));
  }
  for (const char* letter : {"S", "z", "X", ""}) {
    EXPECT_EQ("standard", GameModeTypes::getTypeFromEncoded(letter));
  }
}

TEST(GameModeTypes, FindsTheKnownModesOfACombinedOne) {
  EXPECT_THAT(GameModeTypes::getModesWithinType("blitz-foo-mirror"),
              testing::ElementsAre("blitz", "mirror"));
}

TEST(GameModeTypes, NamesTheIconsThatExist) {
  EXPECT_EQ("mode_icon_jumbo", GameModeTypes::getIconName("patience"));
  EXPECT_EQ("mode_icon_blind", GameModeTypes::getIconName("blind"));
  EXPECT_EQ("", GameModeTypes::getIconName("golden"));
}

}  // namespace
}  // namespace tarso
