// paint ART < RECIPE > PICTURE.svg: shows what a recipe gives, without building a package.

#include <iostream>
#include <iterator>
#include <stdexcept>

#include "tools/scenes/Scene.h"

int main(int count, char** arguments) try {
  if (count != 2) throw std::invalid_argument("usage: paint ART < RECIPE > PICTURE.svg");
  const std::string recipe(std::istreambuf_iterator<char>(std::cin), {});
  std::cout << scenes::paint(recipe, scenes::Things::read(arguments[1]));
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 1;
}
