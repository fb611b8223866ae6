#include "engine/display/Quad.h"
#include "engine/motion/AnimationClock.h"
#include "ports/Dialogs.h"
#include "screens/dialogs/GenericDialog.h"
#include "screens/dialogs/PopupDialogs.h"
#include "tests/screens/dialogs/PopupFixture.h"
#include "ui/ButtonWrapper3.h"
#include "ui/header/HeaderView.h"

namespace tarso {

using engine::make;

struct PopupHostTest : PopupFixture {
  void showMessage(const std::string& title, const engine::Callback<int>& callback = {}) {
    popups().showDialog(title, "", ButtonData::OK(), callback);
  }
  engine::Colour colourAt(int x, int y) { return stage().capture().at(x, y); }
};

TEST_F(PopupHostTest, ANewPopupTakesThePlaceOfTheOldOne) {
  std::string told;
  Dialogs::instance().onShowPopup.add([&] { told += "show "; });
  Dialogs::instance().onHidePopup.add([&] { told += "hide "; });
  const auto first = make<GenericDialog>("FIRST", "", ButtonData::OK());
  popups().showAsPopup(first);
  showMessage("SECOND");
  EXPECT_EQ(told, "show hide show ");
  EXPECT_TRUE(first->isDestroyed());
  EXPECT_FALSE(sees("FIRST"));
  EXPECT_TRUE(sees("SECOND"));
  EXPECT_TRUE(popups().isShowingSomthing());
  popups().hidePopup();
  popups().hidePopup();
  EXPECT_EQ(told, "show hide show hide hide ");
  EXPECT_FALSE(popups().isShowingSomthing());
}

TEST_F(PopupHostTest, ADialogTellsItsCallerBeforeItGoes) {
  bool wasThere = false;
  showMessage("FIRST", [&](int button) {
    wasThere = button == 0 && popups().isShowingSomthing();
    showMessage("TOO EARLY");
    engine::delay(0, [this] { showMessage("IN TIME"); });
  });
  EXPECT_TRUE(press("OK"));
  EXPECT_TRUE(wasThere);
  EXPECT_FALSE(sees("TOO EARLY"));
  EXPECT_TRUE(sees("IN TIME"));
}

TEST_F(PopupHostTest, ASecondTapNeverHitsWhatLiesBelow) {
  int taps = 0;
  const auto screen = layers().screenHolder->addChild(make<engine::Quad>(320, 568));
  make<ButtonWrapper3>(screen, ButtonWrapper3::NONE)->pressed.add([&] { ++taps; });
  showMessage("MESSAGE");
  driver().wait(0.3);
  const engine::Point ok = driver().find("OK")->bounds(&stage()).centre();
  driver().tap(ok);
  EXPECT_FALSE(popups().isShowingSomthing());
  driver().tap(ok);
  EXPECT_EQ(taps, 0);
  driver().wait(0.3);
  driver().tap(ok);
  EXPECT_EQ(taps, 1);
}

/// Screens lay themselves out by resizeSignal, in whatever order they came.
TEST_F(PopupHostTest, ShowsTheScreenBelowAsItIsAfterATurn) {
  showMessage("MESSAGE");
  const auto screen = layers().screenHolder->addChild(make<engine::Quad>(320, 568, 0xFFFFFF));
  AppMain::instance().resizeSignal.add(screen.get(), [screen = screen.get()] {
    screen->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  });
  driver().wait(0.3);
  resize(1136, 640);
  driver().wait(0.1);
  EXPECT_GT(engine::greenOf(colourAt(1100, 320)), 0);
}

TEST_F(PopupHostTest, TheGameDoesNotFlashWhenOnePopupFollowsAnother) {
  layers().screenHolder->addChild(make<engine::Quad>(320, 568, 0xFFFFFF));
  layers().secondaryScreenHolder->addChild(make<engine::Quad>(320, 568, 0));  // on no picture
  bool isAbove = true;
  for (const bool isNextAbove : {true, false, false, true}) {
    const auto show = [this](bool above) {
      popups().showAsPopup(make<engine::Sprite>(), {.blur = true, .aboveBusyIndicator = above});
    };
    show(isAbove);
    driver().wait(0.5);
    show(isNextAbove);
    for (int frame = 0; frame < 3; ++frame) {
      driver().wait(0.04);
      ASSERT_GT(engine::greenOf(colourAt(320, 568)), 250) << isAbove << isNextAbove << frame;
    }
    isAbove = isNextAbove;
  }
}

TEST_F(PopupHostTest, ACopyOfTheHeaderStaysAbove) {
  popups().showDialog("MESSAGE", "", ButtonData::OK(), {}, {.showBuyCoins = true});
  EXPECT_FALSE(popups().isShowingPopupHeader());
  const auto header = layers().screenHolder->addChild(
      make<HeaderView>(HeaderView::Options{.includeCoinsCounter = true}));
  popups().showDialog("MESSAGE", "", ButtonData::OK(), {}, {.showBuyCoins = true});
  EXPECT_TRUE(popups().isShowingPopupHeader());
  EXPECT_NE(HeaderView::currentHeader(), header.get());
  popups().hidePopup();
  EXPECT_FALSE(popups().isShowingPopupHeader());
  EXPECT_EQ(HeaderView::currentHeader(), header.get());
}

struct CoinsScreen : engine::Sprite {
  engine::Signal<> backSignal;
};

TEST_F(PopupHostTest, OpensTheCoinsScreenOnceOverTheScreenBelow) {
  int opened = 0;
  popups().onGetCurrencyScreenOpen.add([&] { ++opened; });
  EXPECT_EQ(popups().showGetCurrencyScreen(), nullptr);  // nobody has one
  popups().makeGetCurrencyScreen = [] { return make<CoinsScreen>(); };
  showMessage("NOT ENOUGH");
  const auto screen = popups().showGetCurrencyScreen();
  EXPECT_EQ(popups().showGetCurrencyScreen(), screen);
  EXPECT_EQ(opened, 1);
  EXPECT_TRUE(popups().isShowingSomthing());
  EXPECT_FALSE(sees("NOT ENOUGH"));
  popups().pendingVIPBonus = true;
  popups().closeAnyScreenPopups();
  EXPECT_TRUE(screen->isDestroyed());
  EXPECT_TRUE(sees("VIP BONUS"));
}

TEST_F(PopupHostTest, LowerLayersReachItByTheirPort) {
  engine::Services::dropAll();
  start("KT");
  PopupDialogs port;
  int pressed = -1;
  port.showDialog("MESSAGE", "", {"ONE", "TWO"}, [&](int button) { pressed = button; });
  EXPECT_TRUE(press("TWO"));
  EXPECT_EQ(pressed, 1);
  port.showDialog("MESSAGE", "", {}, {});
  EXPECT_TRUE(press("OK"));
}

}  // namespace tarso
