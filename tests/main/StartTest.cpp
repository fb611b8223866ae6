#include <iostream>

#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/driver/Driver.h"
#include "gallery/Gallery.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "main/Start.h"
#include "ports/Shell.h"
#include "screens/dialogs/textenter/MenuCodeEnterScreen.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

struct StartTest : engine::TemporaryFiles, testing::WithParamInterface<const char*> {
  void TearDown() override { engine::UncaughtErrors::setReceiver({}); }

  void open(Options options) {
    options.edition = GetParam();
    prepare(options, true);
    const std::string edition = options.edition == "KT" ? "" : "-" + options.edition;
    engine::Files::setRoots({PACKAGES "/package" + edition, folder, folder, folder});
    start(options);
  }
};
INSTANTIATE_TEST_SUITE_P(Editions, StartTest, testing::Values("KT", "LQX", "MQ"));

TEST_P(StartTest, EveryEditionReachesItsFirstScreen) {
  const int errors = engine::UncaughtErrors::count();
  bool isReady = false;
  open({});
  Shell::instance().finishedInitialLoad.add([&] { isReady = true; });
  engine::Driver(engine::Application::instance(), std::cout).wait(3);
  EXPECT_TRUE(isReady);
  EXPECT_EQ(engine::UncaughtErrors::count(), errors);
}

TEST_P(StartTest, EverySceneOfTheGalleryFindsItsPictures) {
  open({.gallery = true});
  engine::Driver driver(engine::Application::instance(), std::cout);
  driver.wait(2);
  engine::Stage& stage = engine::Application::instance().stage();
  for (const GalleryScene* scene : GalleryScene::all()) {
    const int errors = engine::UncaughtErrors::count();
    Atlases::instance().loadAnimAssets(scene->library());
    driver.wait(0.1);
    engine::guard([&] {
      const auto page = stage.addChild(engine::make<GalleryPage>(*scene));
      driver.wait(0.5);
      page->destroy();
    });
    EXPECT_EQ(engine::UncaughtErrors::count(), errors) << scene->name();
  }
}

TEST_P(StartTest, ACodePopupThatTheGalleryClosedLeavesTheMemory) {
  open({.gallery = true});
  engine::Driver driver(engine::Application::instance(), std::cout);
  driver.wait(2);
  ASSERT_TRUE(static_cast<Gallery&>(Shell::instance()).open("Popups: codes"));
  driver.wait(0.5);
  ASSERT_TRUE(driver.tapOn("PUZZLE CODE"));
  driver.wait(1);
  engine::DisplayObject* part = driver.find("DONE");
  while (part && !dynamic_cast<MenuCodeEnterScreen*>(part)) part = part->parent();
  ASSERT_TRUE(part);
  const std::weak_ptr<engine::Object> popup = part->weak_from_this();
  driver.key(engine::KEY_BACK);
  driver.wait(1);
  EXPECT_TRUE(popup.expired());
}

}  // namespace tarso
