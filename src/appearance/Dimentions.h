#pragma once

#include <string>

namespace tarso {

/// What the device's screen means for the layout: sizes in points of the virtual game area, and how
/// many screen pixels a point covers. Written by the two set-up calls alone, at the start and
/// whenever the screen changes; AppMain tells of that after the values are in place.
struct Dimentions {
  static inline double GAME_WIDTH = 0;
  static inline double GAME_HEIGHT = 0;
  static constexpr double GAME_WIDTH_SKINNY = 320;  ///< short side of most screens
  static constexpr double GAME_WIDTH_FAT = 375;     ///< of nearly square ones
  static inline bool IS_LANDSCAPE = false;

  /// The name of the way the device is held. Set by whoever calls the set-up, before it.
  static inline std::string ORIENTATION;

  /// Pixels of a point for which pictures are made: 1, or from 2 to 4 with a fraction.
  static inline double RESOLUTION = 1;
  /// Pixels of a point on this very screen.
  static inline double ACTUAL_RESOLUTION = 1;
  static inline double ACTUAL_INV_RESOLUTION = 1;

  static inline bool DEVICE_HAS_NOTCH = false;
  static inline bool ALLOW_FOR_NOTCH = false;            ///< upright: headers are higher
  static inline bool ALLOW_FOR_NOTCH_LANDSCAPE = false;  ///< lying: a side stays free
  static inline bool NOTCH_ON_RIGHT = false;             ///< lying: which side
  static inline bool ALLOW_FOR_HOME_BAR = false;
  static constexpr double NOTCH_HEIGHT = 28;
  static constexpr double HOME_BAR_HEIGHT = 17;

  static inline double HEADER_HEIGHT = 0;           ///< with what the notch covers
  static inline double HEADER_HEIGHT_INTERNAL = 0;  ///< of the header's bar alone
  static constexpr double HEADER_HEIGHT_PORTRAIT = 43;
  static constexpr double HEADER_HEIGHT_LANDSCAPE = 33;
  static constexpr double MAIN_MENU_ITEM_WIDTH = 307;
  static constexpr double MAIN_MENU_HALF_WIDTH = 148;  ///< two tiles to a row
  static constexpr double THUMBNAIL_IMAGE_SIZE = 128;
  static constexpr double FEED_BUTTON_HEIGHT = 30;

  /// The size of the game area, from the screen's in pixels.
  static void setupGameDimentions(int screenWidth, int screenHeight);
  /// The resolutions. To be called after setupGameDimentions().
  static void setupGameResolution(double screenWidth);

  static bool isShortLandscape() { return IS_LANDSCAPE && GAME_HEIGHT <= GAME_WIDTH_SKINNY; }

  /// Which of the files from 1 to 4 pixels a point suits the screen; never above `cap`.
  static int getAssetResolution(int cap = 4);

  /// How the names of such files end, before the extension: "_@2", or "_at2" for fonts and
  /// downloaded pictures.
  static std::string getResolutionSuffix(int cap = 4, bool usesWordAt = false);
};

}  // namespace tarso
