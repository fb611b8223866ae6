/*
 * Paints the ways that a board game is played on, either as fields cut from coloured paper or as
 * things strung on a thread. For fields, the line is divided into steps of half a field, and three
 * neighbouring points give a field its start, middle and end. Both painters take the width at the
 * first point for the whole way.
 */
#include "tools/scenes/ways/Board.h"

#include <cmath>
#include <iterator>
#include <stdexcept>

namespace scenes {
namespace {

constexpr std::size_t PAPERS = 7;  // of a light, that fields have

/// Star, dots, disc, arrow or three dots, in the middle of a field.
std::string markOf(std::size_t number) {
  const std::string marks[] = {star(0, 0, 10, 4.4, 5), disc(-5, -4, 2.4) + disc(5, 4, 2.4),
                               disc(0, 0, 7.6), polygon({{-8, 6}, {0, -8}, {8, 6}, {0, 1}}),
                               disc(-6, 5, 2.4) + disc(0, 0, 2.4) + disc(6, -5, 2.4)};
  return marks[number % std::size(marks)];
}

std::string railsOn(const Line& line, double width) {
  std::string rails;
  for (const double side : {-0.27, 0.27}) {
    Line rail;
    for (std::size_t i = 0; i + 1 < line.size(); ++i) {
      const Point a = line[i], b = line[i + 1];
      // The offset is at right angles to the segment: a way 40 wide gets its rails 10.8 to either
      // side of the middle.
      const double reach = side * width / std::hypot(b.x - a.x, b.y - a.y);
      rail.push_back({a.x - reach * (b.y - a.y), a.y + reach * (b.x - a.x)});
    }
    rails += ribbon(rail, 0.1 * width);
  }
  return rails;
}

}  // namespace

void paintBoard(Picture& picture, const Way& way) {
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  const double width = way.widths[0];
  sheet.cut(way.strip(1.27), light.pale, 3);
  const Line edges = evenly(way.line, width / 2);
  // Three points make the first field, so with fewer there is nothing to paint.
  if (edges.size() < 3) throw std::invalid_argument("this way is too short for a field");
  for (std::size_t i = 0; i + 2 < edges.size(); i += 2) {
    const Point from = edges[i], middle = edges[i + 1], to = edges[i + 2];
    const std::size_t number = i / 2;
    // Since 3 and 7 share no factor, the papers come in the order 0, 3, 6, 2, 5, 1, 4, and none
    // repeats within seven fields.
    const std::string& paper = light.papers[number * 3 % PAPERS];
    sheet.cut(ribbon({from, middle, to}, width), paper, 1);
    const double turn = std::atan2(to.y - from.y, to.x - from.x) / DEGREE;
    // Marks are drawn upright around 0, 0, so the quarter turn makes the arrow point along the
    // way.
    const auto frame = sheet.at(middle.x, middle.y, width / 33, turn + 90);
    sheet.print(markOf(number), mix(paper, number % 2 ? light.pale : light.dark, 0.65));
  }
  if (way.kind == "track") sheet.cut(railsOn(edges, width), light.dark, 1);
}

void paintBeads(Picture& picture, Chance& chance, const Way& way, const std::string& thread,
                const std::vector<std::string>& things) {
  const double size = way.widths[0];
  picture.sheet.cut(way.strip(0.4), thread, 2);
  const Line places = evenly(way.line, size * 1.2);
  for (std::size_t i = 0; i < places.size(); ++i) {
    // Half a size lower, because the thing stands on its place and its middle belongs on the
    // thread.
    picture.stand(things[i % things.size()], {places[i].x, places[i].y + size / 2, size}, chance);
  }
}

}  // namespace scenes
