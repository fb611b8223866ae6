/*
 * Checks that switches and named extras outlive a restart, and what happens to them when the
 * device's copy meets the cloud's. Two stores hold the switches and a third keeps values under
 * free names. After restart() the tests fetch the stores through instance() again, so they read
 * what was saved and not what a held reference remembers.
 */
#include "persistance/store/Settings.h"
#include "persistance/store/SettingsLocal.h"
#include "persistance/store/StoreExtras.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class SettingsTest : public StoreFixture {};

TEST_F(SettingsTest, SurviveARestartAndReturnToTheirDefaults) {
  EXPECT_TRUE(Settings::instance().remindersEnabled());
  EXPECT_TRUE(SettingsLocal::instance().soundEnabled());
  Settings::instance().setRemindersEnabled(false);
  SettingsLocal::instance().setSoundEnabled(false);
  restart();
  EXPECT_FALSE(Settings::instance().remindersEnabled());
  EXPECT_FALSE(SettingsLocal::instance().soundEnabled());
  EXPECT_TRUE(SettingsLocal::instance().musicEnabled());
  Settings::instance().clearAll();
  EXPECT_TRUE(Settings::instance().remindersEnabled());
}

TEST_F(SettingsTest, AnExtraThatWasNeverSetIsZero) {
  StoreExtras& extras = StoreExtras::instance();
  EXPECT_EQ(0, extras.getExtraData("nagCount"));
  extras.incrementExtraDataValue("nagCount");
  EXPECT_EQ(1, extras.getExtraData("nagCount"));
  extras.setExtraData("mostRecentPack", "p1");
  // The stored "p1" is no number and counts as 0, so adding 2 gives 2.
  extras.incrementExtraDataValue("mostRecentPack", 2);
  EXPECT_EQ(2, extras.getExtraData("mostRecentPack"));
}

TEST_F(SettingsTest, AnExtraThatWasSetWhileSignedOutReachesTheCloudUnasked) {
  cloud->isReachable = false;
  StoreExtras::instance().setExtraData("userName", "Ann");
  restart();
  cloud->isReachable = true;
  // Timestamp 0 belongs to a value that was never set, so the device's own stamp beats it.
  cloud->objects["extras_userName"] = R"({"timestamp":0,"value":0})";
  // Creating the store has to be enough to queue the upload, as no getter or setter is called
  // after the restart.
  StoreExtras::instance();
  cloud->sendEverything();
  EXPECT_EQ("Ann", cloud->get("extras_userName")["value"]);
}

TEST_F(SettingsTest, ADeviceThatNoLongerSignsInKeepsNoOtherFromIt) {
  // Though stamped 9 and alone, the cloud's 1 must not switch this device over.
  cloud->objects["extras_skipGameServiceLogin"] = R"({"timestamp":9,"value":1})";
  EXPECT_EQ(0, StoreExtras::instance().getExtraData("skipGameServiceLogin"));
  cloud->sendEverything();
  EXPECT_EQ(0, StoreExtras::instance().getExtraData("skipGameServiceLogin"));
  StoreExtras::instance().setExtraData("skipGameServiceLogin", 1);
  restart();
  EXPECT_EQ(1, StoreExtras::instance().getExtraData("skipGameServiceLogin"));
}

}  // namespace
}  // namespace tarso
