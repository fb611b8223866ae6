/*
 * Runs two countdown widgets and reads their texts from the stage. The box keeps signalling after
 * its deadline, while the line signals once and hides; signals counts either. Deadlines are
 * absolute times worked out when in() is called, so time passed in wait() comes off what is shown.
 */
#include "engine/base/Time.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/countdown/SmallTimer.h"

namespace tarso {

constexpr double SECOND = 1000, MINUTE = 60 * SECOND, HOUR = 60 * MINUTE;

struct CountdownTest : WidgetFixture {
  static double in(double milliseconds) {
    return engine::Time::instance().wallMilliseconds() + milliseconds;
  }
  bool shows(const std::string& text) { return driver().find(text) != nullptr; }
  int signals = 0;
};

TEST_F(CountdownTest, TheBoxShowsTheTwoLargestUnits) {
  const auto timer = stage().addChild(engine::make<SmallTimer>());
  timer->setDeadline(in(HOUR));
  timer->update(false);
  EXPECT_TRUE(shows("1h") && shows("0m") && !shows("0s"));
  // Now 59 min 59.7 s are left, which is cut down to 59m and 59s.
  driver().wait(0.3);
  EXPECT_TRUE(!shows("0h") && shows("59m") && shows("59s"));
  timer->setDeadline(in(25 * HOUR + MINUTE));
  driver().wait(0.3);
  EXPECT_TRUE(shows("25h") && shows("0m"));
}

TEST_F(CountdownTest, TheBoxReportsItsEndUntilItGetsAnotherDeadline) {
  const auto timer = stage().addChild(engine::make<SmallTimer>());
  timer->timerCompleted.add([this] { ++signals; });
  timer->setDeadline(in(400));
  timer->update(false);
  driver().wait(1.01);
  EXPECT_EQ(signals, 3);
  // A later deadline stops the signals, but the old text stays until update() is called.
  timer->setDeadline(in(MINUTE));
  driver().wait(0.5);
  EXPECT_EQ(signals, 3);
  EXPECT_TRUE(shows("FINISHED")) << "until its owner says otherwise";
  timer->update(false);
  EXPECT_TRUE(shows("59s"));
  timer->setDeadline(in(0));
  // The deadline has passed already, so a timer that still ticked after this would raise the
  // count.
  timer->destroy();
  driver().wait(1);
  EXPECT_EQ(signals, 3);
}

TEST_F(CountdownTest, TheLineReportsItsEndOnceAndHides) {
  const auto timer = stage().addChild(engine::make<OfferCountdownTimer>(in(SECOND), true));
  timer->timerCompleted.add([this] { ++signals; });
  driver().wait(0.5);
  EXPECT_TRUE(shows("Offer ends in:"));
  driver().wait(2);
  EXPECT_EQ(signals, 1);
  EXPECT_FALSE(timer->visible());
}

}  // namespace tarso
