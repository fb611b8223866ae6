/*
 * Holds the look of the edition as three keyed tables, of numbers, strings and booleans, that are
 * filled once on construction. The base constructor puts in shared defaults, and the derived one
 * then overwrites or adds entries for its theme. Callers reach the single theme through instance()
 * and read it by key. A missing number is reported as -1, whereas a missing string or boolean
 * throws.
 */
#include "appearance/SkinTheme.h"

#include "appconfig/Edition.h"
#include "appearance/Colours.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"

namespace tarso {

using K = ThemeKeys;

namespace {
// Searches with find() because operator[] would quietly add an empty entry, and can't be used on a
// const table. The result refers to the value inside the table, which lets getString() return a
// reference without a copy.
template <class Table>
const auto& valueOf(const Table& table, std::string_view key) {
  const auto entry = table.find(key);
  if (entry == table.end()) throw engine::Error("No default Value for: " + std::string(key));
  return entry->second;
}
}  // namespace

// The edition decides which of the classes is built; callers see only the base type.
SkinTheme& SkinTheme::instance() {
  return engine::service<SkinTheme>(
      &constructByEdition<SkinTheme, SkinThemeWhite, SkinThemeClassic, SkinTheme_MQ>);
}

double SkinTheme::getNumber(std::string_view key) const {
  const auto entry = numbers_.find(key);
  // A colour is never negative, so -1 can't be taken for one, while 0 is a real value, such as
  // black or an alpha. CREATE_A_PUZZLE_TITLE_COLOUR, for example, is set by SkinThemeWhite alone
  // and reads as -1 in the other themes.
  return entry == numbers_.end() ? -1 : entry->second;
}

const std::string& SkinTheme::getString(std::string_view key) const {
  return valueOf(strings_, key);
}

// A key without a default in the base constructor, such as BORDER_ONLY_SHINES, has to be set by
// each theme in which it is read.
bool SkinTheme::getBoolean(std::string_view key) const { return valueOf(booleans_, key); }

SkinTheme::SkinTheme() {
  // Colours share this table with alphas and other numbers. A double holds a 24-bit colour
  // exactly.
  numbers_[K::BUTTON_COLOUR] = 0x333333;
  numbers_[K::BOX_BLUR_ALPHA] = 0.5;
  numbers_[K::TEXT_INPUT_KEYLINE] = 1;
  numbers_[K::TEXT_INPUT_KEYLINE_ALPHA] = 1;
  numbers_[K::HINT_BG_ALPHA] = 0.7;
  numbers_[K::HERRING_FLASH_ALPHA] = 0.5;
  numbers_[K::LOADER_COLOUR_BG] = 0xCCCCCC;
  numbers_[K::LOADER_COLOUR_JUICE] = 0xCCCCCC;
  strings_[K::PANEL_BG] = "Box_1";
  strings_[K::PANEL_INNER_BG] = "Box_3";
  strings_[K::BOX_BLUR] = "Box_0";
  strings_[K::HEADER_BG] = "Box_0";
  strings_[K::PUZZLE_SELECT_BG_1] = "Box_2";
  strings_[K::TEXT_INPUT_BG_FRAME] = "Box_F";
  strings_[K::TEXT_INPUT_BG] = "Box_F";
  strings_[K::HINT_BG] = "Box_0";
  strings_[K::BUY_BOX_BG_1] = "buyBg1";
  strings_[K::BUY_BOX_BG_2] = "buyBg2";
  strings_[K::PACK_SELECT_BG] = "TitleButtonBg";
  strings_[K::HINT_TILE_BG] = "buyBg1";
  strings_[K::HERRING_FLASH] = "TileBgHilight";
  booleans_[K::USE_INVERSE_ON_JIGSAW_CLUE_SCREEN] = false;
  booleans_[K::INVERT_HEADER_TITLE] = true;
}

SkinThemeWhite::SkinThemeWhite() {
  numbers_[K::WELCOME_TARSO_COLOUR] = Colours::DEEP_BLUE;
  numbers_[K::TAP_TO_CONTINUE_COLOUR] = Colours::WHITE;
  numbers_[K::TAP_TO_CONTINUE_COLOUR_INVERSE] = Colours::WHITE;  // on the same table
  numbers_[K::CLUE_SCREEN_TEXT1_COLOUR] = Colours::BLACK;
  numbers_[K::CLUE_SCREEN_TEXT2_COLOUR] = Colours::BLACK;
  numbers_[K::CLUE_SCREEN_TEXT1_COLOUR_INVERSE] = Colours::WHITE;
  numbers_[K::CLUE_SCREEN_TEXT2_COLOUR_INVERSE] = Colours::WHITE;
  numbers_[K::MENU_ITEM_TEXT_COLOUR] = Colours::BLACK;
  numbers_[K::BUTTON_BG_COLOUR] = Colours::WHITE;
  numbers_[K::BUTTON_COLOUR] = 0xFFFFFF;
  numbers_[K::BUTTON_TEXT_COLOUR] = Colours::BLACK;
  numbers_[K::PANEL_TEXT_COLOUR] = Colours::BLACK;
  numbers_[K::PANEL_TITLE_COLOUR] = Colours::BLACK;
  numbers_[K::COIN_BOX_TEXT_COLOUR_1] = Colours::BLACK;
  numbers_[K::COIN_BOX_TEXT_COLOUR_2] = Colours::WHITE;
  numbers_[K::PACK_COMPLETE_TEXT1_COLOUR] = Colours::BLACK;
  numbers_[K::PACK_COMPLETE_TEXT2_COLOUR] = Colours::BLACK;
  numbers_[K::CREATE_A_PUZZLE_TITLE_COLOUR] = 0x000000;
  numbers_[K::BUNDLE_TEXT1_COLOUR] = Colours::BLACK;
  numbers_[K::TRANSIT_TEXT_COLOUR] = Colours::BLACK;
  numbers_[K::BOX_BLUR_ALPHA] = 0.7;
  numbers_[K::TEXT_INPUT_KEYLINE_ALPHA] = 0.4;
  numbers_[K::HINT_BG_ALPHA] = 0.3;
  numbers_[K::HERRING_FLASH_ALPHA] = 0.7;
  numbers_[K::LOADER_COLOUR_BG] = 0x333333;
  numbers_[K::LOADER_COLOUR_JUICE] = 0x333333;
  // Only the frame changes; TEXT_INPUT_BG keeps "Box_F" from the base, so the two differ in this
  // theme alone.
  strings_[K::TEXT_INPUT_BG_FRAME] = "Box_0";
  strings_[K::HERRING_FLASH] = "buyBg2";
  booleans_[K::BORDER_ONLY_SHINES] = true;
  booleans_[K::HAS_YELLOW_RESULTS_BG] = false;
  // Overrides the base's false. The inverse clue colours above are white here, against black for
  // the ordinary ones.
  booleans_[K::USE_INVERSE_ON_JIGSAW_CLUE_SCREEN] = true;
}

SkinThemeClassic::SkinThemeClassic() {
  numbers_[K::WELCOME_TARSO_COLOUR] = Colours::YELLOW;
  numbers_[K::TAP_TO_CONTINUE_COLOUR] = Colours::BLACK;
  numbers_[K::TAP_TO_CONTINUE_COLOUR_INVERSE] = Colours::BLACK;
  numbers_[K::CLUE_SCREEN_TEXT1_COLOUR] = Colours::YELLOW;
  numbers_[K::CLUE_SCREEN_TEXT2_COLOUR] = Colours::WHITE;
  numbers_[K::CLUE_SCREEN_TEXT1_COLOUR_INVERSE] = Colours::BLACK;
  numbers_[K::CLUE_SCREEN_TEXT2_COLOUR_INVERSE] = Colours::BLACK;
  numbers_[K::MENU_ITEM_TEXT_COLOUR] = Colours::WHITE;
  numbers_[K::BUTTON_BG_COLOUR] = Colours::GRAY;
  numbers_[K::BUTTON_TEXT_COLOUR] = Colours::WHITE;
  numbers_[K::PANEL_TEXT_COLOUR] = Colours::WHITE;
  numbers_[K::PANEL_TITLE_COLOUR] = Colours::YELLOW;
  numbers_[K::COIN_BOX_TEXT_COLOUR_1] = Colours::BLACK;
  numbers_[K::COIN_BOX_TEXT_COLOUR_2] = Colours::BLACK;
  numbers_[K::PACK_COMPLETE_TEXT1_COLOUR] = Colours::YELLOW;
  numbers_[K::PACK_COMPLETE_TEXT2_COLOUR] = Colours::WHITE;
  numbers_[K::BUNDLE_TEXT1_COLOUR] = Colours::YELLOW;
  numbers_[K::TRANSIT_TEXT_COLOUR] = Colours::WHITE;
  numbers_[K::BOX_BLUR_ALPHA] = 0.3;
  // Stored as 0, not left out: without this line the base's 1 would apply.
  numbers_[K::TEXT_INPUT_KEYLINE] = 0;
  numbers_[K::HERRING_FLASH_ALPHA] = 0.6;
  numbers_[K::LOADER_COLOUR_BG] = Colours::LIGHT_GRAY;
  numbers_[K::LOADER_COLOUR_JUICE] = Colours::LIGHT_GRAY;
  strings_[K::BOX_BLUR] = "Box_F";
  booleans_[K::BORDER_ONLY_SHINES] = false;
  booleans_[K::HAS_YELLOW_RESULTS_BG] = true;
}

// Sets just three entries and leaves the rest to the base. Numbers that only the other themes set,
// such as PANEL_TEXT_COLOUR, therefore read as -1 here.
SkinTheme_MQ::SkinTheme_MQ() {
  numbers_[K::TAP_TO_CONTINUE_COLOUR] = Colours::BLACK;
  numbers_[K::TAP_TO_CONTINUE_COLOUR_INVERSE] = Colours::BLACK;
  booleans_[K::INVERT_HEADER_TITLE] = false;
}

}  // namespace tarso
