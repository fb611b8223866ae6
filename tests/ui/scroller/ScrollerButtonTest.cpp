/*
 * Tests the rows of a scrolling list: highlighting, placing, badges, tags and clean-up. Positions
 * are measured on the stage for a row 307 wide. The settings row is also changed before it is on
 * the stage, and must show those changes once it is added.
 */
#include "engine/controls/ListArranger.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/PriceBox.h"
#include "ui/scroller/ScrollerButton.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {

using engine::make;

// The using declarations make these two inherited members public, so that the tests can reach
// them.
struct TaggedRow : ScrollerButton {
  using ScrollerButton::drawPriceBoxForFreePack;
  using ScrollerButton::imagesToDispose_;
};

using ScrollerButtonTest = WidgetFixture;

TEST_F(ScrollerButtonTest, OutUndoesOver) {
  const auto row = stage().addChild(make<ScrollerButton>());
  row->over();
  // A repeated over() is not counted, so a single out() has to clear the highlight.
  row->over();
  EXPECT_TRUE(row->isOver());
  EXPECT_TRUE(row->filter());
  row->out();
  EXPECT_FALSE(row->isOver());
  EXPECT_FALSE(row->filter());
}

TEST_F(ScrollerButtonTest, IsPlacedByItsOwnSize) {
  // The list must ask the row through the virtual getHeight(): after a row of 90 the next one
  // starts at y = 90.
  struct TallRow : ScrollerButton {
    double getHeight() const override { return 90; }
  };
  engine::ListArranger list(stage().addChild(make<engine::Sprite>()), make<engine::Sprite>(),
                            engine::Orientation::Vertical);
  const auto next = make<ScrollerButton>();
  list.add(make<TallRow>());
  list.add(next);
  list.arrange();
  EXPECT_EQ(next->y(), 90);
}

TEST_F(ScrollerButtonTest, HangsABadgeAndATagAtItsRightEnd) {
  const auto row = stage().addChild(make<TaggedRow>());
  row->showNotificationBadge(false);
  EXPECT_EQ(driver().find("NotificationLarge"), nullptr);
  row->showNotificationBadge(true);
  // The badge sticks out 3 beyond the row, whereas the tag below stays inside by sidePadding,
  // ending at 262.
  EXPECT_EQ(driver().find("NotificationLarge")->bounds(&stage()).right(), 307 + 3);
  row->sidePadding = 45;
  row->drawPriceBoxForFreePack();
  EXPECT_EQ(driver().find("buyBg1")->bounds(&stage()).right(), 307 - 45);
}

TEST_F(ScrollerButtonTest, LeavesAliveWhatIsNotItsOwn) {
  const auto row = stage().addChild(make<TaggedRow>());
  const auto shared = row->addChild(make<engine::Sprite>());
  shared->addChild(make<engine::Sprite>());
  // The row is to let go of what is listed here without destroying it, so shared keeps its own
  // child.
  row->imagesToDispose_.push_back(shared);
  row->destroy();
  // Destroying twice must do no harm.
  row->destroy();
  EXPECT_EQ(shared->parent(), nullptr);
  EXPECT_EQ(shared->children().size(), 1u);
}

TEST_F(ScrollerButtonTest, ASettingRemembersUntilItIsDrawn) {
  const auto row = make<SettingsScrollerButton>("Sound", "", "");
  row->setWidth(307);
  row->showTick();
  row->updateLabel("Geluid", "");
  row->showNotificationBadge(true);
  // Nothing is found yet, as the row is not on the stage.
  EXPECT_EQ(driver().find("Tick"), nullptr);
  stage().addChild(row);
  EXPECT_TRUE(driver().find("Geluid"));
  // The last child is drawn on top, so the badge must come after the parts drawn later.
  EXPECT_EQ(row->children().back()->name(), "NotificationLarge");
  EXPECT_EQ(driver().find("Tick")->bounds(&stage()).x, 262);
  row->showTick(false);
  EXPECT_EQ(driver().find("Tick"), nullptr);
}

}  // namespace tarso
