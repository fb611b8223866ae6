/*
 * Gives screens and themes one shared spelling for the names under which SkinTheme files its
 * values. The constants fall into three groups, one for each of the theme's maps: numbers go to
 * getNumber() or getColour(), symbol names to getString(), switches to getBoolean(). A key's type
 * doesn't say which group it belongs to, so a key handed to the wrong getter still compiles and
 * fails at run time. The maps hold string_views, which don't own their characters; these constants
 * view literals, which last as long as the program.
 */
#pragma once

#include <string_view>

namespace tarso {

/// What a screen may ask the theme for.
struct ThemeKeys {
  // Numbers: colours, alphas and widths.
  static constexpr std::string_view WELCOME_TARSO_COLOUR = "WELCOME_TARSO_COLOUR";
  static constexpr std::string_view TAP_TO_CONTINUE_COLOUR = "TAP_TO_CONTINUE_COLOUR";
  // The text must differ from that of every other key in the group: the maps compare the
  // characters and not the constants, so two keys with the same text would share one entry.
  static constexpr std::string_view TAP_TO_CONTINUE_COLOUR_INVERSE =
      "TAP_TO_CONTINUE_COLOUR_INVERSE";
  static constexpr std::string_view CLUE_SCREEN_TEXT1_COLOUR = "CLUE_SCREEN_TEXT1_COLOUR";
  static constexpr std::string_view CLUE_SCREEN_TEXT2_COLOUR = "CLUE_SCREEN_TEXT2_COLOUR";
  static constexpr std::string_view CLUE_SCREEN_TEXT1_COLOUR_INVERSE =
      "CLUE_SCREEN_TEXT1_COLOUR_INVERSE";
  static constexpr std::string_view CLUE_SCREEN_TEXT2_COLOUR_INVERSE =
      "CLUE_SCREEN_TEXT2_COLOUR_INVERSE";
  static constexpr std::string_view MENU_ITEM_TEXT_COLOUR = "MENU_ITEM_TEXT_COLOUR";
  static constexpr std::string_view BUTTON_BG_COLOUR = "BUTTON_BG_COLOUR";
  static constexpr std::string_view BUTTON_COLOUR = "BUTTON_COLOUR";  ///< of wide menu buttons
  static constexpr std::string_view BUTTON_TEXT_COLOUR = "BUTTON_TEXT_COLOUR";
  static constexpr std::string_view PANEL_TEXT_COLOUR = "PANEL_TEXT_COLOUR";
  static constexpr std::string_view PANEL_TITLE_COLOUR = "PANEL_TITLE_COLOUR";
  static constexpr std::string_view COIN_BOX_TEXT_COLOUR_1 = "COIN_BOX_TEXT_COLOUR_1";
  static constexpr std::string_view COIN_BOX_TEXT_COLOUR_2 = "COIN_BOX_TEXT_COLOUR_2";
  static constexpr std::string_view PACK_COMPLETE_TEXT1_COLOUR = "PACK_COMPLETE_TEXT1_COLOUR";
  static constexpr std::string_view PACK_COMPLETE_TEXT2_COLOUR = "PACK_COMPLETE_TEXT2_COLOUR";
  static constexpr std::string_view CREATE_A_PUZZLE_TITLE_COLOUR = "CREATE_A_PUZZLE_TITLE_COLOUR";
  static constexpr std::string_view BUNDLE_TEXT1_COLOUR = "BUNDLE_TEXT1_COLOUR";
  static constexpr std::string_view TRANSIT_TEXT_COLOUR = "TRANSIT_TEXT_COLOUR";
  // A number, while BOX_BLUR further down names a symbol. The two are looked up in different maps,
  // so a theme has to set both.
  static constexpr std::string_view BOX_BLUR_ALPHA = "BOX_BLUR_ALPHA";
  // The name has no ending such as _COLOUR or _ALPHA to tell its kind; its place in this group
  // makes it a number.
  static constexpr std::string_view TEXT_INPUT_KEYLINE = "TEXT_INPUT_KEYLINE";
  static constexpr std::string_view TEXT_INPUT_KEYLINE_ALPHA = "TEXT_INPUT_KEYLINE_ALPHA";
  static constexpr std::string_view HINT_BG_ALPHA = "HINT_BG_ALPHA";
  static constexpr std::string_view HERRING_FLASH_ALPHA = "HERRING_FLASH_ALPHA";
  static constexpr std::string_view LOADER_COLOUR_BG = "LOADER_COLOUR_BG";
  static constexpr std::string_view LOADER_COLOUR_JUICE = "LOADER_COLOUR_JUICE";

  // Texts: names of atlas symbols.
  static constexpr std::string_view PANEL_BG = "PANEL_BG";
  // A missing text throws, whereas a missing number shows as -1, so a new key here needs an entry
  // in each theme that is asked for it.
  static constexpr std::string_view PANEL_INNER_BG = "PANEL_INNER_BG";
  static constexpr std::string_view BOX_BLUR = "BOX_BLUR";
  static constexpr std::string_view HEADER_BG = "HEADER_BG";
  static constexpr std::string_view PUZZLE_SELECT_BG_1 = "PUZZLE_SELECT_BG_1";
  static constexpr std::string_view TEXT_INPUT_BG_FRAME = "TEXT_INPUT_BG_FRAME";
  static constexpr std::string_view TEXT_INPUT_BG = "TEXT_INPUT_BG";
  static constexpr std::string_view HINT_BG = "HINT_BG";
  static constexpr std::string_view BUY_BOX_BG_1 = "BUY_BOX_BG_1";
  static constexpr std::string_view BUY_BOX_BG_2 = "BUY_BOX_BG_2";
  static constexpr std::string_view PACK_SELECT_BG = "PACK_SELECT_BG";
  static constexpr std::string_view HINT_TILE_BG = "HINT_TILE_BG";
  static constexpr std::string_view HERRING_FLASH = "HERRING_FLASH";

  // Switches.
  static constexpr std::string_view BORDER_ONLY_SHINES = "BORDER_ONLY_SHINES";
  // There is no default of false: getBoolean() throws for a switch that the theme lacks.
  static constexpr std::string_view HAS_YELLOW_RESULTS_BG = "HAS_YELLOW_RESULTS_BG";
  static constexpr std::string_view USE_INVERSE_ON_JIGSAW_CLUE_SCREEN =
      "USE_INVERSE_ON_JIGSAW_CLUE_SCREEN";
  static constexpr std::string_view INVERT_HEADER_TITLE = "INVERT_HEADER_TITLE";
};

}  // namespace tarso
