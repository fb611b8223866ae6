#include "engine/data/ScriptedHttp.h"
#include "engine/platform/KeyCodes.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackDataManager.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "screens/mainmenu/MainMenuScreen_MQ.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

/// The jigsaw edition's menu below its real popups, on a device without a network.
struct MainMenuScreen_MQTest : GameScreen {
  MainMenuScreen_MQTest() : GameScreen(PACKAGES + std::string("/package-MQ")) {
    restart("MQ");
    engine::provide<engine::Http, engine::ScriptedHttp>();
    engine::provide<PopupManager, PopupManager_MQ>();
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
    PackDataManager::instance().loadPackList();
    GlobalLayers& layers = GlobalLayers::instance();
    layers.addTo(stage());
    PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                        layers.dialogHolder);
    LevelModel::instance();  // which hears of the pieces
    show();
  }

  void show() {
    if (menu) menu->destroy();
    menu = GlobalLayers::instance().screenHolder->addChild(MainMenuScreen::instantiate());
  }
  bool shows(const char* text) {
    driver().wait(0.3);
    return driver().find(text);
  }
  bool tapOn(const char* text) { return shows(text) && driver().tapOn(text); }

  std::shared_ptr<MainMenuScreen> menu;
};

TEST_F(MainMenuScreen_MQTest, TheQuizClosesOnceItsPiecesHaveLandedAndAsksOnceADay) {
  ASSERT_TRUE(tapOn("Close"));
  show();
  ASSERT_TRUE(tapOn("Rome"));
  driver().wait(2);
  EXPECT_TRUE(shows("ONE MORE QUESTION"));
  ASSERT_TRUE(tapOn("Egypt"));
  driver().key(engine::KEY_BACK);
  EXPECT_TRUE(shows("DAILY QUIZ")) << "the pieces are still flying";
  driver().wait(3);
  EXPECT_FALSE(shows("ONE MORE QUESTION"));
  show();
  EXPECT_FALSE(shows("DAILY QUIZ"));
  EXPECT_TRUE(shows("PLAY"));
}

TEST_F(MainMenuScreen_MQTest, OpensOnTheTabWhereThePlayerWas) {
  ASSERT_TRUE(tapOn("Close"));
  ASSERT_TRUE(tapOn("Packs"));
  show();
  EXPECT_TRUE(shows("STARTER PACK"));
  EXPECT_FALSE(shows("WHAT'S NEW")) << "that is about coins";
  EXPECT_FALSE(shows("PLAY"));
}

}  // namespace tarso
