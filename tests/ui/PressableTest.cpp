#include "engine/display/Quad.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/ButtonWrapper2.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;
using engine::Quad;

struct PressableTest : WidgetFixture {
  void listen(Pressable& button) {
    button.pressed.add([this] { told += "p"; });
    button.released.add([this] { told += "r"; });
  }
  std::shared_ptr<Quad> addQuad() {
    const auto quad = stage().addChild(make<Quad>(100, 40));
    quad->setPosition(50, 60);
    return quad;
  }
  static engine::Rect placeOf(const engine::DisplayObject& object) {
    return object.bounds(&stage());
  }
  std::string told;
};

TEST_F(PressableTest, APressEndsWhereverTheFingerIsLifted) {
  const auto quad = addQuad();
  listen(*make<ButtonWrapper3>(quad, ButtonWrapper3::NONE));
  driver().press(1, {60, 70});
  driver().move(1, {300, 500});
  EXPECT_EQ(told, "p");
  driver().lift(1);
  EXPECT_EQ(told, "pr");
  driver().drag({300, 500}, {60, 70}, 0.1);
  EXPECT_EQ(told, "pr");
}

TEST_F(PressableTest, TheFirstOfTwoFingersToLeaveEndsThePress) {
  const auto quad = addQuad();
  const auto button = make<ButtonWrapper2>(quad);
  listen(*button);
  driver().press(1, {60, 70});
  driver().press(2, {140, 90});
  EXPECT_DOUBLE_EQ(quad->scaleX(), ButtonWrapper2::PRESS_SCALE);
  driver().lift(2);
  EXPECT_EQ(told, "ppr");
  EXPECT_EQ(quad->scaleX(), 1);
  driver().lift(1);
  EXPECT_EQ(told, "ppr");
}

TEST_F(PressableTest, MayLeaveTheScreenToTheFirstFinger) {
  const auto button = make<ButtonWrapper3>(addQuad(), ButtonWrapper3::NONE);
  listen(*button);
  button->firstFingerOnly = true;
  driver().press(1, {200, 300});
  driver().press(2, {60, 70});
  driver().lift(2);
  driver().lift(1);
  EXPECT_EQ(told, "");
  driver().tap({60, 70});
  EXPECT_EQ(told, "pr");
}

TEST_F(PressableTest, SwitchingItOnOrOffEndsAPressInSilence) {
  const auto quad = addQuad();
  const auto button = make<ButtonWrapper3>(quad, ButtonWrapper3::PRESS_IN_AND_LIGHTEN);
  listen(*button);
  for (const bool enabled : {false, true}) {
    driver().press(1, {60, 50});
    EXPECT_TRUE(quad->filter());
    button->setEnabled(enabled);
    EXPECT_FALSE(quad->filter());
    EXPECT_EQ(quad->scaleX(), 1);
    driver().lift(1);
    button->enable();
  }
  button->disable();
  driver().press(1, {60, 50});
  button->enable();
  driver().lift(1);
  EXPECT_EQ(told, "pp");
}

TEST_F(PressableTest, ASuspendedGameLetsGoWithoutActing) {
  const auto quad = addQuad();
  listen(*make<ButtonWrapper3>(quad, ButtonWrapper3::NONE));
  driver().press(1, {60, 70});
  driver().suspend();
  driver().resume();
  driver().lift(1);
  EXPECT_EQ(told, "p");
}

TEST_F(PressableTest, TakesThePlaceOfTheObjectAndShrinksItAboutItsMiddle) {
  const auto quad = addQuad();
  quad->setScaleX(2);
  const auto above = stage().addChild(make<Quad>(1, 1));
  const engine::Rect place = placeOf(*quad);
  const auto button = make<ButtonWrapper2>(quad);
  EXPECT_EQ(stage().children().front(), button);
  EXPECT_EQ(placeOf(*quad), place);
  driver().press(1, {60, 70});
  EXPECT_NEAR(placeOf(*quad).centre().x, place.centre().x, 1e-9);
  EXPECT_NEAR(placeOf(*quad).width, place.width * ButtonWrapper2::PRESS_SCALE, 1e-9);
  driver().lift(1);
  EXPECT_EQ(placeOf(*quad), place);
}

TEST_F(PressableTest, NobodyNeedsToKeepAWrapper) {
  const auto screen = make<engine::Sprite>();
  const auto quad = screen->addChild(make<Quad>(100, 40));
  listen(*make<ButtonWrapper2>(quad));
  {
    const auto area = UIFactory::createInvisButton();
    listen(*area);
    screen->addChild(area->display())->setY(200);
  }
  stage().addChild(screen);
  driver().tap({10, 10});
  driver().tap({79, 224});
  driver().tap({81, 224});
  EXPECT_EQ(told, "prpr");
}

TEST_F(PressableTest, ServesOneShowing) {
  const auto screen = stage().addChild(make<engine::Sprite>());
  const auto quad = screen->addChild(make<Quad>(100, 40));
  const auto other = screen->addChild(make<Quad>(100, 40));
  other->setY(100);
  listen(*make<ButtonWrapper2>(quad));
  listen(*make<ButtonWrapper3>(other, ButtonWrapper3::NONE));
  stage().removeChild(screen);
  stage().addChild(screen);
  driver().tap({10, 10});
  driver().tap({10, 110});
  EXPECT_EQ(told, "");
  EXPECT_EQ(screen->children().size(), 1u) << "the first object is gone with its wrapper";
}

TEST_F(PressableTest, KeepsAReleaseFromThoseAbove) {
  const auto quad = addQuad();
  std::string phases;
  stage().touched.add([&](engine::TouchEvent& event) {
    phases += event.touch(stage())->phase == engine::TouchPhase::Ended ? "e" : "b";
  });
  make<ButtonWrapper3>(quad, ButtonWrapper3::NONE)->limitPropogation = true;
  driver().tap({60, 70});
  EXPECT_EQ(phases, "b");
}

}  // namespace tarso
