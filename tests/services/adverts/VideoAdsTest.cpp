#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "engine/device/ScriptedAdverts.h"
#include "services/adverts/InterstitialsAds.h"
#include "services/adverts/IronSourcePlatform.h"
#include "services/adverts/VideoAds.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class VideoAdsTest : public engine::TemporaryFiles {
 protected:
  VideoAdsTest() {
    engine::Time::instance().set(0);
    ads().stopSignal.add([this] { log += "stop "; });
    ads().logged.add([this](const std::string& event, const std::string& platform) {
      if (event == "close" || event == "startTimeout") log += platform + " " + event + " ";
    });
  }

  static VideoAds& ads() { return VideoAds::instance(); }

  static void wait(double milliseconds) {
    engine::Time::instance().advance(milliseconds);
    engine::Timers::instance().advance(milliseconds);
  }

  void showVideo() {
    ads().showRewardedVideo([this] { log += "started "; }, [this] { log += "rewarded "; },
                            [this] { log += "closed "; });
  }

  const std::shared_ptr<engine::ScriptedAdverts> device =
      engine::provide<engine::Adverts, engine::ScriptedAdverts>();
  std::string log;
};

TEST_F(VideoAdsTest, TellsHowAVideoWent) {
  struct Case {
    engine::Conduct conduct;
    std::string log;
  };
  const Case cases[] = {
      {{}, "started rewarded ironsource close stop closed "},
      {{.refuses = true}, "ironsource close stop closed "},
      {{.isSilent = true}, "ironsource startTimeout "},
      {{.delay = 11000}, "ironsource startTimeout started rewarded ironsource close stop closed "},
  };
  ads().init({.platformList = {"ironsource"}});
  for (const Case& each : cases) {
    SCOPED_TRACE(each.log);
    log.clear();
    device->manners->conduct = each.conduct;
    showVideo();
    wait(13000);
    EXPECT_EQ(log, each.log);
    ads().clearCallbacks();
  }
  device->manners->soldOut = "ironsource";
  log.clear();
  showVideo();
  wait(13000);
  EXPECT_EQ(log, "");
}

TEST_F(VideoAdsTest, TheEndOfOneIsNotTakenForThatOfTheNext) {
  ads().init({.platformList = {"ironsource"}});
  showVideo();
  wait(10);
  log.clear();
  device->manners->conduct.isSilent = true;
  showVideo();
  EXPECT_EQ(log, "stop closed ") << "nobody loses what the first one earned";
  wait(5000);
  EXPECT_EQ(log, "stop closed ");
}

TEST_F(VideoAdsTest, TwoEndsInARowCountAsOne) {
  ads().init({.platformList = {"ironsource"}});
  for (const double delay : {100, 200}) {
    device->manners->conduct.delay = delay;
    showVideo();
  }
  wait(201);
  log.clear();
  device->manners->conduct.isSilent = true;
  showVideo();
  wait(5000);
  EXPECT_EQ(log, "stop closed ") << "the next one is still on the screen";
}

TEST_F(VideoAdsTest, WhoeverLeavesTheWaitForThePlayersAnswerSeesNoAdvert) {
  ads().init({.platformList = {"ironsource"}});
  device->authorisation = engine::Authorisation::NotDetermined;
  showVideo();
  ads().clearCallbacks();
  device->identifierAuthorisationChanged.dispatch();
  wait(1000);
  EXPECT_EQ(log, "");
}

TEST_F(VideoAdsTest, ThePlatformThatHasAVideoShowsIt) {
  ads().init({.admob_rewardedvideo_unitId = "unit", .platformList = {"ironsource", "admob"}});
  device->manners->soldOut = "ironsource";
  EXPECT_FALSE(ads().hasRewardedVideo());
  wait(121000);
  EXPECT_FALSE(ads().hasRewardedVideo()) << "the next platform has its turn, and is to start";
  wait(1000);
  EXPECT_TRUE(ads().hasRewardedVideo());
  showVideo();
  wait(1000);
  EXPECT_EQ(log, "started rewarded admob close stop closed ");
}

TEST_F(VideoAdsTest, WaitsForThePlayersAnswerWhateverItIs) {
  ads().init({.platformList = {"ironsource"}});
  device->authorisation = engine::Authorisation::NotDetermined;
  showVideo();
  wait(1000);
  EXPECT_EQ(log, "");
  device->identifierAuthorisationChanged.dispatch();
  wait(1000);
  EXPECT_NE(log, "");
}

TEST_F(VideoAdsTest, EverySixthFailureMakesAPlatformGiveUp) {
  const auto platform = engine::make<IronSourcePlatform>("key", "player");
  int errors = 0;
  platform->happened.add([&](const AdvertPlatformEvent& event) {
    if (event.type == AdvertPlatformEvent::ERROR) ++errors;
  });
  device->manners->conduct.refuses = true;
  for (int shows = 1; shows <= 18; ++shows) {  // the delay between retries outgrows any number
    platform->showRewardedVideo();
    wait(10);
    EXPECT_EQ(errors, shows / 6);
  }
}

TEST_F(VideoAdsTest, AMissingInterstitialIsAskedForEveryTenSeconds) {
  InterstitialsAds& ads = InterstitialsAds::instance();
  device->manners->conduct.refuses = true;
  ads.init({});
  wait(10);
  wait(11000);
  const int before = device->loads;
  EXPECT_FALSE(ads.hasInterstitial());
  wait(5000);
  EXPECT_FALSE(ads.hasInterstitial());
  EXPECT_EQ(device->loads, before + 1);

  device->manners->conduct = {};
  wait(6000);
  EXPECT_FALSE(ads.hasInterstitial());
  wait(10);
  EXPECT_TRUE(ads.hasInterstitial());
  int dismissed = 0;
  ads.showInterstitial([&] { ++dismissed; });
  wait(10);
  EXPECT_EQ(dismissed, 1);
}

}  // namespace
}  // namespace tarso
