#include "tools/scenes/Scene.h"

#include <map>
#include <sstream>
#include <stdexcept>

namespace scenes {

std::string paint(const std::string& recipe) {
  static const std::map<std::string, Scene*> kScenes = {
      {"balloons", paintBalloons}, {"garden", paintGarden},   {"harbour", paintHarbour},
      {"islands", paintIslands},   {"meadow", paintMeadow},   {"quilt", paintQuilt},
      {"reef", paintReef},         {"shelves", paintShelves}, {"space", paintSpace},
      {"table", paintTable},       {"town", paintTown},       {"woods", paintWoods}};

  std::map<std::string, std::string> lines;
  std::istringstream stream(recipe);
  for (std::string key, value; stream >> key >> value;) lines[key] = value;
  const auto scene = kScenes.find(lines["scene:"]);
  if (scene == kScenes.end()) throw std::invalid_argument("no scene is called " + lines["scene:"]);

  Sheet sheet;
  Chance chance(unsigned(std::stoul(lines["seed:"])));
  scene->second(sheet, chance, Light::called(lines["light:"]));
  return sheet.svg();
}

}  // namespace scenes
