#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/scenes/things/Things.h"

namespace scenes {
namespace {

Things readThings(const std::string& text) {
  const TemporaryFolder art;
  std::filesystem::create_directory(art.path() / "things");
  std::ofstream(art.path() / "things/things.txt") << text;
  std::filesystem::create_directory_symlink(std::filesystem::absolute("art/maps"),
                                            art.path() / "maps");
  return Things::read(art.path());
}

TEST(Things, RefuseWhatCannotBeDrawn) {
  for (const char* text :
       {"house\n", "house 10\n  purple box 1 2 3 4\n", "house 10\n  red box 1 2 3\n",
        "house 10\n  red cube 1 2 3 4\n", "house 10\n  red region ATLANTIS 1 2 3 4\n",
        "house 10\n  red\n", "house 10\n  use roof 1 2\n",
        "house 10\n  use roof 1 2\nroof 5\n  use house 1 2\n", "house 10\n  red panes 5 5 disc\n",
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

TEST(Things, StandInRows) {
  const Things things = readThings(
      "fence 10\n  red flat row 2 5 1 box 2 0 4 1\nfences 50\n  use row 2 30 0 fence -20 0\n");
  Sheet sheet;
  Chance chance(1);
  things.draw(sheet, chance, "fences", "#FFFFFF", 0);
  for (const char* part : {"M2 0h4v1h-4ZM7 1h4v1h-4Z", "translate(-20 0)", "translate(10 0)"})
    EXPECT_NE(std::string::npos, sheet.svg().find(part)) << sheet.svg();
}

TEST(Things, JoinABodyInItsOwnFur) {
  const Things things = readThings("head 5\n  fur disc 0 0 1\nmole 9 grey\n  join head 0 -4\n");
  for (unsigned seed = 0; seed < 9; ++seed) {
    Sheet sheet;
    Chance chance(seed);
    things.draw(sheet, chance, "mole", "#FFFFFF", 0);
    EXPECT_NE(std::string::npos, sheet.svg().find("#8E999E")) << seed;
  }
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

TEST(Things, GiveOthersTheirColour) {
  const Things things =
      readThings("ball 10\n  any flat disc 0 0 9\nballs 20\n  use ball 0 0 1 0 navy\n");
  for (unsigned seed = 0; seed < 9; ++seed) {
    Sheet sheet;
    Chance chance(seed);
    things.draw(sheet, chance, "balls", "#000000", 0);
    EXPECT_NE(std::string::npos, sheet.svg().find("#2B4A73")) << sheet.svg();
  }
}

TEST(Things, TakeColoursInTurnAroundAHub) {
  const Things things = readThings(
      "spoke 10\n  any flat box 0 -9 1 9\nwheel 10\n  use ring 2 5 0 spoke 0 0 1 0 navy,red\n");
  Sheet sheet;
  Chance chance(1);
  things.draw(sheet, chance, "wheel", "#000000", 0);
  const std::string svg = sheet.svg();
  const std::size_t second = svg.find("translate(10 0) rotate(180)");
  EXPECT_LT(svg.find("#2B4A73"), second) << svg;
  EXPECT_LT(second, svg.find("#D9503C")) << svg;
}

}  // namespace
}  // namespace scenes
