/*
 * Reads theme values of each edition by key and compares them with what that edition should show.
 * themeOf() drops the services, sets the edition and returns the new theme, and TearDown() goes
 * back to "KT" because the edition outlives the test.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"

namespace tarso {

using K = ThemeKeys;

struct SkinThemeTest : testing::Test {
  void TearDown() override { themeOf("KT"); }

  static const SkinTheme& themeOf(const char* edition) {
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    return SkinTheme::instance();
  }
};

TEST_F(SkinThemeTest, AnEditionChangesSomeValuesAndKeepsTheRest) {
  struct Edition {
    const char* name;
    double title, keylineAlpha;
    const char* flash;
    bool yellowResults, invertedHeader;
  };
  // Among these keys "MQ" differs from "KT" in the inverted header alone, while "LQX" changes the
  // other four and keeps that one.
  for (const Edition& edition : {
           Edition{"KT", Colours::BLACK, 0.4, "buyBg2", false, true},
           Edition{"LQX", Colours::YELLOW, 1, "TileBgHilight", true, true},
           Edition{"MQ", Colours::BLACK, 0.4, "buyBg2", false, false},
       }) {
    SCOPED_TRACE(edition.name);
    const SkinTheme& theme = themeOf(edition.name);
    EXPECT_EQ(theme.getNumber(K::PANEL_TITLE_COLOUR), edition.title);
    EXPECT_EQ(theme.getNumber(K::TEXT_INPUT_KEYLINE_ALPHA), edition.keylineAlpha);
    EXPECT_EQ(theme.getString(K::HERRING_FLASH), edition.flash);
    EXPECT_EQ(theme.getBoolean(K::HAS_YELLOW_RESULTS_BG), edition.yellowResults);
    EXPECT_EQ(theme.getBoolean(K::INVERT_HEADER_TITLE), edition.invertedHeader);
  }
}

TEST_F(SkinThemeTest, AMissingNumberIsNoneAndAnythingElseAnError) {
  // 0 is a real value and -1 means that there is none, so a caller must test for -1 and not for 0.
  // Strings and switches have no such mark and throw when the key is unknown.
  EXPECT_EQ(themeOf("KT").getNumber(K::CREATE_A_PUZZLE_TITLE_COLOUR), 0);
  EXPECT_EQ(themeOf("LQX").getNumber(K::CREATE_A_PUZZLE_TITLE_COLOUR), -1);
  // The theme is still that of "LQX", set by the line above.
  EXPECT_THROW(SkinTheme::instance().getString("NO_BOX"), engine::Error);
  EXPECT_THROW(SkinTheme::instance().getBoolean("NO_SWITCH"), engine::Error);
}

}  // namespace tarso
