/*
 * Checks how the text of a recipe becomes notes: when they begin, how high, how long and how
 * strong they are. heard() writes parsed notes as short text so that a whole melody can be
 * compared at once, while the other tests read the notes directly or look at the errors.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <stdexcept>

#include "tools/assets/sound/Recipe.h"

using assets::Note;
using assets::Recipe;

namespace {

// "0:C4 0.5:E4", in the order of the text.
std::string heard(const std::string& text) {
  static const char* NAMES[] = {"C", "Db", "D", "Eb", "E", "F", "Gb", "G", "Ab", "A", "Bb", "B"};
  std::ostringstream result;
  for (const Note& note : Recipe::parse(text).notes) {
    // Counts semitones from A4 at 440 hertz, which gets 57 = 4 * 12 + 9, so the remainder picks
    // the name and the quotient the octave. C4 lies 9 lower, at 48.
    const int key = int(std::lround(12 * std::log2(note.stroke.hertz / 440))) + 57;
    result << (result.tellp() > 0 ? " " : "") << note.start << ':' << NAMES[key % 12] << key / 12;
  }
  return result.str();
}

}  // namespace

TEST(Recipe, PlaysItsNotesInTime) {
  EXPECT_EQ(heard("length 1\nwood: A4"), "0:A4");
  // At tempo 120 a beat lasts half a second: the start at beat 2 is second 1, and each step takes
  // 0.25. The dot and the dash take a step each, the bar line none.
  EXPECT_EQ(heard("tempo 120\nlength 8\nwood at 2 every 0.5: C4 . E4 | G4+Bb4 - C5"),
            "1:C4 1.5:E4 1.75:G4 1.75:Bb4 2.25:C5");
  // Phrases can be used in later ones and repeated, and an indented line goes on with the one
  // before.
  EXPECT_EQ(heard("length 8\nphrase up: C4 E4\nphrase all: up*2 G4\nfelt: all\n  C5"),
            "0:C4 1:E4 2:C4 3:E4 4:G4 5:C5");
  // The digits pick notes of the chord, one a second: C4, G4, nothing, E4. The dot keeps seconds 4
  // to 8 silent, and the dash takes up the same chord again at 8.
  EXPECT_EQ(heard("length 12\nfelt broken 13.2: C4+E4+G4 . -"), "0:C4 1:G4 3:E4 8:C4 9:G4 11:E4");
}

TEST(Recipe, HoldsAndWeighsNotes) {
  const Recipe recipe =
      Recipe::parse("tempo 60\nloop 12\nrim every 2 strength 0.2 to 0.8: C4 - e4 . G4+C5");
  ASSERT_EQ(recipe.notes.size(), 4);
  EXPECT_TRUE(recipe.loops);
  // A step is 2 seconds, and the dash makes C4 last for a second one; the dot after e4 does not.
  EXPECT_EQ(recipe.notes[0].stroke.seconds, 4);
  EXPECT_EQ(recipe.notes[1].stroke.seconds, 2);
  EXPECT_DOUBLE_EQ(recipe.notes[0].stroke.strength, 0.2);
  // Halfway from 0.2 to 0.8 is 0.5, and the small letter makes the note weaker than that.
  EXPECT_LT(recipe.notes[1].stroke.strength, 0.5);
  // Two notes at once are each divided by the root of 2, so that the chord does not outweigh a
  // single note.
  EXPECT_DOUBLE_EQ(recipe.notes[2].stroke.strength, 0.8 / std::sqrt(2));
}

TEST(Recipe, NamesTheLineItCannotRead) {
  // The last one asks for a third note of a chord that has two.
  for (const char* line : {"tempo", "gong: C4", "wood C4", "wood loud: C4", "wood: H4", "wood: C",
                           "felt broken 13: C4+E4"}) {
    try {
      Recipe::parse("length 1\n# a comment\n" + std::string(line));
      ADD_FAILURE() << line;
    } catch (const std::runtime_error& error) {
      EXPECT_THAT(error.what(), testing::StartsWith("line 3: "));
    }
  }
  EXPECT_THROW(Recipe::parse("wood: C4"), std::runtime_error);
  // One note a second: the third would begin at 2, where the sound already ends.
  EXPECT_THROW(Recipe::parse("length 2\nwood: C4 C4 C4"), std::runtime_error);
}
