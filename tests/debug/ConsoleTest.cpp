#include <gtest/gtest.h>

#include "debug/Console.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"

namespace tarso {

TEST(Console, EachMessageBeyondFortyTakesTheOldestLine) {
  engine::Services::dropAll();
  Console& console = Console::instance();
  console.debug("one\ntwo\nthree");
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
  EXPECT_EQ(console.text(), "first\rsecond\r\r");
}

}  // namespace tarso
