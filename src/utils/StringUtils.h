#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace tarso {

struct StringUtils {
  /// Without white space at both ends, Unicode's blanks included.
  static std::string trim(std::string_view text);

  /// What stands between blanks and line ends.
  static std::vector<std::string> words(std::string_view text);

  /// Puts zeros in front up to `width` characters; never cuts. A sign is padded like any character.
  static std::string zeroPad(std::string_view number, int width);

  /// The part before the first marker; empty when there is none.
  static std::string beforeFirst(std::string_view text, std::string_view marker);
  static std::string afterFirst(std::string_view text, std::string_view marker);

  /// For the placeholders of texts. One that isn't there changes nothing.
  static std::string replaceFirst(std::string text, std::string_view placeholder,
                                  std::string_view value);

  /// Straightens curly quotation marks. For texts of players and servers.
  static std::string standariseCharacters(std::string_view text);
};

}  // namespace tarso
