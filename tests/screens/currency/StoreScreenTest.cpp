#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/display/Quad.h"
#include "models/economy/SoftCurrency.h"
#include "models/economy/VideoAdsModel.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreNoAdDays.h"
#include "resources/Backgrounds.h"
#include "screens/currency/StoreScreen.h"
#include "tests/GameScreen.h"
#include "tests/screens/ScriptedPopups.h"

namespace tarso {

/// Says what the upsell for free coins would be answered.
struct StorePopups : ScriptedPopups {
  bool showFreeCoinVideoUpsell(const engine::Callback<>& cancelled,
                               const engine::Callback<>& collected,
                               const engine::Callback<>& videoClosed) override {
    if (choice == "cancel") cancelled();
    if (choice == "collect") collected();
    if (choice == "video") videoClosed();
    return !choice.empty();
  }
  void showInternetFailureDialog(const engine::Callback<>&) override { title = "OFFLINE"; }
  void showVIPBonus() override { ++bonuses; }

  std::string choice;  // empty: there is no video
  int bonuses = 0;
};

struct StoreScreenTest : GameScreen {
  StoreScreenTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
    engine::provide<PopupManager, StorePopups>();
    SoftCurrency::instance().collectFreeCoins(0);
  }

  void show() {
    stage().removeChildren();
    screen = stage().addChild(engine::make<StoreScreen>());
    driver().wait(0.3);
  }
  static StorePopups& popups() { return static_cast<StorePopups&>(PopupManager::instance()); }
  static int coins() { return StoreCoins::instance().getCoins(); }

  const engine::ScriptedDevice device;
  std::shared_ptr<StoreScreen> screen;
};

TEST_F(StoreScreenTest, PagesPayOnceAndLeaveNoGap) {
  show();
  const int before = coins();
  const auto placeOf = [&](const char* text) { return driver().find(text)->toGlobal({0, 0}); };
  const engine::Point mailingList = placeOf("JOIN MAILING LIST");
  driver().tapOn("JOIN MAILING LIST");
  driver().wait(0.1);
  EXPECT_EQ(coins(), before + 100);
  EXPECT_EQ(device.browser->opened.size(), 1);
  EXPECT_EQ(driver().find("JOIN MAILING LIST"), nullptr);
  EXPECT_EQ(placeOf("LIKE ON FACEBOOK"), mailingList);
  show();
  EXPECT_EQ(driver().find("JOIN MAILING LIST"), nullptr);
}

TEST_F(StoreScreenTest, FreeCoinsAreDoubledForAVideo) {
  for (const auto& [choice, reward] :
       {std::pair("", 30), {"collect", 30}, {"video", 60}, {"cancel", 0}}) {
    engine::Time::instance().set(SoftCurrency::instance().getDateForNextFreeCoinCollection() + 1);
    show();
    popups().choice = choice;
    const int before = coins();
    driver().tapOn("FREE COINS");
    EXPECT_EQ(coins(), before + reward) << choice;
    driver().tapOn("FREE COINS");
    EXPECT_EQ(coins(), before + reward) << "there are no more";
  }
}

TEST_F(StoreScreenTest, ATouchReachesNothingThatIsHidden) {
  engine::Time::instance().set(SoftCurrency::instance().getDateForNextFreeCoinCollection() + 1);
  show();
  screen->scrollTo(-130);  // with the free coins below the title
  const int before = coins();
  driver().tapOn("STORE");
  EXPECT_EQ(coins(), before);

  resize(640, 1800);  // where the list ends far above the bottom
  show();
  int touches = 0;
  const auto menu = stage().addChildAt(engine::make<engine::Quad>(320, 900), 0);
  menu->touched.add([&](engine::TouchEvent&) { ++touches; });
  driver().tap({160, 890});
  EXPECT_EQ(touches, 0);
}

TEST_F(StoreScreenTest, DaysWithoutAdvertsCostCoinsAndBringABonus) {
  show();
  screen->scrollTo(-1000);
  StoreCoins::instance().spendCoins(coins());
  driver().tapOn("7 DAYS NO ADS");
  EXPECT_EQ(popups().title, "NOT ENOUGH COINS");
  StoreCoins::instance().earnCoins(1001);
  driver().tapOn("7 DAYS NO ADS");
  EXPECT_EQ(popups().caption, "Get 7 DAYS NO ADS for 1000 coins?");
  popups().title = "?";
  StoreCoins::instance().spendCoins(2);  // on another phone
  popups().press(1);
  driver().wait(0.1);
  EXPECT_EQ(popups().title, "NOT ENOUGH COINS");
  EXPECT_EQ(StoreNoAdDays::instance().getDays(), -1);
  StoreCoins::instance().earnCoins(2);
  driver().tapOn("7 DAYS NO ADS");
  popups().title = "?";
  popups().press(1);
  driver().wait(0.1);
  EXPECT_EQ(coins(), 1);

  engine::Time::instance().advance(36 * 3600 * 1000.0);
  ASSERT_TRUE(VideoAdsModel::instance().noAdsVIP());
  show();
  driver().tapOn("FREE COINS");
  EXPECT_TRUE(popups().pendingVIPBonus);
  EXPECT_EQ(popups().bonuses, 0) << "the coins are still in flight";
  driver().wait(8);
  EXPECT_EQ(popups().bonuses, 1);
}

}  // namespace tarso
