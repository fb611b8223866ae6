#include <gtest/gtest.h>

#include <stdexcept>

#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

std::string paintWithThings(const std::string& recipe) {
  static const Things things = Things::read("art/things");
  return paint(recipe, things);
}

TEST(Scene, IsTheSameAgainFromTheSameRecipe) {
  const std::string recipe = "scene: quilt\nlight: noon\nseed: 7\n";
  EXPECT_EQ(paintWithThings(recipe), paintWithThings(recipe));
  EXPECT_NE(paintWithThings(recipe), paintWithThings("scene: quilt\nlight: noon\nseed: 8\n"));
}

TEST(Scene, RefusesARecipeThatItDoesNotUnderstand) {
  for (const char* recipe :
       {"", "scene: abyss\nlight: noon\nseed: 7", "scene: reef\nlight: dim\nseed: 7",
        "scene: reef\nlight: noon", "scene: reef\nlight: noon\nseed: 7\nhero: nobody",
        "scene: reef\nlight: noon\nseed: 7\nmood: blue"}) {
    EXPECT_THROW(paintWithThings(recipe), std::invalid_argument) << recipe;
  }
}

// Menus show the hero, wherever it stands in frames of its own.
TEST(Scene, TellsWhereItsHeroStands) {
  Sheet sheet;
  const auto outer = sheet.at(100, 50, 2, 90);
  const auto inner = sheet.at(10, 0, 1, 0, -1);
  sheet.focusOn({5, 1});
  EXPECT_NE(std::string::npos, sheet.svg().find("data-focus=\"98 60\"")) << sheet.svg();
}

}  // namespace
}  // namespace scenes
