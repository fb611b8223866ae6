#include "persistance/StoreCoins.h"
#include "resources/Backgrounds.h"
#include "screens/about/AboutScreen.h"
#include "screens/about/AboutScreen_KT.h"
#include "tests/GameScreen.h"

namespace tarso {

struct GenerousAboutScreen : AboutScreen_KT {
  int getCoinCap() const override { return 50; }
};

struct AboutScreenTest : GameScreen {
  AboutScreenTest() : GameScreen(PACKAGES "/package") { load(); }

  void load() {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
  }
  void showEnd(const std::shared_ptr<AboutScreen>& screen) {
    stage().addChild(screen);
    driver().wait(0.3);
    screen->scrollTo(-10000);
  }
};

TEST_F(AboutScreenTest, ThePhotoPaysCoinsUntilThereAreNoMore) {
  showEnd(AboutScreen::instantiate());
  const int before = StoreCoins::instance().getCoins();
  const engine::Point photo = {160, 300};
  driver().tap(photo);
  EXPECT_EQ(StoreCoins::instance().getCoins(), before) << "the game has none for that";
  stage().removeChildren();

  showEnd(engine::make<GenerousAboutScreen>());
  for (int i = 0; i < 40; ++i) driver().tap(photo);
  EXPECT_EQ(StoreCoins::instance().getCoins(), before + 40);
  driver().tap(photo);
  driver().tap(photo);
  EXPECT_EQ(StoreCoins::instance().getCoins(), before + 50);
}

}  // namespace tarso
