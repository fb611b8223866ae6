#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tools/scenes/Chance.h"
#include "tools/scenes/shapes/Lines.h"

namespace scenes {

/// Where something stands, in points from the top left: the middle of its lower edge, and how large
/// it is.
struct Place {
  double x, y, size;
};

/// A line of a recipe that lays something, as `land grass leaf2 590 -10 300 590 320`. Words may
/// stand between numbers.
class Layer {
 public:
  /// `number` is its place in the recipe, from 1.
  Layer(const std::string& line, int number);

  int line() const { return line_; }
  const std::string& kind() const { return kind_; }
  const std::vector<std::string>& words() const { return words_; }
  // All others throw std::invalid_argument when the line is too short.
  const std::string& word(std::size_t i) const;
  std::vector<std::string> wordsFrom(std::size_t first) const;
  double number(std::size_t i) const;
  /// The same, refusing what is too small to be seen.
  double size(std::size_t i) const;
  /// All numbers from the `first` on, as X Y X Y ...
  Line points(std::size_t first, std::size_t least = 2) const;
  /// The same, as X Y SIZE X Y SIZE ...
  std::vector<Place> places(std::size_t first = 0, std::size_t least = 1) const;
  /// The places that a way or a row of houses runs through.
  std::vector<Place> bends() const;
  /// Draws of its own, so that no line changes when another does.
  Chance chance() const;

 private:
  std::string text_, kind_;
  int line_;
  std::vector<std::string> words_;
  std::vector<double> numbers_;
};

/// What a picture is made of. art/README.md tells what the lines mean.
struct Recipe {
  std::string light, hero, soil;
  std::vector<Layer> layers;

  /// Throws std::invalid_argument for a line that no recipe has.
  explicit Recipe(const std::string& text);
};

/// What goes wrong in `work` is thrown on as std::invalid_argument "LINE: ...".
void onLine(int line, const std::function<void()>& work);

}  // namespace scenes
