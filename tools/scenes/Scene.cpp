/*
 * Turns the text of a recipe into an SVG: the notes give the light, then each layer draws on one
 * shared Picture in the order of the recipe, so later layers cover earlier ones. A layer's first
 * word picks a function from a table or else names a thing to stand at the given places. Errors
 * gain the number of their line on the way out, and the name of the file if there is one.
 */
#include "tools/scenes/Scene.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "tools/ReadFile.h"
#include "tools/scenes/LookUp.h"
#include "tools/scenes/Recipe.h"
#include "tools/scenes/Words.h"

namespace scenes {
namespace {

/// The hour over a soil of another colour.
Light lightOf(const Recipe& recipe) {
  // Without a soil the light stays as it was called. With one, the ground is half haze at night
  // but only a tenth by day, and the leaves shift towards the soil.
  constexpr double PLANTS = 0.28;  // take on this much of it
  Light light = Light::called(recipe.light);
  if (recipe.soil.empty()) return light;
  light.ground = mix(recipe.soil, light.haze, light.night ? 0.5 : 0.1);
  for (std::string& leaves : light.leaves) leaves = mix(leaves, recipe.soil, PLANTS);
  return light;
}

// The recipe gives percent: 40 becomes 0.4. The unused Chance keeps the signature that the table
// in lay needs.
void setHaze(Picture& picture, const Layer& layer, Chance&) {
  picture.haze = layer.number(0) / 100;
}

// Holds for the layers after this one, as the sheet keeps its craft until told otherwise. Paper
// isn't in the table; it is what a sheet starts with.
void setCraft(Picture& picture, const Layer& layer, Chance&) {
  static const std::map<std::string, Sheet::Craft> CRAFTS = {{"glass", Sheet::Craft::glass},
                                                             {"cloth", Sheet::Craft::cloth}};
  picture.sheet.workIn(lookUp(CRAFTS, layer.word(0), "nobody works in "));
}

void lay(Picture& picture, const Layer& layer) {
  static const std::map<std::string, Word*> WORDS = {
      {"sky", laySky},       {"space", laySpace},   {"haze", setHaze},       {"craft", setCraft},
      {"cloud", layCloud},   {"mist", layMist},     {"glow", layGlow},       {"dusk", layDusk},
      {"hills", layHills},   {"range", layRange},   {"land", layLand},       {"patch", layPatch},
      {"region", layRegion}, {"steps", laySteps},   {"way", layWay},         {"arches", layArches},
      {"convoy", layConvoy}, {"school", laySchool}, {"grove", layGrove},     {"crowd", layCrowd},
      {"beds", layBeds},     {"houses", layHouses}, {"sea", laySea},         {"isles", layIsles},
      {"margin", layMargin}, {"glade", layGlade},   {"thicket", layThicket}, {"deep", layDeep},
      {"reef", layReef},     {"stars", layStars},   {"months", layMonths}};
  Chance chance = layer.chance();
  // The table goes first, so a thing that shared a name with one of its words could not be
  // reached.
  const auto word = WORDS.find(layer.kind());
  if (word != WORDS.end()) return word->second(picture, layer, chance);
  picture.things.size(layer.kind());  // tells a misspelt word before its numbers are missed
  if (!layer.words().empty())
    throw std::invalid_argument("X Y SIZE expected, not " + layer.word(0));
  for (const Place& place : layer.places()) picture.stand(layer.kind(), place, chance);
}

/// An error in the recipe names the file as well.
template <typename Use>
auto useFile(const std::filesystem::path& file, const Use& use) {
  // Read outside the try, so errors of reading pass unchanged. Only invalid_argument gets the name
  // in front: "3: ..." becomes "FILE:3: ...".
  const std::string text = tools::readFile(file);
  try {
    return use(text);
  } catch (const std::invalid_argument& error) {
    throw std::invalid_argument(file.string() + ":" + error.what());
  }
}

}  // namespace

// Parses the recipe without painting it. Only a craft line with the single word cloth makes a
// quilt.
int rowsOf(const std::filesystem::path& file) {
  constexpr int QUILT_ROWS = 6;
  return useFile(file, [](const std::string& text) {
    const Recipe recipe(text);
    const bool isSewn =
        std::any_of(recipe.layers.begin(), recipe.layers.end(), [](const Layer& layer) {
          return layer.kind() == "craft" && layer.words() == std::vector<std::string>{"cloth"};
        });
    return isSewn ? QUILT_ROWS : 0;
  });
}

std::string paint(const std::string& text, const Things& things) {
  const Recipe recipe(text);
  Light light;
  onLine(1, [&] {  // where the notes stand
    light = lightOf(recipe);
    // The size itself isn't needed; asking for it here lets an unknown hero fail before anything
    // is painted.
    if (!recipe.hero.empty()) things.size(recipe.hero);
  });
  Sheet sheet;
  Picture picture(sheet, light, things, recipe);
  for (const Layer& layer : recipe.layers) onLine(layer.line(), [&] { lay(picture, layer); });
  return sheet.svg();
}

std::string paintFile(const std::filesystem::path& recipe, const Things& things) {
  return useFile(recipe, [&](const std::string& text) { return paint(text, things); });
}

}  // namespace scenes
