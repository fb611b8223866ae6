// paint < RECIPE > PICTURE.svg: shows what a recipe gives, without building a package.

#include <iostream>
#include <iterator>

#include "tools/scenes/Scene.h"

int main() try {
  const std::string recipe(std::istreambuf_iterator<char>(std::cin), {});
  std::cout << scenes::paint(recipe);
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 1;
}
