#include "engine/display/Quad.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/buttons/HintButton.h"

namespace tarso {

using engine::make;
using engine::Sprite;

struct HintButtonTest : WidgetFixture {
  HintButtonTest() {
    loadLibrary(Atlases::GAME_ASSETS);
    stage().addChild(outer)->addChild(middle)->addChild(make<engine::Quad>(90, 40));
    button = make<HintButton>(outer, middle, middle->children().front(), icon);
    button->pressed.add([this] { ++presses; });
  }
  int bandsOfLight() const { return static_cast<int>(middle->children().size()) - 1; }

  const std::shared_ptr<Sprite> outer = make<Sprite>(), middle = make<Sprite>();
  const std::shared_ptr<Sprite> icon = make<Sprite>();
  std::shared_ptr<HintButton> button;
  int presses = 0;
};

TEST_F(HintButtonTest, ComesBackFromWhereItWas) {
  button->exit(true, 1);
  driver().tap({50, 20});
  EXPECT_EQ(presses, 0);
  driver().wait(0.9);
  EXPECT_EQ(middle->x(), 0);
  driver().wait(0.15);
  const double place = middle->x();
  EXPECT_GT(place, 0);
  EXPECT_LT(place, 30);
  button->enter();
  driver().wait(0.1);
  EXPECT_EQ(middle->x(), place);
  driver().wait(0.3);
  EXPECT_EQ(middle->x(), 0);

  button->exit();
  driver().wait(0.3);
  EXPECT_EQ(middle->alpha(), 0);
  button->enter();
  driver().wait(0.4);
  EXPECT_EQ(middle->alpha(), 1);
  driver().tap({50, 20});
  EXPECT_EQ(presses, 1);
}

TEST_F(HintButtonTest, ShinesWhileItWaitsToBeUsed) {
  button->resetHilightTimer();
  driver().wait(10);
  button->resetHilightTimer();
  driver().wait(19.9);
  EXPECT_EQ(bandsOfLight(), 0);
  driver().wait(0.2);
  EXPECT_EQ(bandsOfLight(), 1);
  button->disable();
  driver().wait(15);
  EXPECT_EQ(bandsOfLight(), 0);
  button->enable();
  driver().wait(15);
  EXPECT_EQ(bandsOfLight(), 1);
}

}  // namespace tarso
