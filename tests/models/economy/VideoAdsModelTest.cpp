#include "app/PackLoader.h"
#include "debug/Debug.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackData.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreNoAdDays.h"
#include "ports/BusyOverlay.h"
#include "services/adverts/VideoAds.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class ScriptedAdverts : public VideoAds {
 public:
  bool hasInterstitial() override { return isReady; }
  void showInterstitial(const engine::Callback<>&, const engine::Callback<>& closed) override {
    close = closed;
  }
  void clearCallbacks() override { close = {}; }
  bool isReady = true;
  engine::Callback<> close;
};

class ScriptedCover : public BusyOverlay {
 public:
  void show(const BusyLook&, const engine::Callback<>& touched) override { touch = touched; }
  void hide() override { touch = {}; }
  engine::Callback<> touch;
};

class VideoAdsModelTest : public StoreFixture {
 protected:
  VideoAdsModelTest() { start("KT"); }

  void start(const char* edition) {
    restart(edition);
    adverts = engine::provide<VideoAds, ScriptedAdverts>();
    cover = engine::provide<BusyOverlay, ScriptedCover>();
  }
  VideoAdsModel& model() { return VideoAdsModel::instance(); }
  bool request(bool force = false) {
    return model().showInterstitial([&](bool shown) { answers += shown ? "shown " : "none "; },
                                    force);
  }
  void wait(double milliseconds) { engine::Time::instance().advance(milliseconds); }
  void enterPack(const char* id) {
    PackLoader::instance().forceDummyPackData(std::make_shared<PackData>(0, id));
  }

  std::shared_ptr<ScriptedAdverts> adverts;
  std::shared_ptr<ScriptedCover> cover;
  std::string answers;
};

TEST_F(VideoAdsModelTest, KeepsFiveMinutesBetweenAdverts) {
  EXPECT_TRUE(request());
  wait(299999);
  EXPECT_FALSE(request());
  EXPECT_TRUE(request(true));
  wait(300000);
  EXPECT_TRUE(request());
  model().resetInterstitialTimer();
  EXPECT_FALSE(request());
  Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS = true;
  EXPECT_TRUE(request());
  Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS = false;
}

TEST_F(VideoAdsModelTest, AnswersOnceHoweverTheAdvertEnds) {
  request();
  EXPECT_EQ("", answers);
  const engine::Callback<> touch = cover->touch;
  touch();
  adverts->close();
  EXPECT_EQ("shown ", answers);
  EXPECT_FALSE(cover->touch);
}

TEST_F(VideoAdsModelTest, AnAdvertThatFollowsAnotherKeepsItsCallbacks) {
  model().showInterstitial([&](bool) { request(true); }, true);
  adverts->close();
  adverts->close();
  EXPECT_EQ("shown ", answers);
}

TEST_F(VideoAdsModelTest, WithoutAnAdvertThePlayGoesOnAtOnce) {
  adverts->isReady = false;
  EXPECT_FALSE(request());
  EXPECT_FALSE(request());
  EXPECT_EQ("none none ", answers);
  EXPECT_EQ(2, model().interstitialCount());
  EXPECT_EQ(NOW - 600000, model().getTimoutDate());
}

TEST_F(VideoAdsModelTest, BeginnersAndAdFreePlayersSeeNone) {
  enterPack("trv_b01_00");
  EXPECT_FALSE(request());
  EXPECT_TRUE(request(true));
  enterPack("trv_b01_01");
  StoreNoAdDays::instance().addDays(1);
  EXPECT_FALSE(request(true));

  start("MQ");
  EXPECT_FALSE(request(true));
  StoreGoldenPieces::instance().levelUp(0);
  EXPECT_TRUE(request());
}

}  // namespace
}  // namespace tarso
