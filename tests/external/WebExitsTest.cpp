#include "appconfig/URLs.h"
#include "engine/device/Device.h"
#include "engine/device/ScriptedDevice.h"
#include "external/WebExits.h"
#include "persistance/UserData.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using WebExitsTest = StoreFixture;

TEST_F(WebExitsTest, APageThatWasVisitedIsNotOfferedAgain) {
  const std::tuple<void (WebExits::*)(), const char*, const char*> exits[] = {
      {&WebExits::gotoDeveloperPage, "DEVELOPER_URL_DROID", "dontShowMoreGames"},
      {&WebExits::gotoMailingListSignupPage, "SUBSCRIBE_URL", "dontShowSubscribe"},
      {&WebExits::gotoFacebookPage, "FACEBOOK_URL", "dontShowFacebookLike"},
      {&WebExits::gotoTwitterPage, "TWITTER_URL", "dontShowTwitterFollow"},
      {&WebExits::rateAppLegacy, "RATE_URL_DROID", "dontShowRatings"},
  };
  for (const auto& [visit, page, invitation] : exits) {
    const engine::ScriptedDevice device;
    (WebExits::instance().*visit)();
    EXPECT_EQ(std::vector{URLs::instance().getURL(page)}, device.browser->opened);
    restart();
    UserData::instance().loadUserData();
    EXPECT_EQ(1, UserData::extras().getExtraData(invitation)) << invitation;
  }
}

TEST_F(WebExitsTest, TheStoreIsAskedWhereItCanBe) {
  WebExits::instance().rateAppNative();
  EXPECT_FALSE(WebExits::instance().maybeShowingNativeRater);
  restart();
  const engine::ScriptedDevice device;
  WebExits::instance().rateAppNative();
  EXPECT_TRUE(WebExits::instance().maybeShowingNativeRater);
  EXPECT_EQ(1, device.storePrompt->requests);
}

TEST_F(WebExitsTest, TheSystemsVersionIsItsFirstNumber) {
  for (const auto& [system, version] :
       {std::pair("iPhone OS 16.4.1 iPhone13,2", 16), {"Linux 6.1", 6}, {"Linux", 0}}) {
    engine::Device::setOperatingSystem(system);
    EXPECT_EQ(version, WebExits::iOSVersion()) << system;
  }
  engine::Device::setOperatingSystem("");
}

}  // namespace
}  // namespace tarso
