/*
 * Runs whole applications through the driver, which finds things by name or text, taps them, lets
 * time pass and executes scripts of one command a line. Services are dropped before each test, and
 * the tests then fetch the application anew, fill its stage or the overlay above it, and act
 * through the driver or the application itself. Results are read from the objects, from what
 * listeners noted, from the pixels of the graphics device or from the stream given to the driver.
 * Whether the stage has been started matters: until then its tweens stand still and its objects
 * get no touches.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sstream>

#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/device/Invocations.h"
#include "engine/display/Mask.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/driver/Driver.h"
#include "engine/motion/Tween.h"
#include "engine/sound/SoundEffect.h"
#include "engine/text/TextField.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct DriverTest : testing::Test {
  std::ostringstream out;
  // Singletons such as the application outlive a test, so whatever the last one left on the stage
  // has to go first.
  void SetUp() override { Services::dropAll(); }
};

/// A button that closes what it lies on.
std::shared_ptr<Sprite> addDialog(Stage& stage) {
  const auto dialog = stage.addChild(make<Sprite>());
  const auto button = dialog->addChild(make<Quad>(100, 40, 0x2F6690));
  button->setName("close");
  button->setPosition(200, 300);
  // The listener holds plain pointers, because a shared one to the button, kept in the button's
  // own listener, would keep it alive for good. The dialog is destroyed while the button inside it
  // is still telling its touch.
  button->touched.add(button.get(),
                      [dialog = dialog.get(), button = button.get()](TouchEvent& event) {
                        if (event.touch(*button, TouchPhase::Ended)) dialog->destroy();
                      });
  return dialog;
}

TEST_F(DriverTest, ADialogDestroysItselfInItsOwnButton) {
  Application& application = Application::instance();
  application.startStage();
  Driver driver(application, out);
  addDialog(application.stage());
  std::istringstream script("expect close\ntap \"close\"\ntree\nexpect close");
  EXPECT_FALSE(driver.run(script));
  EXPECT_TRUE(application.stage().children().empty());
  EXPECT_THAT(out.str(), HasSubstr("Stage 0 0 0 0"));
  EXPECT_THAT(out.str(), HasSubstr("stopped at line 4: expect close"));
}

TEST_F(DriverTest, SeesOnlyWhatThePlayerSees) {
  Application& application = Application::instance();
  Driver driver(application, out);
  application.stage().setStageSize(320, 568);
  const auto list = application.stage().addChild(make<Sprite>());
  list->setMask(Mask::rectangle({0, 0, 320, 100}));
  const auto row = list->addChild(make<Quad>(320, 40));
  row->setName("row");
  double tapped = 0;
  row->touched.add([&](TouchEvent& event) { tapped = event.touch(*row)->position.y; });
  application.startStage();
  // The row reaches from 90 to 130, but the mask ends at 100. The visible strip is 90 to 100, and
  // the driver taps its middle, 95.
  row->setPosition(0, 90);
  EXPECT_TRUE(driver.tapOn("row"));
  EXPECT_EQ(95, tapped) << "where it can be seen";
  // Begins just where the mask ends, so not a single line of it is left to see.
  row->setPosition(0, 100);
  EXPECT_FALSE(driver.find("row")) << "cut away";
  list->clearMask();
  EXPECT_TRUE(driver.find("row"));
  // The stage is 320 wide, so this puts the row just past the right edge.
  row->setPosition(320, 0);
  EXPECT_FALSE(driver.find("row")) << "beside the window";
  const auto splash = application.overlay().addChild(make<Quad>(64, 64));
  splash->setName("splash");
  EXPECT_TRUE(driver.find("splash"));
  // The overlay measures in pixels and the tree in points of the stage, two pixels each here, so
  // 64 is listed as 32.
  EXPECT_THAT(driver.tree(), HasSubstr("  Quad splash 0 0 32 32\n"));
  splash->setName("two\nlines");
  // The script receives a backslash and an n, not a line break, and has to turn them into one to
  // match the name.
  EXPECT_TRUE(driver.execute("expect \"two\\nlines\""));
}

TEST_F(DriverTest, ASuspendedGameStandsStillAndComesBack) {
  Application& application = Application::instance();
  Driver driver(application, out);
  const auto quad = application.stage().addChild(make<Quad>(50, 50));
  std::vector<std::string> told;
  quad->touched.add([&](TouchEvent& event) {
    const auto touch = event.touch(*quad);
    told.push_back(touch->phase == TouchPhase::Cancelled ? "cancelled" : "touched");
  });
  // The tween needs one second of a running stage, so the wait before startStage must leave it at
  // 0.
  tween(quad, 1).to(X, 60).ease(ease::linear);
  driver.wait(1);
  EXPECT_EQ(0, quad->x()) << "the stage has not been started";
  application.startStage();
  // The finger stays down, so that there is a touch to cancel when the game is suspended.
  driver.press(1, {10, 10});
  driver.wait(0.5);
  const double reached = quad->x();
  // Half a second of 60 in one second is about 30; the lower bound leaves room for the rounding to
  // frames.
  EXPECT_GT(reached, 25);
  driver.suspend();
  driver.wait(5);
  EXPECT_EQ(reached, quad->x());
  driver.resume();
  // About half a second of the tween is left, so one second is enough to finish it. The five
  // suspended ones don't count.
  driver.wait(1);
  EXPECT_EQ(60, quad->x());
  EXPECT_THAT(told, ElementsAre("touched", "cancelled"));
}

TEST_F(DriverTest, TheLayerAboveTakesTouchesFirstAndWithoutAStage) {
  Application& application = Application::instance();
  Driver driver(application, out);
  int above = 0, below = 0;
  const auto splash = application.overlay().addChild(make<Quad>(100, 100));
  splash->touched.add([&] { ++above; });
  const auto screen = application.stage().addChild(make<Quad>(640, 1136));
  screen->touched.add([&] { ++below; });
  driver.tap({50, 50});
  driver.tap({500, 500});
  // Both come from the first tap, one for its beginning and one for its end. The second tap misses
  // the splash, and the stage below it isn't started yet.
  EXPECT_EQ(2, above);
  EXPECT_EQ(0, below);
  application.startStage();
  driver.tap({500, 500});
  EXPECT_EQ(2, above);
  EXPECT_EQ(2, below);
}

TEST_F(DriverTest, SeveralTouchesShareAFrame) {
  Application& application = Application::instance();
  application.startStage();
  Driver driver(application, out);
  const auto quad = application.stage().addChild(make<Quad>(640, 1136));
  std::vector<std::string> told;
  quad->touched.add([&](TouchEvent& event) {
    for (const auto& touch : event.touches(*quad)) {
      if (touch->phase == TouchPhase::Moved) told.push_back("moved");
      if (touch->phase == TouchPhase::Ended) told.push_back("ended");
    }
  });
  AnimationClock::stage().frame.add(quad.get(), [&] { told.push_back("frame"); });
  // The second line moves and lifts finger 1 within one frame. The third names no finger to lift
  // and stops the script.
  std::istringstream script("press 1 10 10\ntogether move 1 50 10 lift 1\ntogether lift");
  EXPECT_FALSE(driver.run(script));
  // What matters is that no "frame" stands between "moved" and "ended". The press leaves no word
  // of its own, as the listener notes other phases.
  EXPECT_THAT(told, ElementsAre("frame", "moved", "ended", "frame", "frame"));
  EXPECT_THAT(out.str(), HasSubstr("stopped at line 3"));
}

TEST_F(DriverTest, DrawsOnlyWhatChanged) {
  Application& application = Application::instance();
  application.startStage();
  const auto quad = application.stage().addChild(make<Quad>(50, 50));
  EXPECT_TRUE(application.draw());
  application.step();
  // Nothing has changed since the last drawing, and a step alone is no reason to draw.
  EXPECT_FALSE(application.draw());
  quad->setX(10);
  EXPECT_TRUE(application.draw());
  application.handle({WindowEvent::Kind::Exposed});
  EXPECT_TRUE(application.draw()) << "what lay over the window may still stand in it";
}

TEST_F(DriverTest, APictureShowsAStageThatStoodStillBeforeItWasDrawn) {
  Application& application = Application::instance();
  application.startStage();
  application.stage().addChild(make<Quad>(50, 50, 0xFF0000));
  // The stage stops before its first drawing, yet the picture has to show the quad that was added.
  application.stopStage();
  application.drawAgain();
  EXPECT_EQ(0xFF0000FFu, GraphicsDevice::instance().read(nullptr).at(20, 20));
}

TEST_F(DriverTest, FilteredThingsComeBackWithALostContext) {
  Application& application = Application::instance();
  application.startStage();
  const auto holder = application.stage().addChild(make<Sprite>());
  holder->addChild(make<Quad>(50, 50, 0xFF0000))->setFilter(make<ColourFilter>());
  GraphicsDevice& device = GraphicsDevice::instance();
  application.draw();
  // Comes after a first drawing, so what the filter had on the device by then must be made anew
  // for the second.
  device.restoreContext();
  application.drawAgain();
  EXPECT_EQ(0xFF0000FFu, device.read(nullptr).at(20, 20));
}

TEST_F(DriverTest, FollowsLinksAndListsWhatWasPlayed) {
  // The path is relative, so the tests have to run from the directory that holds "tests".
  Files::setRoots({"tests/engine/sound", "", "", ""});
  Driver driver(Application::instance(), out);
  std::string link;
  Invocations::instance().invoked.add(
      [&](const std::string&, const std::vector<std::string>& arguments) { link = arguments[0]; });
  const auto effect = make<SoundEffect>("tone.mp3");
  effect->play(0.5);
  // Asks for the sounds twice while the output has one line: listing them also forgets them.
  std::istringstream script("open game://x?code=A\nsounds\nsounds");
  EXPECT_TRUE(driver.run(script));
  EXPECT_EQ("game://x?code=A", link);
  EXPECT_EQ("tone.mp3 0.5\n", out.str());
}

TEST_F(DriverTest, NamesTheTextsThatNobodyCanRead) {
  Application& application = Application::instance();
  application.stage().setStageSize(320, 568);
  application.startStage();
  // Adds a field 30 high at the given place and returns it, so that a single setting can be
  // changed afterwards.
  const auto add = [&](double x, double width, const std::string& text) {
    const auto field = make<TextField>(width, 30, text, TextFormat{.font = "Arial", .size = 20});
    field->setX(x);
    return application.stage().addChild(field);
  };
  add(0, 200, "fine");
  // The three narrow fields differ in how they cope with 20 points: this one may not wrap and
  // sticks out, the next breaks its word, the last shrinks its letters.
  add(0, 20, "fragile")->setWrapping(false);
  add(0, 20, "broken");
  add(0, 20, "shrunken")->setShrinking(true);
  // Wide enough for its text, but it reaches from 300 to 500 on a stage of 320.
  add(300, 200, "leaving");
  Driver driver(application, out);
  // The answer is grouped by kind of trouble and not in the order of adding; "fine" is missing
  // from it.
  EXPECT_EQ(driver.misfits(),
            "cut at a side: leaving\nshrunk too far: shrunken\n"
            "broken within a word: broken\nlarger than its box: fragile\n");
}

TEST_F(DriverTest, FindsTextsByWhatTheyAreCalledInAScript) {
  Application& application = Application::instance();
  application.startStage();
  application.stage().addChild(make<TextField>(200, 30, "WEITER", TextFormat{}));
  Driver driver(application, out);
  EXPECT_FALSE(driver.find("CONTINUE"));
  // Gives the texts that may stand on the stage for a word of the script. Other words stand for
  // themselves, so "WEITER" is still found directly.
  driver.setTranslation([](const std::string& word) {
    return std::vector<std::string>{word == "CONTINUE" ? "WEITER" : word};
  });
  EXPECT_TRUE(driver.find("CONTINUE"));
  EXPECT_TRUE(driver.find("WEITER"));
}

}  // namespace
}  // namespace engine
