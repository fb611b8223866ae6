/*
 * Paints recipes into SVG text and compares the results, mostly one painting with another rather
 * than with a stored picture. That works because a recipe gives the same text each time. The last
 * two tests use the sheet directly to check how nested frames change places and shades.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

std::string paintWithThings(const std::string& recipe) {
  // Read once and shared, as the tests only paint with them.
  static const Things things = Things::read("art");
  return paint(recipe, things);
}

TEST(Scene, IsTheSameAgainFromTheSameRecipe) {
  const std::string recipe = "light: noon\nsky 300 7\n";
  EXPECT_EQ(paintWithThings(recipe), paintWithThings(recipe));
  // Only the last number of the sky differs, and that alone has to change the picture.
  EXPECT_NE(paintWithThings(recipe), paintWithThings("light: noon\nsky 300 8\n"));
}

TEST(Scene, RefusesARecipeThatItDoesNotUnderstand) {
  // For the fox alone there are four ways to be wrong: a number too few, a size of 0, a word too
  // many, and no light before it.
  for (const char* recipe :
       {"", "light: dim", "light: noon\nmood: blue", "light: noon\nnobody 9 9 9",
        "light: noon\nfox 9 9", "light: noon\nland moss 590 0 0 576 0",
        "light: noon\nway brook 0 0 9 9 9 9", "light: noon\nhouses igloos 0 9 9 9 9 9",
        "light: noon\ncraft clay", "light: noon\nfox 9 9 0", "light: noon\nfox 9 9 9 red",
        "light: noon\narches 0 500 0 300 576 300", "light: noon\nsky 99999999 7",
        "light: noon\nsteps path tea 5 300 300 200 0 300 200",
        "light: noon\nway track 0 300 90 10 300 90"}) {
    EXPECT_THROW(paintWithThings(recipe), std::invalid_argument) << recipe;
  }
}

TEST(Scene, TellsWhichLineItDoesNotUnderstand) {
  for (const char* line : {"nobody 9 9 9", "nobody 9 9"}) {
    try {
      paintWithThings(std::string("light: noon\n\nfox 90 90 40\n") + line);
      FAIL() << line;
    } catch (const std::invalid_argument& error) {
      EXPECT_STREQ("4: nothing is called nobody", error.what());
    }
  }
}

// An illustrator changes one thing, and all others stay.
TEST(Scene, LeavesALineAsItIsWhenAnotherChanges) {
  const std::string light = "light: noon\n", house = "house 300 300 90\n";
  // Leaves out everything up to the first line break, so that the house alone can be the end of
  // both pictures.
  const auto linesOf = [](const std::string& svg) { return svg.substr(svg.find('\n')); };
  const std::string alone = linesOf(paintWithThings(light + house));
  const std::string second = linesOf(paintWithThings(light + "fox 90 90 40\n" + house));
  // The fox must not use up any chance that the house draws on, or the house would come out
  // differently after it.
  EXPECT_TRUE(second.ends_with(alone)) << second;
}

TEST(Scene, LetsNothingGrowBeforeAThingOrBehindIt) {
  const std::string house = "light: noon\nhouse 300 300 200\n",
                    grove = "grove fir 20 20 100 280 200 320 200 320 300 280 300\n";
  // The grove lies around the house and so adds nothing. The next line shows that the same grove
  // does grow when no house is there.
  EXPECT_EQ(paintWithThings(house), paintWithThings(house + grove));
  EXPECT_NE(paintWithThings("light: noon\n"), paintWithThings("light: noon\n" + grove));
}

TEST(Scene, LetsPeopleWalkWhereNothingGrows) {
  // The strip from 280 to 300 lies along the path, so trees find no room in it but people do.
  const std::string way = "light: noon\nway path 0 288 90 576 288 90\n",
                    street = " man 20 20 100 100 280 400 280 400 300 100 300\n";
  EXPECT_EQ(paintWithThings(way), paintWithThings(way + "grove" + street));
  EXPECT_NE(paintWithThings(way), paintWithThings(way + "crowd" + street));
}

// Menus show the hero, wherever it stands in frames of its own.
TEST(Scene, TellsWhereItsHeroStands) {
  Sheet sheet;
  const auto outer = sheet.at(100, 50, 2, 90);
  const auto inner = sheet.at(10, 0, 1, 0, -1);
  sheet.focusOn({5, 1});
  // From the inside out: the mirror turns 5, 1 into -5, 1 and the shift by 10 makes it 5, 1. The
  // outer frame turns that to -1, 5, doubles it to -2, 10 and adds 100, 50.
  EXPECT_NE(std::string::npos, sheet.svg().find("data-focus=\"98 60\"")) << sheet.svg();
}

// One lamp stands at the top left.
TEST(Scene, ThrowsEveryShadeToTheLowerRight) {
  Sheet sheet;
  const auto frame = sheet.at(0, 0, 2, 90);
  sheet.cut("M0 0Z", "#FFFFFF", 10);
  // Within a frame turned by 90 degrees and doubled, 8, -10 comes out as 20 to the right and 16
  // down on the sheet.
  EXPECT_NE(std::string::npos, sheet.svg().find("translate(8 -10)")) << sheet.svg();
}

}  // namespace
}  // namespace scenes
