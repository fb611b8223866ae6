/*
 * Checks line breaking and measuring with an invented font, so that widths can be counted in
 * letters. At size 10 each letter is 10 wide, and a limit of 70 holds seven.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Text.h"
#include "engine/text/TextLayout.h"

namespace engine {
namespace {

using testing::ElementsAre;

/// Every letter is as wide as the font is high.
class SquareFont : public Font {
 public:
  bool has(char32_t) const override { return true; }
  double advance(char32_t) const override { return 1; }
  // Only an A directly before a V moves closer, by half the size.
  double kerning(char32_t left, char32_t right) const override {
    return left == 'A' && right == 'V' ? -0.5 : 0;
  }
  FontFace::Letter draw(char32_t, double, double) const override { return {}; }
};

std::vector<std::string> linesOf(std::u32string_view text, double widest) {
  const TextLayout layout(text, std::make_shared<SquareFont>(), 10, widest);
  std::vector<std::string> lines;
  for (const auto& line : layout.lines()) {
    // The end is exclusive, and blanks and breaks belong to the line that they close.
    lines.push_back(toUtf8(text.substr(line.first, line.end - line.first)));
  }
  return lines;
}

TEST(TextLayout, BreaksLinesBetweenWords) {
  // "one two" fills the 70 exactly, as the blank behind it doesn't count. At 60 it no longer fits.
  EXPECT_THAT(linesOf(U"one two three", 70), ElementsAre("one two ", "three"));
  EXPECT_THAT(linesOf(U"one two three", 60), ElementsAre("one ", "two ", "three"));
  EXPECT_THAT(linesOf(U"one   ", 30), ElementsAre("one   ")) << "blanks may hang over the edge";
  EXPECT_THAT(linesOf(U"well-known", 60), ElementsAre("well-", "known"));
  EXPECT_THAT(linesOf(U"on T---- W-S", 60), ElementsAre("on ", "T---- ", "W-S"));
  // A word is split only when it is longer than a whole line: eight letters at five a line.
  EXPECT_THAT(linesOf(U"a elephant", 50), ElementsAre("a ", "eleph", "ant"));
  // A break at the very end opens one more, empty line.
  EXPECT_THAT(linesOf(U"one\ntwo\r\n\nthree\n", 1000),
              ElementsAre("one\n", "two\r\n", "\n", "three\n", ""));
  EXPECT_THAT(linesOf(U"拼图，拼图。", 20), ElementsAre("拼", "图，", "拼", "图。"));
  // Even without room each line takes one letter, so the layout comes to an end.
  EXPECT_THAT(linesOf(U"wide", 0), ElementsAre("w", "i", "d", "e"));
  EXPECT_THAT(linesOf(U"", 50), ElementsAre(""));
}

TEST(TextLayout, KeepsMarksWithTheirWords) {
  // "Et toi" would fit, but the question mark would be left alone, so the word goes down with it.
  EXPECT_THAT(linesOf(U"Et toi ?", 70), ElementsAre("Et ", "toi ?"));
  EXPECT_THAT(linesOf(U"dit « oui » : va", 90), ElementsAre("dit ", "« oui » : ", "va"));
  // The opening bracket would fit as third letter, but must not end a line.
  EXPECT_THAT(linesOf(U"拼图（拼图）", 30), ElementsAre("拼图", "（拼", "图）"));
  EXPECT_THAT(linesOf(U"拼图……好", 30), ElementsAre("拼", "图……", "好"));
}

TEST(TextLayout, MeasuresWithoutTheBlanksAtTheEndOfALine) {
  const TextLayout layout(U"AVA  \nA V", std::make_shared<SquareFont>(), 10);
  // Three letters less the kerning: 30 - 5 = 25, without the two blanks. In the second line a
  // blank parts A and V, so it keeps its 30.
  EXPECT_EQ(25, layout.lines()[0].width);
  EXPECT_EQ(30, layout.lines()[1].width);
  EXPECT_EQ(30, layout.width());
  EXPECT_EQ(5, layout.letters()[1].x);
  // Empty text has a line, but no height.
  EXPECT_EQ(0, TextLayout(U"", std::make_shared<SquareFont>(), 10).height());
}

}  // namespace
}  // namespace engine
