/*
 * Touches each key at the point where its middle should be and compares the letters that arrive. A
 * key out of reach would shorten the text, and one out of place would change it. Narrow and wide
 * screens have their own key positions, so the points are given for each.
 */
#include <gmock/gmock.h>

#include "gameeditor/KeyboardView.h"
#include "tests/GameScreen.h"

namespace tarso {
namespace {

struct KeyboardViewTest : GameScreen {
  KeyboardViewTest() : GameScreen(PACKAGES "/package") { loadLibrary(Atlases::GAME_ASSETS); }

  /// What arrives when each key of the rows is touched in its middle, on a screen of that size.
  template <class Keyboard>
  std::string pressAll(const std::vector<std::vector<engine::Point>>& rows, int width, int height) {
    resize(width, height);
    const auto keyboard = stage().addChild(engine::make<Keyboard>());
    std::string typed;
    keyboard->keyPressSignal.add([&](const std::string& key, double, double) { typed += key; });
    for (const auto& row : rows) {
      for (const engine::Point key : row) driver().tap(key);
    }
    // Taken off the stage so that the next keyboard in the same test gets its touches alone.
    keyboard->destroy();
    return typed;
  }
};

// Centres of equally spaced keys: the top row on the narrow screen runs from 25.5 to 25.5 + 9 * 31
// = 304.5.
std::vector<engine::Point> row(double firstX, double y, double step, int count) {
  std::vector<engine::Point> keys;
  for (int i = 0; i < count; ++i) keys.emplace_back(firstX + i * step, y);
  return keys;
}

TEST_F(KeyboardViewTest, EveryKeyCanBeTouchedOnANarrowScreenToo) {
  const std::string letters = "QWERTYUIOPASDFGHJKLZXCVBNM", digits = "1234567890+-*=?^_";
  EXPECT_EQ(pressAll<KeyboardView>(
                {row(25.5, 21, 31, 10), row(43.5, 61, 31, 9), row(58.5, 101, 31, 7)}, 640, 1136),
            letters);
  EXPECT_EQ(pressAll<KeyboardView>({row(32, 21, 50, 10), row(57, 61, 50, 9), row(104, 101, 50, 7)},
                                   1136, 640),
            letters);
  EXPECT_EQ(pressAll<NumpadView>({row(25.5, 21, 31, 10), row(43.5, 61, 31, 7)}, 640, 1136), digits);
}

}  // namespace
}  // namespace tarso
