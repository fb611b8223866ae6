#include <gtest/gtest.h>

#include <algorithm>

#include "screens/transit/ShuffleWordSpinner.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

struct ShuffleWordSpinnerTest : GameScreen {
  ShuffleWordSpinnerTest() : GameScreen(PACKAGES "/package") {
    GlobalLayers::instance().addTo(stage());
  }

  /// Spins until it stops, and returns the words.
  std::vector<std::string> spin() {
    std::vector<std::string> words;
    const auto& layer = *GlobalLayers::instance().transitHolder;
    while (spinner.isShowing() && words.size() < 100) {
      const auto& holder = static_cast<const engine::Sprite&>(*layer.children().back());
      const auto& word = static_cast<const engine::Sprite&>(*holder.children().back());
      words.push_back(word.children().back()->shownText());
      driver().wait(0.05);
    }
    return words;
  }

  ShuffleWordSpinner& spinner = ShuffleWordSpinner::instance();
  int calls = 0;
};

TEST_F(ShuffleWordSpinnerTest, ShowsALeastNumberOfWordsAndNoneTwiceInARow) {
  const engine::Callback<> called([this] { ++calls; });
  std::vector<std::string> words;
  for (const auto& [isShort, least] : {std::pair(false, 11), {true, 6}, {false, 11}}) {
    if (isShort) spinner.useShortSpinOnce();
    spinner.show();
    spinner.show();
    spinner.finishWithCallback(called);
    const auto spun = spin();
    EXPECT_EQ(spun.size(), least);
    words.insert(words.end(), spun.begin(), spun.end());
  }
  EXPECT_EQ(calls, 3);
  EXPECT_EQ(std::adjacent_find(words.begin(), words.end()), words.end());
}

TEST_F(ShuffleWordSpinnerTest, SpinsOnUntilItIsToldToFinish) {
  spinner.show();
  driver().wait(3);
  EXPECT_TRUE(spinner.isShowing());
  spinner.finishWithCallback(engine::Callback<>([this] { ++calls; }));
  EXPECT_EQ(calls, 0);
  driver().wait(0.05);
  EXPECT_EQ(calls, 1);
}

TEST_F(ShuffleWordSpinnerTest, AnAbortedSpinLeavesNothingToTheNext) {
  spinner.show();
  spinner.finishWithCallback(engine::Callback<>([this] { ++calls; }));
  driver().wait(0.1);
  spinner.abort();
  EXPECT_FALSE(spinner.isShowing());
  spinner.show();
  driver().wait(1);
  EXPECT_TRUE(spinner.isShowing());
  EXPECT_EQ(calls, 0);
  spinner.finishWithCallback(engine::Callback<>([this] { ++calls; }));
  driver().wait(0.05);
  EXPECT_EQ(calls, 1) << "one chain of words";
}

}  // namespace tarso
