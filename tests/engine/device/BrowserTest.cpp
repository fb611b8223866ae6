/*
 * Tries addresses on a browser that notes what it opens: web pages and mails pass, in capitals
 * too, while other schemes, bare words, options, paths and a leading blank are refused.
 */
#include <gtest/gtest.h>

#include "engine/device/Browser.h"
#include "engine/device/ScriptedDevice.h"

namespace engine {
namespace {

TEST(Browser, OpensOnlyPagesAndMails) {
  const auto browser = make<ScriptedBrowser>();
  for (const char* address : {"http://a.b/?c=$(d)", "HTTPS://a.b", "mailto:a@b"}) {
    EXPECT_TRUE(browser->open(address)) << address;
  }
  for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "http", "", "-x",
                              " http://a.b", "/usr/bin/env", "ssh://a.b"}) {
    EXPECT_FALSE(browser->open(address)) << address;
  }
  // A refused address leaves no entry, so the three accepted ones are all that is counted.
  EXPECT_EQ(browser->opened.size(), 3);
}

}  // namespace
}  // namespace engine
