/*
 * Reads the text of a recipe into notes and layers. Recipe splits the text into lines; one with a
 * colon and a space sets a note, and any other becomes a Layer, which sorts its parts into words
 * and numbers. The getters check their index when asked, so a short line fails on use rather than
 * on reading.
 */
#include "tools/scenes/Recipe.h"

#include <map>
#include <sstream>
#include <stdexcept>

#include "tools/scenes/LookUp.h"
#include "tools/scenes/Numbers.h"

namespace scenes {

Layer::Layer(const std::string& line, int number) : text_(line), line_(number) {
  std::istringstream stream(line);
  stream >> kind_;
  for (std::string word; stream >> word;) {
    // The first character decides, so leaf2 is a word and -10 a number. Each list counts from 0 on
    // its own.
    if (std::string("-.0123456789").find(word[0]) != std::string::npos)
      numbers_.push_back(readNumber(word));
    else
      words_.push_back(word);
  }
}

const std::string& Layer::word(std::size_t i) const {
  if (i >= words_.size()) throw std::invalid_argument("more words expected: " + text_);
  return words_[i];
}

std::vector<std::string> Layer::wordsFrom(std::size_t first) const {
  // Asking for word(first) makes an empty rest throw.
  return {&word(first), words_.data() + words_.size()};
}

double Layer::number(std::size_t i) const {
  if (i >= numbers_.size()) throw std::invalid_argument("more numbers expected: " + text_);
  return numbers_[i];
}

double Layer::size(std::size_t i) const {
  constexpr double LEAST = 0.5;
  if (number(i) < LEAST) throw std::invalid_argument("a size is too small: " + text_);
  return number(i);
}

Line Layer::points(std::size_t first, std::size_t least) const {
  Line points;
  // Going on until least is reached makes number() throw for a short line, and so does an X
  // without its Y.
  for (std::size_t i = first; points.size() < least || i < numbers_.size(); i += 2)
    points.push_back({number(i), number(i + 1)});
  return points;
}

std::vector<Place> Layer::places(std::size_t first, std::size_t least) const {
  std::vector<Place> places;
  for (std::size_t i = first; places.size() < least || i < numbers_.size(); i += 3)
    places.push_back({number(i), number(i + 1), number(i + 2)});
  return places;
}

std::vector<Place> Layer::bends() const {
  // Sizes are every third number; they are checked before the places are built.
  for (std::size_t i = 2; i < numbers_.size(); i += 3) size(i);
  return places(0, 2);
}

Chance Layer::chance() const {
  // The seed comes from the text alone, so equal lines draw alike wherever they stand.
  std::seed_seq letters(text_.begin(), text_.end());
  unsigned seed = 0;
  letters.generate(&seed, &seed + 1);
  return Chance(seed);
}

Recipe::Recipe(const std::string& text) {
  const std::map<std::string, std::string*> notes = {
      {"light", &light}, {"hero", &hero}, {"soil", &soil}};
  std::istringstream stream(text);
  std::string line;
  for (int number = 1; std::getline(stream, line); ++number) {
    // Empty lines are skipped but still counted, so error messages name the right line.
    if (line.empty()) continue;
    onLine(number, [&] {
      const std::size_t colon = line.find(": ");
      if (colon == std::string::npos) {
        layers.emplace_back(line, number);
      } else {
        *lookUp(notes, line.substr(0, colon), "a recipe has no ") = line.substr(colon + 2);
      }
    });
  }
}

void onLine(int line, const std::function<void()>& work) try {
  work();
} catch (const std::exception& error) {
  throw std::invalid_argument(std::to_string(line) + ": " + error.what());
}

}  // namespace scenes
