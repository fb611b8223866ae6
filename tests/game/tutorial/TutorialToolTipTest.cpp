/*
 * Puts tooltips on a stage and checks where they stand, when they are seen and whether they catch
 * touches. Entering and leaving are animated and may be delayed, so most checks wait, while others
 * look at once to see what holds from the call itself. The upright and the wide screen are both
 * measured.
 */
#include "engine/text/TextField.h"
#include "game/tutorial/TutorialToolTipClassic.h"
#include "tests/ui/WidgetFixture.h"

namespace tarso {

struct TutorialToolTipTest : WidgetFixture {
  static constexpr TutorialToolTip::Place PLACE = {40, 30, 50, 20};

  // Entering takes a moment, so the tooltip is handed back when it has had 0.4 seconds to arrive
  // and its bounds can be measured.
  template <class Look>
  std::shared_ptr<Look> show(TutorialToolTip::Type type, const std::string& text = "Use a hint") {
    const auto tooltip = stage().addChild(engine::make<Look>(text, PLACE, false, type));
    tooltip->enter();
    driver().wait(0.4);
    return tooltip;
  }
  static void expectSides(const TutorialToolTip& tooltip, double left, double right) {
    const engine::Rect area = tooltip.bounds(&stage());
    EXPECT_NEAR(area.left(), left, 0.01);
    EXPECT_NEAR(area.right(), right, 0.01);
  }
};

TEST_F(TutorialToolTipTest, EachKindPointsAtItsPlace) {
  using Tip = TutorialToolTip;
  const auto right = show<Tip>(Tip::POINT_RIGHT);
  const auto header = show<TutorialToolTipClassic>(Tip::POINT_RIGHT_HEADER);
  const auto small = show<TutorialToolTipClassic>(Tip::POINT_RIGHT_SMALL);
  const auto longText = show<Tip>(Tip::POINT_RIGHT_SMALL, std::string(101, ' '));
  const auto none = show<Tip>(Tip::POINT_NONE);
  expectSides(*right, 0, 320 - 65);
  expectSides(*header, 0, 320 - 90);
  // The small one is 150 points wide and ends 65 from the right with 15 between: 320 - 65 - 15 -
  // 150 = 90 to 255.
  expectSides(*small, 320 - 65 - 15 - 150, 320 - 65);
  expectSides(*longText, 320 - 65 - 15 - 180, 320 - 65);
  expectSides(*none, 0, 320);
  // Upright, the bottom comes from the first and third numbers of PLACE, 40 + 50 = 90. The wide
  // screen below uses the second and fourth, 30 + 20 = 50.
  EXPECT_NEAR(right->getBottomBounds(), 50 + 40, 0.01);

  // The stage becomes 568 points wide, half of 1136. The tooltip without a pointer is then centred
  // with a width of 280: (568 - 280) / 2 = 144.
  resize(1136, 640);
  for (const auto& tooltip : {right, none}) tooltip->onResize();
  expectSides(*right, 568 - 65 - 15 - 280, 568 - 65);
  expectSides(*none, 144, 424);
  EXPECT_NEAR(right->getBottomBounds(), 20 + 30, 0.01);
}

TEST_F(TutorialToolTipTest, MayLeaveBeforeItHasCome) {
  const auto tooltip = stage().addChild(engine::make<TutorialToolTipClassic>("Use a hint", PLACE));
  EXPECT_FALSE(driver().find("Use a hint"));
  tooltip->enter(1);
  // It counts as showing from the call on, although its delay of one second has not passed and its
  // text cannot be found yet.
  EXPECT_TRUE(tooltip->showing());
  driver().wait(0.5);
  tooltip->exit();
  // Waits well past the delay, so an entrance that was not cancelled by exit would be noticed.
  driver().wait(2);
  EXPECT_FALSE(driver().find("Use a hint"));
  tooltip->enter();
  driver().wait(0.4);
  EXPECT_TRUE(driver().find("Use a hint"));
}

TEST_F(TutorialToolTipTest, KeepsTouchesFromWhatLiesBelowWhileItShowsAlone) {
  const auto tooltip =
      stage().addChild(engine::make<TutorialToolTipClassic>("Use a hint", PLACE, true));
  const auto takesTouches = [&] { return tooltip->hitTest({100, 60}) != nullptr; };
  EXPECT_FALSE(takesTouches());
  tooltip->enter();
  // Checked without a wait: touches are held back from the moment of entering and let through
  // again from the moment of leaving, whatever the animation shows.
  EXPECT_TRUE(takesTouches());
  tooltip->exit();
  EXPECT_FALSE(takesTouches());
}

TEST_F(TutorialToolTipTest, ComesOrStaysAwayAsItWasToldBeforeItWasShown) {
  const auto wanted = engine::make<TutorialToolTip>("Use a hint", PLACE);
  const auto unwanted = engine::make<TutorialToolTip>("Zoom out", PLACE);
  // These calls come before the tooltips are on a stage. The last one counts for each: wanted
  // comes after half a second, unwanted stays away.
  wanted->exit();
  wanted->enter(0.5);
  unwanted->enter();
  unwanted->exit(true);
  EXPECT_EQ(wanted->getBottomBounds(), 0);
  stage().addChild(wanted);
  stage().addChild(unwanted);
  // After 0.4 seconds the delay of 0.5 is still running; after 0.9 the text is there.
  driver().wait(0.4);
  EXPECT_FALSE(driver().find("Use a hint"));
  driver().wait(0.5);
  EXPECT_TRUE(driver().find("Use a hint"));
  EXPECT_FALSE(driver().find("Zoom out"));
}

}  // namespace tarso
