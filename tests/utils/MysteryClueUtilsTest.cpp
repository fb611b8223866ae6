/*
 * Checks the three forms of a mystery clue: the actual text, the encoded one and what the player
 * sees. The encoded form starts with a question mark and keeps shown letters in capitals and
 * hidden ones in small letters. It therefore holds enough to get back both the display, with
 * dashes for hidden letters, and the actual clue.
 */
#include <gtest/gtest.h>

#include "utils/MysteryClueUtils.h"

namespace tarso {
namespace {

TEST(MysteryClueUtils, ShowsTheLettersOfTheStyle) {
  struct Case {
    const char* clue;
    const char* style;
    const char* encoded;
    const char* display;
  };
  // Words also break at hyphens, digits are shown as they are, and an unknown style works like
  // FIRST. In "END." the full stop takes the last position, so the D stays hidden.
  const Case cases[] = {
      {"HELLO WORLD", MysteryClueUtils::FIRST, "?Hello World", "H---- W----"},
      {"HELLO WORLD", MysteryClueUtils::FIRST_AND_SECCOND, "?HEllo WOrld", "HE--- WO---"},
      {"HELLO WORLD", MysteryClueUtils::FIRST_AND_LAST, "?HellO WorlD", "H---O W---D"},
      {"END.", MysteryClueUtils::FIRST_AND_LAST, "?End.", "E--."},  // a full stop ends no word
      {"'TIS", MysteryClueUtils::FIRST, "?'tis", "'---"},           // but takes a position
      {"SEA-LIFE", MysteryClueUtils::FIRST, "?Sea-Life", "S---L---"},
      {"ROUTE 66", "unknown", "?Route 66", "R---- 66"},
      {"CAFÉ ÉTÉ", MysteryClueUtils::FIRST_AND_LAST, "?CafÉ ÉtÉ", "C--É É-É"},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(c.encoded, MysteryClueUtils::getEncodedFromActual(c.clue, c.style));
    EXPECT_EQ(c.display, MysteryClueUtils::getDisplayFromActual(c.clue, c.style));
    EXPECT_EQ(c.display, MysteryClueUtils::getDisplayFromEncoded(c.encoded));
    EXPECT_EQ(c.clue, MysteryClueUtils::getActualFromEncoded(c.encoded));
  }
}

TEST(MysteryClueUtils, LeavesPlainCluesAlone) {
  EXPECT_TRUE(MysteryClueUtils::isMysteryClue("?a"));
  // Both the question mark and a small letter are needed, so "?HELLO" is plain and keeps its mark.
  for (const char* clue : {"?HELLO", "HELLO", "hello", "?", ""}) {
    EXPECT_FALSE(MysteryClueUtils::isMysteryClue(clue)) << clue;
    EXPECT_EQ(clue, MysteryClueUtils::getActualFromEncoded(clue));
  }
  EXPECT_EQ("", MysteryClueUtils::getDisplayFromEncoded(""));
}

}  // namespace
}  // namespace tarso
