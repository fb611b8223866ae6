#include "tools/scenes/lands/Outlines.h"

#include <cctype>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace scenes {
namespace {

template <typename Add>
void forEachPart(const std::string& list, Add add) {
  std::istringstream parts(list);
  for (std::string part; std::getline(parts, part, ',');) add(std::istringstream(part));
}

/// Lines follow each other with a point in common.
void append(Line& ring, const Line& line, bool backwards) {
  const auto add = [&](auto from, auto to) {
    ring.insert(ring.end(), ring.empty() ? from : std::next(from), to);
  };
  if (backwards) {
    add(line.rbegin(), line.rend());
  } else {
    add(line.begin(), line.end());
  }
}

}  // namespace

Shape Outlines::shapeOf(const std::string& land, const std::vector<Line>& drawn) const {
  Shape shape;
  for (const std::vector<int>& numbers : lands.at(land)) {
    Line ring;
    for (const int number : numbers) {
      const Line& line = drawn[std::abs(number)];
      if (line.empty()) {
        ring.clear();
        break;
      }
      append(ring, line, number < 0);
    }
    if (ring.size() < 4) continue;
    ring.pop_back();  // it ends where it began
    shape.push_back(std::move(ring));
  }
  return shape;
}

Outlines Outlines::only(const std::string& land) const {
  Outlines alone{std::vector<Line>(lines.size()), {{land, lands.at(land)}}};
  for (const std::vector<int>& ring : lands.at(land)) {
    for (const int line : ring) alone.lines[std::abs(line)] = lines[std::abs(line)];
  }
  return alone;
}

bool Outlines::add(const std::string& text) {
  const std::size_t colon = text.find(':');
  if (colon == std::string::npos) return false;
  const std::string name = text.substr(0, colon), list = text.substr(colon + 1);
  bool isRight = true;
  if (std::isdigit(static_cast<unsigned char>(name[0]))) {
    const std::size_t place = std::stoul(name);
    if (lines.size() <= place) lines.resize(place + 1);
    lines[place].clear();
    forEachPart(list, [&](std::istringstream part) {
      Point& point = lines[place].emplace_back();
      isRight &= bool(part >> point.x >> point.y);
    });
  } else {
    forEachPart(list, [&](std::istringstream part) {
      std::vector<int>& ring = lands[name].emplace_back();
      for (int line; part >> line;) ring.push_back(line);
      isRight &= !ring.empty() && part.eof();
    });
  }
  return isRight;
}

int Outlines::missingLine() const {
  for (const auto& [name, rings] : lands) {
    for (const std::vector<int>& ring : rings) {
      for (const int line : ring) {
        const std::size_t place = std::size_t(std::abs(line));
        if (place >= lines.size() || lines[place].size() < 2) return line;
      }
    }
  }
  return 0;
}

Outlines Outlines::read(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  Outlines outlines;
  int number = 0;
  for (std::string text; std::getline(stream, text);) {
    ++number;
    if (text.empty() || text[0] == '#' || outlines.add(text)) continue;
    throw std::runtime_error(file.string() + ":" + std::to_string(number) +
                             ": NAME: list expected");
  }
  if (const int line = outlines.missingLine())
    throw std::runtime_error(file.string() + " lacks line " + std::to_string(line));
  return outlines;
}

}  // namespace scenes
