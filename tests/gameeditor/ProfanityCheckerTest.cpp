/*
 * Checks which texts count as rude, whatever their case and blanks.
 */
#include <gtest/gtest.h>

#include "gameeditor/ProfanityChecker.h"

namespace tarso {
namespace {

TEST(ProfanityChecker, FindsWholeWordsAndAFewWithinOthers) {
  const char* rude[] = {"shit", "what\tCrap", "our\nbastard\ncat", "UNfucKed!"};
  for (const char* text : rude) EXPECT_TRUE(ProfanityChecker::containsProfanity(text)) << text;
  // Punctuation stays part of a word, so an exclamation mark is enough to make a listed whole word
  // differ.
  const char* fine[] = {"", "  ", "Scunthorpe", "scrape", "crap!", "saltwater absolute consults"};
  for (const char* text : fine) EXPECT_FALSE(ProfanityChecker::containsProfanity(text)) << text;
}

}  // namespace
}  // namespace tarso
