/*
 * Drives Timers by hand with advance, so that no test waits for real time.
 */
#include <gtest/gtest.h>

#include <string>

#include "engine/base/Error.h"
#include "engine/data/Timers.h"

namespace engine {
namespace {

class TimersTest : public testing::Test {
 protected:
  const std::shared_ptr<Timers> owned = make<Timers>();
  Timers& timers = *owned;
  std::string log;
};

TEST_F(TimersTest, CallsInTheOrderOfTheirTimes) {
  timers.every(100, [this] { log += "r"; });
  timers.after(250, [this] {
    log += "1";
    timers.after(30, [this] { log += "2"; });
  });
  timers.after(100, [this] { log += "s"; });
  timers.advance(99);
  EXPECT_EQ(log, "");
  timers.advance(201);
  // At 100 come r and s in the order of their start, at 200 r, at 250 the 1, at 250 + 30 = 280 the
  // 2, and at 300 r again.
  EXPECT_EQ(log, "rsr12r");
}

TEST_F(TimersTest, EndWhenCancelledEvenByEachOther) {
  int second = 0;
  const int first = timers.every(10, [&] {
    log += "a";
    // Both are due at 10, but the first runs first and cancels the second before its turn, so b is
    // never logged.
    timers.cancel(second);
  });
  second = timers.every(10, [&] { log += "b"; });
  timers.advance(20);
  timers.cancel(first);
  timers.cancel(first);
  timers.advance(50);
  EXPECT_EQ(log, "aa");
}

TEST_F(TimersTest, EndWithTheirOwnerAndSurviveAnError) {
  struct Owner : Object {};
  auto owner = make<Owner>();
  timers.every(10, owner.get(), [this] {
    log += "x";
    throw Error("on purpose");
  });
  UncaughtErrors::setReceiver([](const UncaughtError&) {});
  timers.advance(20);
  UncaughtErrors::setReceiver({});
  owner.reset();
  timers.advance(100);
  EXPECT_EQ(log, "xx");
}

}  // namespace
}  // namespace engine
