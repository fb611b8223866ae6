/*
 * Covers how things are read from text, drawn and placed on the maps. The first two tests write
 * short texts into a folder of their own and read them back, so they need no art. The last one
 * holds the lists under art/maps against each other.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "tests/TemporaryFolder.h"
#include "tools/maps/land/RegionNotes.h"
#include "tools/maps/pictures/Things.h"
#include "tools/scenes/Light.h"

namespace maps {
namespace {

Things readThings(const std::string& text) {
  const TemporaryFolder folder;
  // The stream is a temporary that closes at the end of this statement, so the text is on disk
  // before it is read.
  std::ofstream(folder.path() / "things.txt") << text;
  return Things::read(folder.path() / "things.txt");
}

TEST(Things, RefuseWhatCannotBeDrawn) {
  // Among the cases are a heading without its number, a box with three numbers instead of four,
  // and a name that is given twice.
  for (const char* text :
       {"house\n", "house 10\n  purple box 1 2 3 4\n", "house 10\n  red box 1 2 3\n",
        "house 10\n  red cube 1 2 3 4\n", "house 10\n  red\n", "house 10\n  use roof 1 2\n",
        "house 10\n  red disc 0 0 1\nhouse 10\n  red disc 0 0 1\n"}) {
    EXPECT_THROW(readThings(text), std::exception) << text;
  }
}

TEST(Things, AreSeenInTheMirrorToo) {
  const Things things = readThings("wings 10\n  red flat both box 2 0 4 1\n");
  scenes::Sheet sheet;
  scenes::Chance chance(1);
  things.draw(sheet, chance, "wings", "#FFFFFF", 0);
  // The box begins at 2 and is 4 wide, so it ends at 6. Its mirror image therefore begins at -6
  // and ends at -2, in the same path.
  EXPECT_NE(std::string::npos, sheet.svg().find("M2 0h4v1h-4ZM-6 0h4v1h-4Z")) << sheet.svg();
}

// The map of every region has a thing that no other one shows.
TEST(Things, StandOnTheMapsOfAllRegions) {
  const Things things = Things::read("art/maps/things.txt");
  const RegionNotes signs = readRegionNotes("art/maps/regions.txt");
  const RegionNotes pictures = readRegionNotes("art/maps/pictures.txt");
  std::set<std::string> own, others;
  for (const auto& [region, standing] : signs) {
    ASSERT_TRUE(pictures.contains(region)) << region;
    const std::vector<std::string>& notes = pictures.at(region);
    ASSERT_GT(notes.size(), 4) << region;
    EXPECT_NO_THROW(scenes::Light::called(notes[0])) << region;
    EXPECT_TRUE(own.insert(notes[1]).second) << region << " shares " << notes[1];
    // The second note is left out here, or each region's own thing would count as shared.
    others.insert(notes.begin() + 2, notes.end());
    for (std::size_t i = 1; i < notes.size(); ++i)
      EXPECT_TRUE(things.has(notes[i])) << region << " has " << notes[i];
  }
  for (const std::string& thing : own) EXPECT_FALSE(others.contains(thing)) << thing;
}

}  // namespace
}  // namespace maps
