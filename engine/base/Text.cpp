/*
 * Turns UTF-8 into code points and back, and derives other forms of a text from them. Splitting
 * into characters, counting and changing case decode with toCharacters() and treat one code point
 * at a time, so broken bytes become U+FFFD and the rest goes on. toSortingKey() instead hands the
 * whole text to utf8proc and then to iconv, and settles for a less processed key when either
 * fails.
 */
#include "engine/base/Text.h"

#include <iconv.h>
#include <utf8proc.h>

#include <cstdlib>
#include <utility>

namespace engine {
namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;
constexpr char32_t SHARP_S = 0xDF;

/// To Unicode these are no letters with an accent.
constexpr std::pair<char32_t, const char32_t*> LETTERS_OF_ONE_PIECE[] = {
    {U'ø', U"o"},  {U'Ø', U"O"},  {U'ł', U"l"},  {U'Ł', U"L"},  {U'đ', U"d"},  {U'Đ', U"D"},
    {U'ß', U"ss"}, {U'ẞ', U"SS"}, {U'œ', U"oe"}, {U'Œ', U"OE"}, {U'æ', U"ae"}, {U'Æ', U"AE"}};

/// In the encoding of GB 18030, where the everyday Chinese characters follow each other by their
/// sound, as readers look for them. The text itself on a system that lacks it.
std::string orderedBySound(std::string text) {
  const iconv_t converter = iconv_open("GB18030", "UTF-8");
  if (converter == reinterpret_cast<iconv_t>(-1)) return text;
  // Twice the size always suffices: GB 18030 takes at most four bytes, and a character that needs
  // four has at least two in UTF-8.
  std::string key(2 * text.size(), '\0');
  char* from = text.data();
  char* to = key.data();
  std::size_t left = text.size(), room = key.size();
  const bool isDone = iconv(converter, &from, &left, &to, &room) != static_cast<std::size_t>(-1);
  iconv_close(converter);
  // iconv() counts room down as it writes, so what remains is the unused tail.
  key.resize(key.size() - room);
  return isDone ? key : text;
}

}  // namespace

std::u32string toCharacters(std::string_view text) {
  std::u32string characters;
  characters.reserve(text.size());
  auto bytes = reinterpret_cast<const utf8proc_uint8_t*>(text.data());
  auto left = static_cast<utf8proc_ssize_t>(text.size());
  while (left > 0) {
    utf8proc_int32_t character = 0;
    auto length = utf8proc_iterate(bytes, left, &character);
    // Skipping a single byte keeps the loop moving and picks up again at the next readable
    // character. A character cut short, such as E2 82 at the end, gives two replacements.
    if (length <= 0) {
      character = REPLACEMENT;
      length = 1;
    }
    characters.push_back(static_cast<char32_t>(character));
    bytes += length;
    left -= length;
  }
  return characters;
}

std::string toUtf8(char32_t character) {
  utf8proc_uint8_t bytes[4];
  auto length = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
  // Zero means that the value lies outside Unicode, such as 0x110000.
  if (length == 0) length = utf8proc_encode_char(REPLACEMENT, bytes);
  return std::string(reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(length));
}

std::string toUtf8(std::u32string_view characters) {
  std::string text;
  text.reserve(characters.size());
  for (const char32_t character : characters) text += toUtf8(character);
  return text;
}

std::vector<std::string> splitCharacters(std::string_view text) {
  std::vector<std::string> characters;
  for (const char32_t character : toCharacters(text)) characters.push_back(toUtf8(character));
  return characters;
}

std::vector<std::string> split(std::string_view text, char separator) {
  std::vector<std::string> parts;
  std::size_t start = 0;
  // The search goes by bytes. An ASCII separator can't cut a character in two, since longer
  // characters consist of bytes from 0x80 up.
  for (std::size_t end; (end = text.find(separator, start)) != text.npos; start = end + 1) {
    parts.emplace_back(text.substr(start, end - start));
  }
  // The rest counts even when empty: "a," gives "a" and "", and an empty text gives one empty
  // part.
  parts.emplace_back(text.substr(start));
  return parts;
}

std::size_t characterCount(std::string_view text) { return toCharacters(text).size(); }

std::string toUpper(std::string_view text) {
  std::string upper;
  upper.reserve(text.size());
  for (const char32_t character : toCharacters(text)) {
    // utf8proc_toupper() answers with one character for one, so a letter that becomes two is
    // handled here.
    if (character == SHARP_S)
      upper += "SS";
    else
      upper += toUtf8(static_cast<char32_t>(utf8proc_toupper(static_cast<int>(character))));
  }
  return upper;
}

std::string toLower(std::string_view text) {
  std::string lower;
  lower.reserve(text.size());
  for (const char32_t character : toCharacters(text)) {
    lower += toUtf8(static_cast<char32_t>(utf8proc_tolower(static_cast<int>(character))));
  }
  return lower;
}

std::string toSortingKey(std::string_view text) {
  constexpr auto FOLDED =
      static_cast<utf8proc_option_t>(UTF8PROC_DECOMPOSE | UTF8PROC_STRIPMARK | UTF8PROC_CASEFOLD);
  utf8proc_uint8_t* folded = nullptr;
  // The result is allocated by utf8proc and must be freed here. "Élan" and "elan" both become
  // "elan".
  const auto length = utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                   static_cast<utf8proc_ssize_t>(text.size()), &folded, FOLDED);
  if (length < 0) return std::string(text);  // broken characters
  std::string key(reinterpret_cast<const char*>(folded), static_cast<std::size_t>(length));
  std::free(folded);
  return orderedBySound(std::move(key));
}

std::u32string toPlain(char32_t character) {
  if (character == U'\u2018' || character == U'\u2019') return U"'";
  if (character == U'\u201C' || character == U'\u201D') return U"\"";
  if (character >= U'\u2010' && character <= U'\u2015') return U"-";  // dashes of all lengths
  for (const auto& [letter, plain] : LETTERS_OF_ONE_PIECE) {
    if (character == letter) return plain;
  }
  constexpr auto BARE =
      static_cast<utf8proc_option_t>(UTF8PROC_DECOMPOSE | UTF8PROC_COMPAT | UTF8PROC_STRIPMARK);
  utf8proc_int32_t parts[20];  // no character has more
  int boundary = 0;
  const auto count =
      utf8proc_decompose_char(static_cast<utf8proc_int32_t>(character), parts, 20, BARE, &boundary);
  // A lone accent such as U+0301 is stripped to nothing and gives a count of 0, so it is returned
  // as it came.
  return count > 0 ? std::u32string(parts, parts + count) : std::u32string(1, character);
}

}  // namespace engine
