/*
 * Turns text files into drawings by name and paints them on a sheet. Reading does all the checking
 * it can: shapes become finished paths at once, and names of other things are checked when all
 * files are in. Colour words are kept as words, because "any" and "fur" get their colour only when
 * a thing is drawn, from one throw of chance that all its own steps share. A step that places
 * another thing holds no path and makes draw call itself.
 */
#include "tools/scenes/Things.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "tools/scenes/Light.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

const std::map<std::string, std::string> COLOURS = {
    {"white", "#FFF9EA"}, {"cream", "#F1E3C2"},  {"sand", "#EBD29A"},   {"tan", "#D2A875"},
    {"gold", "#D9A02E"},  {"yellow", "#FFC23F"}, {"orange", "#E8823A"}, {"red", "#D9503C"},
    {"brick", "#A94A35"}, {"rose", "#B9486F"},   {"pink", "#E9A6A0"},   {"plum", "#7A5180"},
    {"navy", "#2B4A73"},  {"blue", "#2E86A6"},   {"water", "#6FB3C8"},  {"ice", "#DCECF2"},
    {"teal", "#3FA089"},  {"leaf", "#2E6A45"},   {"green", "#4B8B48"},  {"lime", "#9DBB4A"},
    {"olive", "#7C8A3C"}, {"brown", "#8A5A3B"},  {"stone", "#B9AE98"},  {"grey", "#8E999E"},
    {"dark", "#24343F"}};
/// What "any" to "any3" may be: the three always differ.
const std::vector<std::string> ANY = {"red",  "yellow", "blue", "orange",
                                      "teal", "rose",   "plum", "white"};
const std::vector<std::string> FUR = {"orange", "white", "grey", "brown", "tan", "stone"};

std::vector<Point> pointsOf(const std::vector<double>& numbers) {
  std::vector<Point> points;
  // Writing the test as i + 1 < size keeps it right for an empty list, where size - 1 would wrap
  // round, and drops an odd last number.
  for (std::size_t i = 0; i + 1 < numbers.size(); i += 2)
    points.push_back({numbers[i], numbers[i + 1]});
  return points;
}

std::string draw(const std::string& shape, const std::vector<double>& n) {
  // Must run before the numbers are used, as the shape calls index n unchecked; the comma operator
  // below gives that order.
  const auto needs = [&](std::size_t count) {
    if (n.size() != count)
      throw std::runtime_error(shape + " takes " + std::to_string(count) + " numbers");
  };
  if (shape == "box") return needs(4), box(n[0], n[1], n[2], n[3]);
  if (shape == "disc") return needs(3), disc(n[0], n[1], n[2]);
  if (shape == "oval") return needs(4), oval(n[0], n[1], n[2], n[3]);
  if (shape == "arch") return needs(4), arch(n[0], n[1], n[2], n[3]);
  if (shape == "dome") return needs(4), dome(n[0], n[1], n[2], n[3]);
  if (shape == "leaf") return needs(5), leaf(n[0], n[1], n[2], n[3], n[4]);
  if (shape == "star") return needs(5), star(n[0], n[1], n[2], n[3], int(n[4]));
  if (shape == "poly" && n.size() >= 6) return polygon(pointsOf(n));
  if (shape == "blob" && n.size() >= 6) return blob(pointsOf(n));
  // The first number is the width and the rest are points, so 5 is the least: a width and two
  // points.
  if (shape == "strip" && n.size() >= 5) return ribbon(pointsOf({n.begin() + 1, n.end()}), n[0]);
  throw std::runtime_error("no shape is called " + shape + ", or it lacks numbers");
}

/// "box 1 2 3 4 + disc 0 0 5": with `both`, each is seen again in a mirror at x = 0.
std::string readShapes(std::istringstream& words, bool both) {
  std::string path, shape;
  std::vector<double> numbers;
  const auto finish = [&] {
    if (shape.empty()) throw std::runtime_error("a shape expected");
    path += draw(shape, numbers);
    if (!both) return;
    std::vector<double> other = numbers;
    if (shape == "box" || shape == "arch") {
      // A box is given by its left side, so its mirror starts where the right side lands: "box 1 2
      // 3 4" spans x from 1 to 4 and becomes "-4 2 3 4".
      other.at(0) = -numbers.at(0) - numbers.at(2);
    } else if (shape == "poly" || shape == "blob") {
      for (std::size_t i = 0; i < other.size(); i += 2) {  // the other way round, to run clockwise
        // Takes the points from the last to the first and negates x: 0 0, 4 0, 4 3 becomes -4 3,
        // -4 0, 0 0.
        other[i] = -numbers[numbers.size() - 2 - i];
        other[i + 1] = numbers[numbers.size() - 1 - i];
      }
    } else if (shape == "strip") {
      // Starts at 1 to step over the width; from there each odd index is an x.
      for (std::size_t i = 1; i < other.size(); i += 2) other[i] = -other[i];
    } else {
      other.at(0) = -numbers.at(0);
      if (shape == "leaf") other.at(4) = -numbers.at(4);
    }
    path += draw(shape, other);
  };
  for (std::string word; words >> word;) {
    if (word == "+") {
      finish();
      shape.clear();
      numbers.clear();
    } else if (shape.empty()) {
      shape = word;
    } else {
      numbers.push_back(std::stod(word));
    }
  }
  // No "+" follows the last shape, so it is finished here. This also makes an empty text, or one
  // that ends in "+", throw.
  finish();
  return path;
}

}  // namespace

Things::Step Things::readStep(const std::string& text) {
  std::istringstream words(text);
  Step step;
  words >> step.colour;
  if (step.colour == "use") {
    // An empty colour together with a filled thing marks a step that places another drawing.
    step.colour.clear();
    if (!(words >> step.thing >> step.x >> step.y))
      throw std::runtime_error("use THING X Y [SCALE]");
    // The scale may be left out: at the end of the line the read fails before it touches the
    // value, which stays 1.
    words >> step.scale;
    return step;
  }
  if (!COLOURS.contains(step.colour) && !step.colour.starts_with("any") && step.colour != "fur")
    throw std::runtime_error("no colour is called " + step.colour);
  bool both = false;
  // Flags may come in either order. The place before each word is kept, so the first word that is
  // no flag can be given back and readShapes starts with it.
  for (std::streampos start = words.tellg();; start = words.tellg()) {
    std::string word;
    words >> word;
    if (word == "flat") {
      step.isFlat = true;
    } else if (word == "both") {
      both = true;
    } else {
      words.clear();
      words.seekg(start);
      break;
    }
  }
  step.path = readShapes(words, both);
  return step;
}

std::vector<std::filesystem::path> Things::filesIn(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) files.push_back(entry);
  // A directory is listed in no set order; sorting fixes which file is read first, and so which of
  // several errors is reported.
  std::sort(files.begin(), files.end());
  return files;
}

Things Things::read(const std::filesystem::path& folder) {
  Things result;
  for (const std::filesystem::path& file : filesIn(folder)) result.addFile(file);
  // Waits until all files are read, so a thing may use one that is defined further down or in a
  // later file. After this, draw finds each thing that a step names.
  for (const auto& [name, one] : result.things_) {
    for (const Step& step : one.steps) {
      if (!step.thing.empty() && !result.has(step.thing))
        throw std::runtime_error(folder.string() + ": " + name + " uses " + step.thing);
    }
  }
  return result;
}

void Things::addFile(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  Thing* thing = nullptr;
  int number = 0;
  for (std::string line; std::getline(stream, line);) {
    // Counted before blank lines and remarks are skipped, so the number in an error is the real
    // one in the file.
    ++number;
    if (line.empty() || line[0] == '#') continue;
    try {
      if (line[0] != ' ') {
        std::istringstream words(line);
        std::string name;
        words >> name;
        thing = &things_[name];
        // A name that already has steps, from this file or an earlier one, is refused rather than
        // added to.
        if (!(words >> thing->size) || !thing->steps.empty())
          throw std::runtime_error("a new NAME SIZE expected");
        std::string place;
        thing->swims = words >> place && place == "sea";
      } else if (thing) {
        thing->steps.push_back(readStep(line));
        // Only the word "white" in the thing's own steps counts, not white in things it uses.
        thing->hasWhite |= thing->steps.back().colour == "white";
      }
    } catch (const std::exception& error) {
      throw std::runtime_error(file.string() + ":" + std::to_string(number) + ": " + error.what());
    }
  }
}

std::vector<std::string> Things::names() const {
  std::vector<std::string> names;
  for (const auto& [name, thing] : things_) names.push_back(name);
  return names;
}

void Things::draw(Sheet& sheet, Chance& chance, const std::string& name, const std::string& tint,
                  double part) const {
  const Thing& thing = things_.at(name);
  // Thrown once for each call, so "any2" is the same colour in all steps of a drawing. A thing
  // placed by "use" throws again and has colours of its own.
  const int first = chance.upTo(int(ANY.size()) - 1);
  const auto colourOf = [&](const std::string& word) {
    if (word == "fur") return mix(COLOURS.at(FUR[std::size_t(first) % FUR.size()]), tint, part);
    const bool isAny = word.starts_with("any");
    // "any" and "any1" both give 0, "any2" 1 and "any3" 2. Being 3 apart in a list of 8 keeps them
    // different: first = 6 picks entries 6, 1 and 4.
    const int which = isAny && word.size() > 3 ? word[3] - '1' : 0;
    std::string known = isAny ? ANY[(first + 3 * which) % ANY.size()] : word;
    // Lime is not in ANY, so the swap can't make two of the "any" colours alike.
    if (isAny && known == "white" && thing.hasWhite) known = "lime";
    return mix(COLOURS.at(known), tint, part);
  };
  for (const Step& step : thing.steps) {
    if (!step.thing.empty()) {
      const auto frame = sheet.at(step.x, step.y, step.scale);
      draw(sheet, chance, step.thing, tint, part);
    } else if (step.isFlat) {
      sheet.print(step.path, colourOf(step.colour));
    } else {
      sheet.cut(step.path, colourOf(step.colour), 1.2);
    }
  }
}

}  // namespace scenes
