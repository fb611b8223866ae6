#pragma once

#include <array>
#include <string>
#include <string_view>

namespace tarso {

/// Mystery clues: the player sees some letters and blanks for the others, until a hint reveals
/// them.
///
/// A mystery clue is held as one text, the encoded clue: "?", then shown letters in upper case and
/// hidden ones in lower case. Clues are typed in upper case, and encoded from that.
struct MysteryClueUtils {
  // Which letters of each word are shown.
  static constexpr char FIRST[] = "first";
  static constexpr char FIRST_AND_SECCOND[] = "firstAndSeccond";
  static constexpr char FIRST_AND_LAST[] = "firstAndLast";
  static constexpr std::array STYLES = {FIRST, FIRST_AND_SECCOND, FIRST_AND_LAST};

  static constexpr char BLANK_CHAR[] = "-";  ///< stands for a hidden letter

  /// False for an encoded clue that hides nothing.
  static bool isMysteryClue(std::string_view encodedClue);

  /// An unknown style is read as FIRST.
  static std::string getEncodedFromActual(std::string_view fullClue,
                                          std::string_view style = FIRST);
  static std::string getDisplayFromActual(std::string_view fullClue,
                                          std::string_view style = FIRST);

  static std::string getDisplayFromEncoded(std::string_view encodedClue);
  /// The clue without blanks; a text that is no mystery clue as it is.
  static std::string getActualFromEncoded(std::string_view encodedClue);
};

}  // namespace tarso
