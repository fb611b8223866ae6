#include "appconfig/menus/MainMenu.h"
#include "persistance/store/StoreNews.h"
#include "persistance/store/StoreUGC.h"
#include "screens/mainmenu/TitleScreen.h"
#include "tests/screens/mainmenu/MenuFixture.h"

namespace tarso {

struct TitleScreenTest : MenuFixture {
  TitleScreenTest() { loadPacks({{"trv_b01_00", 3}, {"trv_b01_01", 30}}); }

  void show() {
    const auto dispatcher = engine::make<SignalDispatcher>();
    listenTo(*dispatcher);
    title = stage().addChild(engine::make<TitleScreen>(PackMenuScreen::Options{
        .contents = MainMenu::instance().root().contents, .signalDispatcher = dispatcher}));
    driver().wait(0.2);
  }
  /// To somebody who has read the one before.
  static void receiveNews() {
    StoreNews::instance().addRecentlyReadNewsId(4, PersistentData::now());
    StoreNews::instance().setLatestRecievedNewsId(5, PersistentData::now());
  }
  std::string tapOnSettings() {
    driver().tap({20, 20});
    return chosen();
  }
  std::shared_ptr<TitleScreen> title;
};

TEST_F(TitleScreenTest, TheHeaderMakesWayForTheListAlsoUnderAFinger) {
  show();
  EXPECT_EQ(tapOnSettings(), "selectSettings");
  title->scrollTo(-230);
  EXPECT_EQ(tapOnSettings(), "selectDailyShuffle");
  resize(1136, 640);
  driver().wait(0.3);
  EXPECT_EQ(tapOnSettings(), "selectSettings") << "lying screens have room for both";
}

TEST_F(TitleScreenTest, OfTwoFingersTheFirstChooses) {
  show();
  for (const double settingsOrNews : {20, 60}) {
    driver().press(1, {160, 250});
    driver().press(2, {settingsOrNews, 20});
    driver().lift(1);
    driver().lift(2);
    EXPECT_EQ(chosen(), "selectDailyShuffle");
  }
}

TEST_F(TitleScreenTest, ThePressOnTheNewsRebuildsTheListUnderIt) {
  receiveNews();
  StoreUGC::instance().setNumPlayedShuffles(1, PersistentData::now());
  show();
  ASSERT_TRUE(driver().find("YOU HAVE NEWS"));
  StoreNews::instance().addRecentlyReadNewsId(5, PersistentData::now());  // as the news do at once
  driver().tapOn("YOU HAVE NEWS");
  EXPECT_EQ(chosen(), "selectNews");
  EXPECT_FALSE(driver().find("YOU HAVE NEWS"));
  EXPECT_TRUE(driver().find("CREATE A PUZZLE"));
}

TEST_F(TitleScreenTest, NewsWaitForTheFirstShuffle) {
  receiveNews();
  show();
  EXPECT_FALSE(driver().find("YOU HAVE NEWS"));
}

}  // namespace tarso
