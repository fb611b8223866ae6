/*
 * Derives the layout's shared measurements from the screen's size: first the game area, notch and
 * header, then the resolutions, which divide by the game width just found.
 */
#include "appearance/Dimentions.h"

#include <algorithm>

#include "utils/NumberUtils.h"

namespace tarso {

namespace {
// Of the short side to the long one.
constexpr double RATIO_OF_TABLETS = 0.7;
constexpr double RATIO_OF_TABLETS_WITH_HOME_BAR = 0.69;
constexpr double RATIO_OF_NOTCHED_PHONES = 0.47;
}  // namespace

void Dimentions::setupGameDimentions(int screenWidth, int screenHeight) {
  const double shortSide = std::min(screenWidth, screenHeight);
  // The same however the device is held, and at most 1. Both sides must be above 0.
  const double ratio = shortSide / std::max(screenWidth, screenHeight);
  const bool isFat = ratio >= RATIO_OF_TABLETS_WITH_HOME_BAR;
  const double gameShortSide = isFat ? GAME_WIDTH_FAT : GAME_WIDTH_SKINNY;

  IS_LANDSCAPE = screenWidth > screenHeight;
  // Dividing by the ratio keeps the screen's shape: 1170 by 2532 has ratio 0.462 and becomes 320
  // by about 692.
  GAME_WIDTH = IS_LANDSCAPE ? gameShortSide / ratio : gameShortSide;
  GAME_HEIGHT = IS_LANDSCAPE ? gameShortSide : gameShortSide / ratio;

  const bool hasNotch = ratio < RATIO_OF_NOTCHED_PHONES;
  ALLOW_FOR_NOTCH = hasNotch && !IS_LANDSCAPE;
  ALLOW_FOR_NOTCH_LANDSCAPE = hasNotch && IS_LANDSCAPE;
  NOTCH_ON_RIGHT = ALLOW_FOR_NOTCH_LANDSCAPE && ORIENTATION != "rotatedRight";
  DEVICE_HAS_NOTCH = hasNotch;
  // Only ratios from 0.69 up to, but not including, 0.7 count.
  const bool isTabletWithHomeBar = isFat && ratio < RATIO_OF_TABLETS;
  ALLOW_FOR_HOME_BAR = hasNotch || (isTabletWithHomeBar && !IS_LANDSCAPE);

  HEADER_HEIGHT_INTERNAL = IS_LANDSCAPE ? HEADER_HEIGHT_LANDSCAPE : HEADER_HEIGHT_PORTRAIT;
  HEADER_HEIGHT = HEADER_HEIGHT_INTERNAL + (ALLOW_FOR_NOTCH ? NOTCH_HEIGHT : 0);
}

void Dimentions::setupGameResolution(double screenWidth) {
  ACTUAL_RESOLUTION = NumberUtils::wholeIfNearly(screenWidth / GAME_WIDTH);
  ACTUAL_INV_RESOLUTION = 1 / ACTUAL_RESOLUTION;
  // So 1.5 becomes 1, 2.6 stays and 5 becomes 4; getAssetResolution() then cuts 2.6 down to 2.
  RESOLUTION = ACTUAL_RESOLUTION < 2 ? 1 : std::min(ACTUAL_RESOLUTION, 4.0);
}

int Dimentions::getAssetResolution(int cap) { return std::min(static_cast<int>(RESOLUTION), cap); }

std::string Dimentions::getResolutionSuffix(int cap, bool usesWordAt) {
  return (usesWordAt ? "_at" : "_@") + std::to_string(getAssetResolution(cap));
}

}  // namespace tarso
