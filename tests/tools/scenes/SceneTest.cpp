#include "tools/scenes/Scene.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace scenes {
namespace {

TEST(Scene, IsTheSameAgainFromTheSameRecipe) {
  const std::string recipe = "scene: quilt\nlight: noon\nseed: 7\n";
  EXPECT_EQ(paint(recipe), paint(recipe));
  EXPECT_NE(paint(recipe), paint("scene: quilt\nlight: noon\nseed: 8\n"));
}

TEST(Scene, RefusesARecipeThatItDoesNotUnderstand) {
  for (const char* recipe : {"", "scene: abyss\nlight: noon\nseed: 7", "scene: reef\nlight: dim\nseed: 7",
                             "scene: reef\nlight: noon"}) {
    EXPECT_THROW(paint(recipe), std::invalid_argument) << recipe;
  }
}

}  // namespace
}  // namespace scenes
