/*
 * Reads a text file of numbered lines and of lands, whose rings are lists of those numbers, and
 * joins the lines to closed shapes. Entries may come in any order, because references are checked
 * only after the last one is read. `shapeOf` takes the points from the lines it is given, so a
 * projected or simplified set works too if it keeps the numbering.
 */
#include "tools/maps/land/Outlines.h"

#include <cctype>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace maps {
namespace {

// Hands each part between commas to `add` as a stream of its own; an empty list gives no part.
template <typename Add>
void forEachPart(const std::string& list, Add add) {
  std::istringstream parts(list);
  for (std::string part; std::getline(parts, part, ',');) add(std::istringstream(part));
}

/// Lines follow each other with a point in common.
void append(Line& ring, const Line& line, bool backwards) {
  const auto add = [&](auto from, auto to) {
    // A, B, C followed by C, D becomes A, B, C, D: all but the first line leave out their first
    // point. `std::next` needs a line that is not empty.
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
      // One empty line drops the whole ring, since the rest would not close.
      if (line.empty()) {
        ring.clear();
        break;
      }
      append(ring, line, number < 0);
    }
    // With its first point repeated at the end, a triangle has four points; fewer enclose nothing.
    if (ring.size() < 4) continue;
    ring.pop_back();  // it ends where it began
    shape.push_back(std::move(ring));
  }
  return shape;
}

Outlines Outlines::read(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  Outlines outlines;
  int number = 0;
  for (std::string text; std::getline(stream, text);) {
    ++number;
    const std::size_t colon = text.find(':');
    if (text.empty() || text[0] == '#') continue;
    const auto fail = [&] {
      throw std::runtime_error(file.string() + ":" + std::to_string(number) +
                               ": NAME: list expected");
    };
    if (colon == std::string::npos) fail();
    const std::string name = text.substr(0, colon), list = text.substr(colon + 1);
    if (std::isdigit(static_cast<unsigned char>(name[0]))) {
      Line line;
      forEachPart(list, [&](std::istringstream part) {
        Point point{};
        if (!(part >> point.x >> point.y)) fail();
        line.push_back(point);
      });
      const std::size_t place = std::stoul(name);
      // Numbers may leave gaps. These stay empty and matter only if a land asks for them, which
      // the last check finds.
      if (outlines.lines.size() <= place) outlines.lines.resize(place + 1);
      outlines.lines[place] = std::move(line);
    } else {
      forEachPart(list, [&](std::istringstream part) {
        std::vector<int>& ring = outlines.lands[name].emplace_back();
        for (int line; part >> line;) ring.push_back(line);
        // Reading stops at the first thing that is not a number; unless that was the end of the
        // part, the entry is wrong.
        if (ring.empty() || !part.eof()) fail();
      });
    }
  }
  for (const auto& [name, rings] : outlines.lands) {
    for (const std::vector<int>& ring : rings) {
      for (const int line : ring) {
        if (std::size_t(std::abs(line)) >= outlines.lines.size() ||
            outlines.lines[std::abs(line)].size() < 2) {
          throw std::runtime_error(file.string() + ": " + name + " needs line " +
                                   std::to_string(line));
        }
      }
    }
  }
  return outlines;
}

}  // namespace maps
