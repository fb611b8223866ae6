/*
 * Cuts, pads and searches UTF-8 text without keeping any state; each method stands alone and
 * returns a new string or list. Where single characters matter, as in trim and zeroPad, the text
 * is decoded or counted by character first, while the searches for markers and placeholders work
 * on bytes.
 */
#include "utils/StringUtils.h"

#include <algorithm>
#include <iterator>
#include <sstream>

#include "engine/base/Text.h"

namespace tarso {

namespace {
constexpr std::u32string_view WHITE_SPACE =
    U" \t\n\v\f\r\u00A0\u1680\u180E\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009"
    U"\u200A\u2028\u2029\u202F\u205F\u3000\uFEFF";
}  // namespace

std::string StringUtils::trim(std::string_view text) {
  const std::u32string characters = engine::toCharacters(text);
  // Searching decoded characters keeps a blank of several bytes whole. Once one character that is
  // not blank is found, the backward search finds one too.
  const std::size_t begin = characters.find_first_not_of(WHITE_SPACE);
  if (begin == std::u32string::npos) return {};
  const std::size_t last = characters.find_last_not_of(WHITE_SPACE);
  return engine::toUtf8(characters.substr(begin, last - begin + 1));
}

std::vector<std::string> StringUtils::words(std::string_view text) {
  // The stream splits at its locale's white space, not at WHITE_SPACE.
  std::istringstream stream{std::string(text)};
  return {std::istream_iterator<std::string>(stream), {}};
}

std::string StringUtils::zeroPad(std::string_view number, int width) {
  // "7" at width 3 lacks 2 and gives "007". A longer number makes this negative, so it is clamped
  // before it becomes an unsigned count.
  const int missing = width - static_cast<int>(engine::characterCount(number));
  return std::string(std::max(missing, 0), '0').append(number);
}

std::string StringUtils::beforeFirst(std::string_view text, std::string_view marker) {
  const std::size_t at = text.find(marker);
  return at == std::string_view::npos ? std::string() : std::string(text.substr(0, at));
}

std::string StringUtils::afterFirst(std::string_view text, std::string_view marker) {
  const std::size_t at = text.find(marker);
  return at == std::string_view::npos ? std::string()
                                      : std::string(text.substr(at + marker.size()));
}

std::string StringUtils::replaceFirst(std::string text, std::string_view placeholder,
                                      std::string_view value) {
  const std::size_t place = text.find(placeholder);
  // An empty placeholder is found at 0, so the value is put in front.
  return place == std::string::npos ? text : text.replace(place, placeholder.size(), value);
}

std::string StringUtils::standariseCharacters(std::string_view text) {
  std::u32string characters = engine::toCharacters(text);
  for (char32_t& character : characters) {
    if (character == U'\u2018' || character == U'\u2019') character = U'\'';
    if (character == U'\u201C' || character == U'\u201D') character = U'"';
  }
  return engine::toUtf8(characters);
}

}  // namespace tarso
