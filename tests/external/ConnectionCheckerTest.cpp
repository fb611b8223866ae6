/*
 * Drives the connection checker with invented server replies and a clock that the tests move by
 * hand. The checker sends a probe at the start, and each failure leads to another after a pause,
 * until a reply with status 200 ends the chain. The tests count the requests to see when it
 * probes.
 */
#include "appconfig/URLs.h"
#include "engine/device/ScriptedDevice.h"
#include "external/ConnectionChecker.h"
#include "locaisation/Lang.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "ports/Dialogs.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

using Failure = engine::HttpReply::Failure;

// Keeps the last caption instead of showing it, and never calls back.
class SpokenDialogs : public Dialogs {
 public:
  void showDialog(const std::string&, const std::string& caption, const std::vector<std::string>&,
                  const engine::Callback<int>&) override {
    last = caption;
  }
  std::string last;
};

class ConnectionCheckerTest : public ServerFixture {
 protected:
  ConnectionChecker& checker() { return ConnectionChecker::instance(); }
  std::size_t probes() const { return http->requests.size(); }
  void wait(double seconds) { engine::Timers::instance().advance(seconds * 1000); }
};

TEST_F(ConnectionCheckerTest, AsksOneServerAfterAnotherInGrowingPauses) {
  EXPECT_TRUE(checker().checkInternetConnection()) << "nobody has looked yet";
  checker().initConnectionChecker();
  for (int pause = 1; pause <= 20; ++pause) {
    answer({.failure = Failure::Unreachable});
    // Stops a millisecond early to show that the pause is not shorter, then lets the last one
    // pass.
    wait(pause - 0.001);
    EXPECT_EQ(static_cast<std::size_t>(pause), probes());
    wait(0.001);
    EXPECT_EQ(static_cast<std::size_t>(pause + 1), probes());
  }
  EXPECT_EQ(URLs::instance().getURL("TARSO_UGC_DATA_SERVER"), http->requests[7]->url);
  answer({.failure = Failure::Unreachable});
  // After the pause of 20 seconds they begin again at one: 21 probes have been sent, and this is
  // the 22nd.
  wait(1);
  EXPECT_EQ(22u, probes());
  answer(200);
  EXPECT_TRUE(checker().checkInternetConnection());
  wait(100);
  EXPECT_EQ(22u, probes());
  // A change of the network starts a probe at once.
  http->networkChanged.dispatch();
  EXPECT_EQ(23u, probes());
}

TEST_F(ConnectionCheckerTest, ACheckWithoutAConnectionLooksAgainButStartsNoSecondChain) {
  checker().initConnectionChecker();
  answer({.failure = Failure::Unreachable});
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(checker().checkInternetConnection());
  // The first check sends the second probe, and the other two find it still open.
  EXPECT_EQ(2u, probes());
  EXPECT_TRUE(http->requests[1]->isOpen()) << "impatient taps don't keep it from its answer";
  answer({.failure = Failure::Unreachable});
  wait(2);
  EXPECT_EQ(3u, probes());
  // Silence counts as a failure too, so the fourth probe follows after the pause of three seconds.
  wait(20);  // this one is never answered
  wait(3);
  EXPECT_EQ(4u, probes());
}

TEST_F(ConnectionCheckerTest, OnlyWithAConnectionThePlayerGetsWhereHeWanted) {
  const engine::ScriptedDevice device;
  const auto dialogs = engine::provide<Dialogs, SpokenDialogs>();
  checker().initConnectionChecker();
  checker().checkInternetThenGotoUrl("https://a.example");
  // Reading the caption also empties it, so that the later comparison shows that no new dialog
  // came.
  EXPECT_EQ(Lang::t("ERROR_INTERNET_BODY"), std::exchange(dialogs->last, {}));
  EXPECT_TRUE(device.browser->opened.empty());
  answer(200);
  checker().checkInternetThenGotoUrl("https://a.example");
  EXPECT_EQ("", dialogs->last);
  EXPECT_EQ(1u, device.browser->opened.size());
}

TEST_F(ConnectionCheckerTest, ASupportCodeSwitchesItOff) {
  // Has to come before the start, which then sends nothing, and the checker reports a connection.
  StoreSpecialCodes::instance().setInteretCheckerOff(NOW);
  checker().initConnectionChecker();
  EXPECT_EQ(0u, probes());
  EXPECT_TRUE(checker().checkInternetConnection());
}

}  // namespace
}  // namespace tarso
