/*
 * Switches between editions and checks which services and settings each of them gets. The edition
 * is global, so every test leaves "KT" behind for the next.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appconfig/DevBuild.h"
#include "appconfig/GameConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"

namespace tarso {

struct AppConfigTest : testing::Test {
  void TearDown() override { startAs("KT"); }

  static void startAs(const char* edition) {
    // Instances made for the former edition would otherwise live on and answer for the new one.
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
  }
};

TEST_F(AppConfigTest, TheEditionChoosesTheServices) {
  startAs("LQX");
  EXPECT_TRUE(GameConfig::instance().usesHeader());
  startAs("MQ");
  EXPECT_FALSE(GameConfig::instance().usesHeader());

  DevBuild::instance().setAdminMode(true);
  EXPECT_TRUE(DevBuild::instance().shouldUseNewsDev());
  EXPECT_FALSE(DevBuild::instance().shouldUseGameViewDev());

  startAs("KT");
  EXPECT_FALSE(DevBuild::instance().adminMode()) << "admin mode ends with the process";
  DevBuild::instance().toggleAdminMode();
  EXPECT_TRUE(DevBuild::instance().shouldUseGameViewDev());
}

TEST_F(AppConfigTest, AnUnknownEditionIsRefused) {
  EXPECT_THROW(AppConfig::setEdition("XX"), engine::Error);
  // A refused name leaves the edition as it was: "KT", from the TearDown() before or from the
  // start.
  EXPECT_EQ(AppConfig::APP_TYPE, "KT");
}

}  // namespace tarso
