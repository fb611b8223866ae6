/*
 * Lays rows of houses between the places of a layer. Its words choose a style, perhaps a colour,
 * and the neighbours; chance then makes a plain Front for a house, and seen turns a copy of it
 * into what shows from here, with width, shade and haze. That copy, with its stretch of the wall,
 * goes to paintFront. The last house of a row is kept and opens the next one, so the order in
 * which fronts are made matters.
 */
#include <algorithm>
#include <map>

#include "tools/scenes/LookUp.h"
#include "tools/scenes/Words.h"
#include "tools/scenes/town/Fronts.h"

namespace scenes {
namespace {

/// How a town builds: each house has something of every list.
struct Style {
  // An entry that is repeated in a list comes up more often: with shop twice among four grounds,
  // half the draws are shops.
  std::vector<Front::Windows> windows;
  std::vector<Front::Ground> grounds;
  std::vector<Front::Top> tops;
  double low, high;  // its houses, in metres
  double roof = 0;   // how high it rises above them; 0 if it is flat
};

const Style& styleCalled(const std::string& name) {
  using enum Front::Windows;
  using enum Front::Ground;
  using enum Front::Top;
  static const std::map<std::string, Style> STYLES = {
      {"burghers",
       {{gabled, round, shuttered, plain},
        {arcade, shop, shop, gate},
        {eaves, gable, steps, curls},
        10,
        15,
        4.5}},
      {"canal", {{shuttered, plain, round}, {shop}, {eaves, swept}, 7, 11, 4.5}},
      {"blocks", {{plain, gabled, round}, {shop, shop, gate}, {eaves}, 13, 22}},
      {"villas",
       {{shuttered, shuttered, round}, {arcade, shop, gate}, {eaves, eaves, gable}, 6.4, 10, 1.5}},
      {"palaces", {{pointed, round}, {arcade, ogives}, {domes, domes, battlements}, 6.4, 10}},
      {"souk", {{pointed, pointed, plain}, {shop, ogives}, {battlements}, 8, 12}}};
  return lookUp(STYLES, name, "no houses are called ");
}

Front frontIn(const Picture& picture, Chance& chance, const Style& style, const std::string& clay) {
  const Light& light = picture.light;
  const auto paper = [&](const std::string& other, double part) {
    return mix(chance.of(light.papers), other, part);
  };
  // The members are set in the order written, which fixes the order of the draws; moving one
  // changes the houses that a given chance yields. The width stays 0 until seen knows the edges.
  return {.width = 0,
          .height = chance.between(style.low, style.high),
          .roof = style.roof,
          .windows = chance.of(style.windows),
          .ground = chance.of(style.grounds),
          .top = chance.of(style.tops),
          .wall = clay.empty() ? paper(light.pale, light.night ? 0 : 0.2) : paper(clay, 0.55),
          .trim = light.pale,
          .wood = paper(light.dark, 0.3)};
}

/// Their widths differ.
std::vector<double> edgesIn(Chance& chance, double length) {
  constexpr double WIDTH = 6.4;
  const int count = std::max(1, int(length / WIDTH));
  std::vector<double> edges;
  for (int i = 0; i <= count; ++i) {
    const bool isEnd = i == 0 || i == count;
    // An inner edge moves by up to a quarter of a house, so two of them stay at least half a house
    // apart and can't cross. For 20 m there are 3 houses, with edges at 0, 5 to 8.3, 11.7 to 15,
    // and 20.
    edges.push_back(length * (i + (isEnd ? 0 : chance.between(-0.25, 0.25))) / count);
  }
  return edges;
}

/// As it looks from here: paler far down a street, and in the shade where it looks away from the
/// lamp.
Front seen(const Picture& picture, Front front, const Wall& row, double along, double end) {
  const double nearest = std::max(row.scale(0), row.scale(row.length()));
  front.width = end - along;
  // Extra haze begins where the scale falls below a fifth of that at the nearer end. At a tenth it
  // adds 0.5 * (1 - 0.5) = 0.25.
  front.haze = picture.haze + 0.5 * std::max(0.0, 1 - 5 * row.scale(along) / nearest);
  if (row.looksRight()) front.wall = mix(front.wall, picture.light.dark, 0.15);
  // Done on a copy, since a corner house is seen twice and would otherwise be hazed twice.
  for (std::string* paper : {&front.wall, &front.trim, &front.wood})
    *paper = mix(*paper, picture.light.haze, front.haze);
  return front;
}

}  // namespace

/// In rows from place to place. The house at a corner looks to both sides.
void layHouses(Picture& picture, const Layer& layer, Chance& chance) {
  const Style& style = styleCalled(layer.word(0));
  std::vector<std::string> neighbours(layer.words().begin() + 1, layer.words().end());
  std::string clay;
  // The second word is a colour if no drawing has that name. It must leave the list, or it would
  // be looked up as a neighbour.
  if (!neighbours.empty() && !picture.things.has(neighbours[0])) {
    clay = picture.colour(neighbours[0]);
    neighbours.erase(neighbours.begin());
  }
  std::vector<Place> ends = layer.bends();
  // From the height of the style's tallest house to points per metre: 150 points with a high of 15
  // make 10.
  for (Place& end : ends) end.size /= style.high;
  Front corner = frontIn(picture, chance, style, clay);
  for (std::size_t i = 0; i + 1 < ends.size(); ++i) {
    const Wall row(ends[i], ends[i + 1]);
    const std::vector<double> edges = edgesIn(chance, row.length());
    std::vector<Front> fronts{corner};
    // There is one edge more than there are houses.
    while (fronts.size() + 1 < edges.size())
      fronts.push_back(frontIn(picture, chance, style, clay));
    corner = fronts.back();
    // Set on the copy only, so the house keeps its side wall in this row and goes without it in
    // the next.
    corner.isCorner = true;
    for (std::size_t j = 0; j < fronts.size(); ++j) {
      // Nearer houses must be painted later to cover those behind them.
      const std::size_t next = row.looksRight() ? fronts.size() - 1 - j : j;  // the farthest first
      const Wall wall = row.from(edges[next]);
      const Front front = seen(picture, fronts[next], row, edges[next], edges[next + 1]);
      paintFront({picture, chance, wall, front, neighbours});
    }
  }
}

}  // namespace scenes
