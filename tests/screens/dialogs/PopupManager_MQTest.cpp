#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/data/Files.h"
#include "feed/GameDate.h"
#include "models/economy/SoftCurrency.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/StoreFeed.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "services/adverts/VideoAds.h"
#include "tests/screens/dialogs/PopupFixture.h"
#include "utils/DateUtils.h"

namespace tarso {
namespace {

struct PopupManager_MQTest : PopupFixture {
  PopupManager_MQTest() {
    restart("MQ");
    engine::provide<PopupManager, PopupManager_MQ>();
    layers().addTo(stage());
    popups().initialise(layers().screenHolder, layers().secondaryScreenHolder,
                        layers().dialogHolder);
    LevelModel::instance();  // which hears of the pieces
  }

  bool offer(const std::string& packId) {
    return popups().showPostPackPuzzleOffer(packId, 3, "standard", "pack_puzzle",
                                            [this](bool) { ++continued; });
  }
  int continued = 0;
};

TEST_F(PopupManager_MQTest, ANewLevelIsToldOnceAfterAPuzzleAndThenThePlayerGoesOn) {
  EXPECT_FALSE(offer("mq_classic_01"));
  SoftCurrency::instance().earn(LevelModel::piecesReqiuredToLevelUpFrom(1));
  EXPECT_FALSE(offer("mq_golden_01")) << "a challenge leads back to the gallery";
  EXPECT_TRUE(offer("mq_classic_00"));
  driver().wait(2);
  EXPECT_TRUE(sees("2")) << "the number changes once the ring is full";
  EXPECT_EQ(continued, 0);
  EXPECT_TRUE(press("CONTINUE"));
  EXPECT_EQ(continued, 1);
  EXPECT_FALSE(offer("mq_classic_01"));
}

TEST_F(PopupManager_MQTest, SaysWhichLevelSomethingWaitsFor) {
  popups().showLevelSummaryPopup({}, "need_higher_level", 8);
  EXPECT_TRUE(sees("LEVEL 8 REQUIRED"));
  EXPECT_TRUE(press("OK"));
  EXPECT_FALSE(popups().isShowingSomthing());
}

struct VideosOfTheDay : VideoAds {
  bool hasRewardedVideo() override { return isReady; }
  bool isReady = false;
};

TEST_F(PopupManager_MQTest, APuzzleOfAPackThatWaitsIsOfferedOnceADay) {
  const engine::Json pack = {
      {"id", "mq_special_cats"}, {"totalPuzzles", 3}, {"embeddedIcons", true}, {"modified", 9e9}};
  engine::Files::stored().write("packList.json",
                                engine::writeJson({{"packs", engine::Json::array({pack})}}));
  PackDataManager::instance().loadPackList();
  const engine::Json data = {{"pack_id", "mq_special_cats"},
                             {"puzzle_index", 2},
                             {"mode_index", 0},
                             {"puzzle_data", {{"jigsawTextureName", "tabby"}}}};
  const engine::Json item = {{"type", "sneak_special"}, {"data", data}};
  const double today = engine::millisecondsOf({2027, 0, 1, 12});  // a Friday has a place for it
  GameDate::instance().forceToday(today);
  StoreFeed::instance().setFeed({{{"date", DateUtils::dateToString(today)},
                                  {"appVersion", AppConfig::APP_VERSION},
                                  {"feed_items", engine::Json::array({item})}}});
  PopupManager_MQ& popups = static_cast<PopupManager_MQ&>(this->popups());
  std::string played;
  popups.menuSignal.add([&played](const std::string&, const std::any& choice) {
    played = std::any_cast<const MenuSignalTypes::SneakPeek&>(choice).puzzle->jigsawTextureName;
  });
  const auto videos = engine::provide<VideoAds, VideosOfTheDay>();
  const auto offer = [&] { return popups.showSneakPeekOffer([this](bool) { ++continued; }); };

  EXPECT_FALSE(offer()) << "no video could pay for it";
  videos->isReady = true;
  EXPECT_TRUE(offer());
  EXPECT_TRUE(press("Maybe later"));
  EXPECT_EQ(continued, 1);
  EXPECT_FALSE(offer());
  GameDate::instance().forceToday(DateUtils::addDays(today, 1));
  EXPECT_TRUE(offer());
  EXPECT_TRUE(press("PLAY"));
  EXPECT_EQ(played, "tabby");
  EXPECT_EQ(continued, 1);
}

}  // namespace
}  // namespace tarso
