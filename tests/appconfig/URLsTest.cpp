/*
 * Looks up each server's address by name and again with "STAGING_" in front, and expects two
 * different, non-empty results. An unknown name gives an empty string, so the checks against ""
 * are what catches a missing entry.
 */
#include <gtest/gtest.h>

#include "appconfig/URLs.h"

namespace tarso {

TEST(URLs, ServersHaveATwinForTests) {
  const URLs& urls = URLs::instance();
  for (const std::string name :
       {"TARSO_DATA_SERVER", "TARSO_UGC_DATA_SERVER", "TARSO_USERS_SERVER", "TARSO_ASSETS_SERVER",
        "TARSO_ADMIN_SERVER", "TARSO_NEWS_ASSETS_LOCATION", "TARSO_DAILY_ASSETS_LOCATION",
        "TARSO_PUZZLE_BG_ASSETS_LOCATION"}) {
    EXPECT_NE(urls.getURL(name), "") << name;
    EXPECT_NE(urls.getURL("STAGING_" + name), "") << name;
    EXPECT_NE(urls.getURL("STAGING_" + name), urls.getURL(name));
  }
  EXPECT_EQ(urls.getAssetsURL(true), urls.getURL("STAGING_TARSO_ASSETS_SERVER"));
  EXPECT_EQ(urls.getURL("NO_SUCH_URL"), "");
}

}  // namespace tarso
