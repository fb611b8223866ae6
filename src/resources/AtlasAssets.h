#pragma once

namespace tarso {

/// One symbol of each atlas library, by which a load of it is proved.
struct AtlasAssets {
  static constexpr const char* COMMON_TESTASSET = "IconSound";
  static constexpr const char* MAIN_MENU_TESTASSET = "TitleButtonBg";
  static constexpr const char* GAME_TESTASSET = "TarsoText";
  static constexpr const char* TUTORIAL_TESTASSET = "FingerImage";
};

}  // namespace tarso
