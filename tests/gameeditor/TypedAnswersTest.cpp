/*
 * Splits typed text into answers, takes the extra texts out of an admin's input and explains why
 * some words can't form a crossword. The second argument of parse is the puzzle's place in its
 * pack, and -1 stands for none.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gameeditor/TypedAnswers.h"
#include "gameeditor/wizard/EditorWizardAnswersPage.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(TypedAnswers, AreWordsBetweenAnyBlanks) {
  const auto answers = TypedAnswers::parse(" cat\ttoy \n  Ball ", -1);
  EXPECT_THAT(answers.words, ElementsAre("CAT", "TOY", "BALL"));
  EXPECT_FALSE(answers.texts);
}

TEST(TypedAnswers, OfAdminsMayHoldTextsToo) {
  const auto texts = [](const char* text) {
    const auto answers = TypedAnswers::parse(text, 1);
    if (!answers.texts) return std::string("none");
    const auto& [clue, picture, results, link] = *answers.texts;
    return clue + "|" + picture + "|" + results + "|" + link;
  };
  // The part before the last is the clue, and one before that is the text for the results. A part
  // that begins with PIC: names the picture instead and leaves the clue empty.
  EXPECT_EQ(texts("x; At sea ; ship"), "At sea|||");
  EXPECT_EQ(texts("x; Well done ;At sea; ship"), "At sea||Well done|");
  EXPECT_EQ(texts("x;Well done;a.b;PIC: boat;ship"), "|boat|Well done|a.b");
  EXPECT_EQ(texts("ship;ignored"), "none");
}

TEST(TypedAnswers, OfAWholePackAreKeptForItsOtherPuzzles) {
  // Place 1 picks the second entry, while all four are kept in the page's static list.
  EXPECT_THAT(TypedAnswers::parse("x;<BULK>;a b;c d;e;f", 1).words, ElementsAre("C", "D"));
  EXPECT_THAT(EditorWizardAnswersPage::BULK_ANSWERS, ElementsAre("a b", "c d", "e", "f"));
  EXPECT_TRUE(TypedAnswers::parse("x;<BULK>;a b;c d;e;f", -1).words.empty());
}

TEST(TypedAnswers, TellsWhyNoCrosswordCanBeMadeOfThem) {
  const auto fault = [](const char* text) {
    return TypedAnswers::findFault(TypedAnswers::parse(text, -1).words);
  };
  EXPECT_EQ(fault("cat toy"), "");
  EXPECT_THAT(fault("cat"), HasSubstr("at least two"));
  EXPECT_THAT(fault("cat ox"), HasSubstr("OX is too short"));
  // The limit is 24 letters: a to y makes 25 and fails, a to x passes below. The message shortens
  // the word but tells its full length.
  EXPECT_THAT(fault("cat abcdefghijklmnopqrstuvwxy"), HasSubstr("ABCDEFG... is too long"));
  EXPECT_THAT(fault("cat abcdefghijklmnopqrstuvwxy"), HasSubstr("25"));
  EXPECT_EQ(fault("cat abcdefghijklmnopqrstuvwx"), "");
  EXPECT_THAT(fault("cat CAT dog"), HasSubstr("CAT is there twice"));
}

}  // namespace
}  // namespace tarso
