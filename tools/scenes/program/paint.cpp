// paint ART < RECIPE > PICTURE.svg: shows what a recipe gives, without building a package.

#include <filesystem>
#include <iostream>
#include <iterator>

#include "tools/scenes/Scene.h"

int main(int count, char** arguments) try {
  if (count != 2) throw std::invalid_argument("usage: paint ART < RECIPE > PICTURE.svg");
  const std::string recipe(std::istreambuf_iterator<char>(std::cin), {});
  const std::filesystem::path art = arguments[1];
  std::cout << scenes::paint(recipe, scenes::Things::read(art / "things"));
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 1;
}
