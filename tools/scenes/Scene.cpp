#include "tools/scenes/Scene.h"

#include <iterator>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

namespace scenes {
namespace {

using Lines = std::map<std::string, std::string>;

Lines linesOf(const std::string& recipe) {
  static const std::set<std::string> KEYS = {"scene",  "light",   "seed", "hero",
                                             "things", "horizon", "land"};
  Lines lines;
  std::istringstream stream(recipe);
  for (std::string line; std::getline(stream, line);) {
    if (line.empty()) continue;
    const std::size_t colon = line.find(": ");
    const std::string key = line.substr(0, colon);
    if (colon == std::string::npos || !KEYS.contains(key))
      throw std::invalid_argument("a recipe has no line \"" + line + "\"");
    lines[key] = line.substr(colon + 2);
  }
  return lines;
}

/// The hour over a land of another colour.
Light lightOf(Lines& lines) {
  constexpr double PLANTS = 0.28;  // take on this much of the soil's colour
  Light light = Light::called(lines["light"]);
  if (!lines.contains("land")) return light;
  const std::string soil = lines["land"];
  light.ground = mix(soil, light.haze, light.night ? 0.5 : 0.1);
  for (std::string& leaves : light.leaves) leaves = mix(leaves, soil, PLANTS);
  return light;
}

std::vector<std::string> wordsOf(const std::string& line) {
  std::istringstream words(line);
  return {std::istream_iterator<std::string>(words), {}};
}

}  // namespace

int rowsOf(const std::string& recipe) {
  const std::string scene = linesOf(recipe)["scene"];
  return scene == "quilt" ? QUILT_ROWS : scene == "shelves" ? SHELF_ROWS : 0;
}

std::string paint(const std::string& recipe, const Things& things) {
  static const std::map<std::string, Scene*> SCENES = {
      {"balloons", paintBalloons}, {"canopy", paintCanopy},   {"burrows", paintBurrows},
      {"chart", paintChart},       {"garden", paintGarden},   {"glass", paintGlass},
      {"harbour", paintHarbour},   {"heap", paintHeap},       {"islands", paintIslands},
      {"jungle", paintJungle},     {"meadow", paintMeadow},   {"peaks", paintPeaks},
      {"plain", paintPlain},       {"quilt", paintQuilt},     {"reef", paintReef},
      {"river", paintRiver},       {"shelves", paintShelves}, {"space", paintSpace},
      {"stamps", paintStamps},     {"street", paintStreet},   {"table", paintTable},
      {"terraces", paintTerraces}, {"town", paintTown},       {"trail", paintTrail},
      {"windows", paintWindows},   {"woods", paintWoods}};

  Lines lines = linesOf(recipe);
  const auto scene = SCENES.find(lines["scene"]);
  if (scene == SCENES.end()) throw std::invalid_argument("no scene is called " + lines["scene"]);

  Sheet sheet;
  Chance chance(unsigned(std::stoul(lines["seed"])));
  const Light light = lightOf(lines);
  Cast cast(things, light, sheet, chance);
  cast.hero = lines["hero"];
  cast.others = wordsOf(lines["things"]);
  if (lines.contains("horizon")) cast.horizon = std::stod(lines["horizon"]) * Sheet::SIDE / 100;
  cast.check();
  scene->second(sheet, chance, light, cast);
  return sheet.svg();
}

}  // namespace scenes
