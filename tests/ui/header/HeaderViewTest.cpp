/*
 * Tests the header bar on a stage 320 wide: which header is current, where its texts stand, what
 * its taps report and when it hides. show() puts a header on the stage and placeOf() measures a
 * named or displayed item there, so layout is checked by what is drawn. Popups are imitated by
 * dispatching the signals of the shared Dialogs object, without opening one.
 */
#include "engine/text/TextField.h"
#include "persistance/StoreCoins.h"
#include "persistance/store/StoreNoAdDays.h"
#include "ports/Dialogs.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/header/HeaderCurrencyView.h"
#include "ui/header/HeaderView.h"
#include "ui/header/HeaderViewMainMenu.h"
#include "ui/header/HeaderViewPuzzleMenu.h"

namespace tarso {

using engine::make;

struct HeaderViewTest : WidgetFixture {
  std::shared_ptr<HeaderView> show(HeaderView::Options options = {}) {
    return stage().addChild(make<HeaderView>(options));
  }
  engine::Rect placeOf(const char* text) {
    const auto* found = driver().find(text);
    // A missing item gets a place at -1, -1 instead of a null dereference, so a check on its left
    // edge can still fail properly.
    return found ? found->bounds(&stage()) : engine::Rect{-1, -1};
  }
};

TEST_F(HeaderViewTest, TheNewestOnTheStageIsTheCurrentOne) {
  EXPECT_EQ(HeaderView::currentHeader(), nullptr);
  // Declarators are initialised from left to right, so second is the newer header.
  const auto first = show(), second = show();
  // This one is not on the stage and therefore must not become current.
  const auto elsewhere = make<HeaderView>();
  EXPECT_EQ(HeaderView::currentHeader(), second.get());
  stage().removeChild(second);
  EXPECT_EQ(HeaderView::currentHeader(), first.get());
  first->destroy();
  EXPECT_EQ(HeaderView::currentHeader(), nullptr);
}

TEST_F(HeaderViewTest, CentresItsLinesTogether) {
  const auto header = show();
  header->setContent("MAIN", "SUB");
  const engine::Rect sub = placeOf("SUB"), main = placeOf("MAIN");
  EXPECT_DOUBLE_EQ(main.x, sub.right() + 6);
  // Equal margins on both sides: if the sub line began at 100, the title would have to end at 220.
  EXPECT_DOUBLE_EQ(sub.x, 320 - main.right());
  header->setContent("MAIN");
  EXPECT_DOUBLE_EQ(placeOf("MAIN").centre().x, 160);
  EXPECT_EQ(driver().find("SUB"), nullptr);
}

/// Titles of the player's coins and days without adverts, which take up to half of the bar.
TEST_F(HeaderViewTest, ATitleKeepsClearOfItsNeighbours) {
  StoreNoAdDays::instance().addDays(30);
  StoreCoins::instance().earnCoins(12345);
  const auto header = show({.includeCoinsCounter = true, .includeAdsCounter = true});
  // A sub line stands to the left of the title and uses up room, so each title is tried with and
  // without one.
  for (const char* sub : {"", "CLUE:"}) {
    for (const char* title : {"SUN", "UNDER THE BIG TOP", "OUTSTANDING IN THE FIELD"}) {
      header->setContent(title, sub);
      header->updateTextFormats();  // as after another choice of font
      const engine::Rect main = placeOf(title);
      // The leftmost text is the one that could run into the back button.
      const double left = *sub ? placeOf(sub).x : main.x;
      EXPECT_GE(left, placeOf("BackButton").right() + 1) << sub << title;
      EXPECT_LE(main.right(), placeOf("RoundedBlueBox").x - 6) << sub << title;
    }
  }
}

TEST_F(HeaderViewTest, TellsOfItsButtonAndItsTitle) {
  std::string told;
  const auto header = show({.text = "TITLE", .textTouchable = true});
  header->buttonPressed.add([&] { told += "b"; });
  header->titlePressed.add([&] { told += "t"; });
  driver().tap({1, 1});  // where a thumb lands
  driver().tap({61, 42});
  driver().tap({100, 44});
  // Three taps give two signals, so at least one of them must report nothing.
  EXPECT_EQ(told, "bt");
}

TEST_F(HeaderViewTest, MakesWayForACopyAboveAPopup) {
  const auto header = show({.includeCoinsCounter = true});
  Dialogs& popups = Dialogs::instance();
  popups.onShowPopup.dispatch(true);
  EXPECT_TRUE(header->currencyView()->visible()) << "its owner has not asked for it";
  header->hideWhenShowingPopups();
  // The flag matters: false leaves the counter in place, true hides it.
  popups.onShowPopup.dispatch(false);
  EXPECT_TRUE(header->currencyView()->visible());
  popups.onShowPopup.dispatch(true);
  EXPECT_FALSE(header->currencyView()->visible());
  popups.onHidePopup.dispatch();
  EXPECT_TRUE(header->currencyView()->visible());

  header->exitCurrencyView();
  // After exitCurrencyView() the end of a popup must not bring the counter back.
  popups.onHidePopup.dispatch();
  EXPECT_FALSE(header->currencyView()->visible());
}

TEST_F(HeaderViewTest, TheMainMenusStaysHiddenWhereItIsNotWanted) {
  const auto header = stage().addChild(make<HeaderViewMainMenu>());
  header->hideWhenShowingPopups();
  for (const bool wanted : {false, true}) {
    // Sets shouldShow and the visibility to the same value, so the signal that follows must change
    // neither case.
    header->setVisible(header->shouldShow = wanted);
    Dialogs::instance().onHidePopup.dispatch();
    EXPECT_EQ(header->visible(), wanted);
  }
}

TEST_F(HeaderViewTest, KeepsClearOfTheNotch) {
  // The size has to change before show(), because the header is expected to be laid out for the
  // notch from the start.
  resize(375 * 3, 812 * 3);
  ASSERT_TRUE(Dimentions::ALLOW_FOR_NOTCH);
  show({.text = "TITLE"});
  EXPECT_EQ(placeOf("Box_0").height, 71);
  EXPECT_EQ(placeOf("TITLE").y, 28.5);
  EXPECT_EQ(placeOf("BackButton").y, 28);
}

}  // namespace tarso
