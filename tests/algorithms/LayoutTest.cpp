/*
 * Reads words and tiles out of drawn crosswords. A Layout takes a grid of cells, and its words are
 * compared by text, direction and starting cell, or tile by tile.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Layout.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;

std::vector<std::string> describe(const Word::List& words) {
  std::vector<std::string> texts;
  for (const auto& word : words) texts.push_back(word->toString());
  return texts;
}

TEST(Layout, ReadsHorizontalWordsBeforeVerticalOnes) {
  const Layout layout = drawLayout({"AB.CD",  //
                                    "X...E",  //
                                    ".F.GH"});
  EXPECT_THAT(
      describe(layout.getWords()),
      ElementsAre("AB hor[0,0])", "CD hor[0,3])", "GH hor[2,3])", "AX ver[0,0])", "DEH ver[0,4])"));
  // F touches no other letter and so belongs to no word, but its cell is still one of the nine.
  EXPECT_EQ(9, layout.countTiles());
}

TEST(Layout, GivesEachWordItsOwnTiles) {
  const auto words = drawLayout({"AB", "C."}).getWords();
  EXPECT_TRUE(words[0]->getTile(0).equals(words[1]->getTile(0)));
  EXPECT_NE(&words[0]->getTile(0), &words[1]->getTile(0));
}

TEST(Layout, CountsACellAsOneLetterWhateverItHolds) {
  // The empty string ends the word, and the B behind it stands alone and forms none.
  const auto words = Layout({{"\u00C4", "QU", "", "B"}}).getWords();
  ASSERT_EQ(1U, words.size());
  EXPECT_EQ("\u00C4QU", words[0]->getText());
  EXPECT_EQ(2, words[0]->size());
}

}  // namespace
}  // namespace tarso
