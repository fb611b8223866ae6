/*
 * Composes background texture names from a number and two flags, with the edition deciding how
 * many numbers there are. Numbering starts at 1, as 0 is the default picture.
 */
#include "appearance/BackgroundNames.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Random.h"

namespace tarso {

namespace {
std::string nameOf(int number, bool large, bool tiled) {
  if (large) return "BG_" + std::to_string(number) + "_LARGE";
  return (tiled ? "BG_TILE_" : "BG_") + std::to_string(number);
}
}  // namespace

int BackgroundNames::getNumBgs() {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return 0;
  return AppConfig::APP_TYPE == CommonConfig::LQX ? 6 : 5;
}

std::string BackgroundNames::getBgTextureByIndex(int index, bool largeVersion, bool tiledVersion) {
  const int count = getNumBgs();
  // Returning here also keeps the remainder below from dividing by zero.
  if (count == 0) return getDefaultJigsawTexture(false);
  // With six pictures, index 5 gives "BG_6" and index 6 gives "BG_1" again. The index mustn't be
  // negative.
  return nameOf(index % count + 1, largeVersion, tiledVersion);
}

std::string BackgroundNames::getRandomTexture(bool largeVersion, bool tiledVersion) {
  const int count = getNumBgs();
  if (count == 0) return {};
  const int index = static_cast<int>(engine::Random::instance().index(count));
  return nameOf(index + 1, largeVersion, tiledVersion);
}

std::string BackgroundNames::getDefaultJigsawTexture(bool largeVersion) {
  return largeVersion ? "BG_0_LARGE" : "BG_0";
}

}  // namespace tarso
