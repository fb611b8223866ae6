/*
 * Shows how starts and links wait for a listener: start and open put an invocation aside, and a
 * delivery of Jobs passes its reason and arguments to invoked. Each is handed out once, even if a
 * listener throws or another is added later.
 */
#include <gtest/gtest.h>

#include "engine/base/Services.h"
#include "engine/device/Invocations.h"

namespace engine {
namespace {

class InvocationsTest : public testing::Test {
 protected:
  // Services outlast a single test, so listeners and links of an earlier one are dropped first.
  InvocationsTest() { Services::dropAll(); }

  void listen() {
    Invocations::instance().invoked.add(
        [this](const std::string& reason, const std::vector<std::string>& arguments) {
          // An invocation may come without arguments, where front() would be undefined; its entry
          // then ends in the blank, as in "standard ".
          heard.push_back(reason + " " + (arguments.empty() ? "" : arguments.front()));
        });
  }

  std::vector<std::string> heard;
};

TEST_F(InvocationsTest, KeepsWhatCameUntilSomeoneListens) {
  Invocations::instance().start("tarso://play?code=ABC");
  Invocations::instance().open("tarso://play?code=DEF");
  // Nobody listens yet, so this delivery must not use up the two links.
  Jobs::instance().deliver();
  listen();
  EXPECT_TRUE(heard.empty());  // whoever listens can finish its own preparations first
  Jobs::instance().deliver();
  EXPECT_EQ(heard, (std::vector<std::string>{"openUrl tarso://play?code=ABC",
                                             "openUrl tarso://play?code=DEF"}));
  listen();
  Jobs::instance().deliver();
  EXPECT_EQ(heard.size(), 2);
}

TEST_F(InvocationsTest, AnErrorOverOneLinkDoesNotHoldUpTheNext) {
  UncaughtErrors::setReceiver([](const UncaughtError&) {});
  Invocations::instance().open("tarso://damaged");
  Invocations::instance().open("tarso://play?code=ABC");
  Jobs::instance().deliver();
  Invocations::instance().invoked.add([this] {
    heard.push_back("a link");
    // The first link is noted before it throws, so two entries mean that the second still came
    // through.
    if (heard.size() == 1) throw Error("it leads nowhere");
  });
  Jobs::instance().deliver();
  UncaughtErrors::setReceiver({});
  EXPECT_EQ(heard.size(), 2);
}

TEST_F(InvocationsTest, AStartWithoutALinkIsTold) {
  listen();
  Invocations::instance().start();
  Jobs::instance().deliver();
  EXPECT_EQ(heard, std::vector<std::string>{"standard "});
}

}  // namespace
}  // namespace engine
