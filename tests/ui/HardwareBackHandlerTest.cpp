#include "ports/BusyOverlay.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

struct ScriptedBusyOverlay : BusyOverlay {
  bool isShowing() const override { return shows; }
  bool shows = false;
};

struct HardwareBackHandlerTest : WidgetFixture {
  std::shared_ptr<HardwareBackHandler> add(const std::string& name) {
    return engine::make<HardwareBackHandler>([this, name] { answers += name; });
  }
  std::string pressBack() {
    answers.clear();
    driver().key(engine::KEY_BACK);
    return answers;
  }
  std::string answers;
};

TEST_F(HardwareBackHandlerTest, OnlyTheNewestAnswers) {
  const auto screen = add("screen"), panel = add("panel"), dialog = add("dialog");
  EXPECT_EQ(pressBack(), "dialog");
  panel->destroy();
  EXPECT_EQ(pressBack(), "dialog");
  dialog->destroy();
  dialog->destroy();
  EXPECT_EQ(pressBack(), "screen");
}

TEST_F(HardwareBackHandlerTest, AHandlerMadeByAPressWaitsForTheNextOne) {
  std::shared_ptr<HardwareBackHandler> next;
  const auto screen = engine::make<HardwareBackHandler>([&] { next = add("next"); });
  EXPECT_EQ(pressBack(), "");
  EXPECT_EQ(pressBack(), "next");
}

TEST_F(HardwareBackHandlerTest, TheKeyNeverLeavesTheGameAlsoWhileItIsBusy) {
  const auto busy = engine::provide<BusyOverlay, ScriptedBusyOverlay>();
  const auto screen = add("screen");
  busy->shows = true;
  engine::KeyEvent back{engine::KEY_BACK}, letter{'A'};
  engine::Application::instance().keyDown.dispatch(back);
  engine::Application::instance().keyDown.dispatch(letter);
  EXPECT_EQ(answers, "");
  EXPECT_TRUE(back.defaultPrevented);
  EXPECT_FALSE(letter.defaultPrevented);
}

}  // namespace tarso
