#pragma once

#include <array>

namespace tarso {

/// The names of the languages, as the player's choice is stored.
struct Languages {
  static constexpr const char* ENGLISH = "English";
  static constexpr const char* FRENCH = "French";
  static constexpr const char* SPANISH = "Spanish";
  static constexpr const char* GERMAN = "German";
  static constexpr const char* ITALIAN = "Italian";
  static constexpr const char* CHINESE_S = "Chinese";
  static constexpr const char* JAPANESE = "Japanese";
  static constexpr const char* BRAZILIAN = "Brazilian";
  static constexpr const char* UNDEFINED = "Unedfined";  ///< nothing chosen yet: English

  /// Those that the settings offer, in the order of their button.
  static constexpr std::array ALL_LANGUAGES = {ENGLISH,   FRENCH,    GERMAN, SPANISH,
                                               CHINESE_S, BRAZILIAN, ITALIAN};
};

}  // namespace tarso
