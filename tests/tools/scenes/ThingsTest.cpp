#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/scenes/Things.h"

namespace scenes {
namespace {

Things readThings(const std::string& text) {
  const TemporaryFolder folder;
  std::ofstream(folder.path() / "things.txt") << text;
  return Things::read(folder.path());
}

TEST(Things, RefuseWhatCannotBeDrawn) {
  for (const char* text :
       {"house\n", "house 10\n  purple box 1 2 3 4\n", "house 10\n  red box 1 2 3\n",
        "house 10\n  red cube 1 2 3 4\n", "house 10\n  red\n", "house 10\n  use roof 1 2\n",
        "house 10\n  red disc 0 0 1\nhouse 10\n  red disc 0 0 1\n"}) {
    EXPECT_THROW(readThings(text), std::exception) << text;
  }
}

TEST(Things, AreSeenInTheMirrorToo) {
  const Things things = readThings("wings 10\n  red flat both box 2 0 4 1\n");
  Sheet sheet;
  Chance chance(1);
  things.draw(sheet, chance, "wings", "#FFFFFF", 0);
  EXPECT_NE(std::string::npos, sheet.svg().find("M2 0h4v1h-4ZM-6 0h4v1h-4Z")) << sheet.svg();
}

TEST(Things, WithWhitePartsAreOfAnotherColourThemselves) {
  const Things things = readThings("ball 10\n  any disc 0 0 9\n  white flat disc 0 0 3\n");
  const std::string white = "#FFF9EA";
  for (unsigned seed = 0; seed < 50; ++seed) {
    Sheet sheet;
    Chance chance(seed);
    things.draw(sheet, chance, "ball", "#000000", 0);
    const std::string svg = sheet.svg();
    EXPECT_EQ(svg.find(white), svg.rfind(white)) << seed;
  }
}

}  // namespace
}  // namespace scenes
