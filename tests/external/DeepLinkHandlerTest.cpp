#include "engine/device/Invocations.h"
#include "external/DeepLinkHandler.h"
#include "ports/AppMain.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

using engine::Invocations;

class DeepLinkHandlerTest : public engine::TemporaryFiles {
 protected:
  DeepLinkHandlerTest() {
    handler().link.add([this] { ++links; });
  }

  static DeepLinkHandler& handler() { return DeepLinkHandler::instance(); }

  static void open(const std::string& address) {
    Invocations::instance().open(address);
    engine::Jobs::instance().deliver();
  }

  int links = 0;
};

TEST_F(DeepLinkHandlerTest, TheLinkThatStartedTheGameWaitsForIt) {
  Invocations::instance().start("tarso://open?code=A%201&action=news_screen");
  engine::Jobs::instance().deliver();
  handler().start();
  engine::Jobs::instance().deliver();
  EXPECT_EQ(links, 1);
  EXPECT_EQ(handler().reason, DeepLinkHandler::REASON_OPENCODE);
  EXPECT_EQ(handler().code, "A%201");
}

TEST_F(DeepLinkHandlerTest, TellsOfOneLinkUntilThePlayerLeaves) {
  handler().start();
  open("tarso://open?action=drill_to_collection&value=c1");
  open("tarso://open?action=news_screen");
  EXPECT_EQ(links, 1);
  EXPECT_EQ(handler().reason, DeepLinkHandler::REASON_OPENACTION);
  EXPECT_EQ(handler().action, "news_screen");
  EXPECT_EQ(handler().actionValue, "");

  AppMain::instance().stageDeactivated.dispatch();
  EXPECT_EQ(handler().action, "");
  open("tarso://open?code=ABC123");
  EXPECT_EQ(links, 2);
}

TEST_F(DeepLinkHandlerTest, WhatIsNoLinkIsAStandardStart) {
  handler().start();
  open("tarso://open?code=ABC123");
  Invocations::instance().invoked.dispatch(Invocations::OPEN_URL, {"tarso://open?code=B"});
  engine::Jobs::instance().deliver();
  EXPECT_EQ(links, 2);
  EXPECT_EQ(handler().reason, DeepLinkHandler::REASON_STANDARD);
  EXPECT_EQ(handler().code, "");
}

}  // namespace
}  // namespace tarso
