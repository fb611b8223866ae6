/*
 * Fills the debug console and checks what its text keeps, when its view is visible and where it
 * lies in the overlay. The services are dropped first in each test, so that each begins with a new
 * console. Lines end in "\r" in the text, whatever the message used.
 */
#include <gtest/gtest.h>

#include "debug/Console.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"

namespace tarso {

TEST(Console, EachMessageBeyondFortyTakesTheOldestLine) {
  engine::Services::dropAll();
  Console& console = Console::instance();
  console.debug("one\ntwo\nthree");
  // The first message and these 39 make 40, though they hold 42 lines. The 41st then removes the
  // line "one" and not the whole first message, so "two" and "three" remain.
  for (int i = 2; i <= 40; ++i) console.debug(std::to_string(i));
  EXPECT_TRUE(console.text().starts_with("one\r"));
  console.debug("41");
  EXPECT_TRUE(console.text().starts_with("two\rthree\r2\r"));
  EXPECT_TRUE(console.text().ends_with("40\r41\r"));
}

TEST(Console, HidingKeepsTheText) {
  engine::Services::dropAll();
  Console& console = Console::instance();
  console.clearDebugMessage();
  console.debug("first");
  const auto view = engine::Application::instance().overlay().children().front();
  console.clearDebugMessage();
  EXPECT_FALSE(view->visible());
  console.report("second");
  EXPECT_TRUE(view->visible());
  // debug() ends a message with one "\r" and report() with two. Hiding in between has removed
  // nothing.
  EXPECT_EQ(console.text(), "first\rsecond\r\r");
}

TEST(Console, KeepsItsLastLinesOverEverythingElse) {
  engine::Services::dropAll();
  Console& console = Console::instance();
  engine::Sprite& overlay = engine::Application::instance().overlay();
  console.report("first");
  const auto view = overlay.children().back();
  // A later child lies above the console, which must come to the front again when it reports.
  overlay.addChild(engine::make<engine::Sprite>());
  for (int i = 0; i < 1000; ++i) console.report("in every frame");
  console.report("last");
  // Each line ends in one "\r", so counting them counts the lines.
  EXPECT_LE(std::count(console.text().begin(), console.text().end(), '\r'), Console::MAX_LINES);
  EXPECT_TRUE(console.text().ends_with("\rin every frame\r\rlast\r\r"));
  EXPECT_EQ(overlay.children().back(), view);
}

}  // namespace tarso
