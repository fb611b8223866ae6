#include "tools/scenes/Scene.h"

#include <map>
#include <sstream>
#include <stdexcept>

namespace scenes {
namespace {

std::map<std::string, std::string> linesOf(const std::string& recipe) {
  std::map<std::string, std::string> lines;
  std::istringstream stream(recipe);
  for (std::string key, value; stream >> key >> value;) lines[key] = value;
  return lines;
}

}  // namespace

int rowsOf(const std::string& recipe) {
  const std::string scene = linesOf(recipe)["scene:"];
  return scene == "quilt" ? kQuiltRows : scene == "shelves" ? kShelfRows : 0;
}

std::string paint(const std::string& recipe) {
  static const std::map<std::string, Scene*> kScenes = {
      {"balloons", paintBalloons}, {"garden", paintGarden},   {"harbour", paintHarbour},
      {"islands", paintIslands},   {"meadow", paintMeadow},   {"quilt", paintQuilt},
      {"reef", paintReef},         {"shelves", paintShelves}, {"space", paintSpace},
      {"table", paintTable},       {"town", paintTown},       {"woods", paintWoods}};

  std::map<std::string, std::string> lines = linesOf(recipe);
  const auto scene = kScenes.find(lines["scene:"]);
  if (scene == kScenes.end()) throw std::invalid_argument("no scene is called " + lines["scene:"]);

  Sheet sheet;
  Chance chance(unsigned(std::stoul(lines["seed:"])));
  scene->second(sheet, chance, Light::called(lines["light:"]));
  return sheet.svg();
}

}  // namespace scenes
