#include "engine/platform/KeyCodes.h"
#include "screens/ScreenMemory.h"
#include "screens/mainmenu/MainMenuScreen.h"
#include "tests/screens/mainmenu/MenuFixture.h"

namespace tarso {

struct MainMenuScreenTest : MenuFixture {
  MainMenuScreenTest() { loadPacks({{"trv_b01_00", 3}, {"trv_b01_01", 30}, {"trv_dp_01", 6}}); }

  void show() {
    if (menu) menu->destroy();
    menu = stage().addChild(MainMenuScreen::instantiate());
    listenTo(*menu->signalDispatcher);
    driver().wait(0.2);
  }
  void tapOn(const char* text) { EXPECT_TRUE(driver().tapOn(text)) << text; }
  bool shows(const char* text) { return driver().find(text); }
  static std::vector<int>& order() { return ScreenMemory::instance().menuDrillOrder; }

  std::shared_ptr<MainMenuScreen> menu;
};

TEST_F(MainMenuScreenTest, OpensWhereThePlayerLeftIt) {
  show();
  EXPECT_EQ(popups->offers, 1);
  tapOn("PUZZLE PACKS");
  tapOn("THEMED PACKS");
  tapOn("ANIMALS 1");
  EXPECT_EQ(chosen(), "packSelect trv_b01_01");
  EXPECT_EQ(order(), (std::vector{0, 0}));

  show();
  EXPECT_TRUE(shows("ANIMALS 1"));
  EXPECT_EQ(popups->offers, 1);
  driver().key(engine::KEY_BACK);
  EXPECT_TRUE(shows("SHOWCASE PACKS"));
  driver().drag({20, 300}, {200, 310}, 0.2);
  EXPECT_TRUE(shows("CREATE A PUZZLE"));
  EXPECT_EQ(order(), std::vector<int>());
  EXPECT_EQ(popups->offers, 2) << "the player is back at the title";
}

TEST_F(MainMenuScreenTest, OffersComeOverAMenuThatIsInItsPlace) {
  resize(1136, 640);
  double left = 0;
  popups->whenOffered = [&] { left = driver().find("FREE DAILY SHUFFLE")->toGlobal({0, 0}).x; };
  show();
  EXPECT_EQ(left, driver().find("FREE DAILY SHUFFLE")->toGlobal({0, 0}).x);
}

TEST_F(MainMenuScreenTest, StopsAtACollectionThatIsNotThereAnyMore) {
  MainMenuScreen::setDrillOrder({-1, 0, 7, -1, 0});
  EXPECT_EQ(order(), (std::vector{0, 7, 0}));
  show();
  EXPECT_TRUE(shows("SHOWCASE PACKS"));
  tapOn("SHOWCASE PACKS");
  EXPECT_EQ(order(), (std::vector{0, 1})) << "the next menu opens here";
}

TEST_F(MainMenuScreenTest, ALinkLeadsIntoACollectionByItsName) {
  show();
  menu->drillToCollectionWithBreadcrumb(
      {"collection_puzzle_packs", "no such one", "collection_themed_packs"});
  driver().wait(0.2);
  EXPECT_TRUE(shows("ANIMALS 1"));
  EXPECT_EQ(order(), std::vector<int>()) << "the next menu opens at the title";
}

TEST_F(MainMenuScreenTest, TheBackKeyAtTheTitleAsksBeforeItLeavesTheGame) {
  show();
  driver().key(engine::KEY_BACK);
  EXPECT_NE(popups->question, "");
  popups->answer(0);
  driver().wait(0.1);
  EXPECT_TRUE(shows("CREATE A PUZZLE"));
}

}  // namespace tarso
