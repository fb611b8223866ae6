#pragma once

#include <iterator>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

// Texts are UTF-8. Lengths and positions that a person would count are in characters, not bytes.

/// The characters (code points) of a text; what is not UTF-8 becomes U+FFFD.
std::u32string toCharacters(std::string_view text);
std::string toUtf8(std::u32string_view characters);
std::string toUtf8(char32_t character);

/// The characters as texts of their own.
std::vector<std::string> splitCharacters(std::string_view text);

std::size_t characterCount(std::string_view text);

/// The parts between the separators, empty ones too.
std::vector<std::string> split(std::string_view text, char separator);

/// Texts or numbers as one text.
template <class List>
std::string join(const List& parts, std::string_view separator) {
  std::string text;
  for (const auto& part : parts) {
    if (&part != &*std::begin(parts)) text += separator;
    if constexpr (std::is_arithmetic_v<std::decay_t<decltype(part)>>)
      text += std::to_string(part);
    else
      text += part;
  }
  return text;
}

/// By Unicode, whatever the device's language; the German sharp s becomes SS.
std::string toUpper(std::string_view text);
std::string toLower(std::string_view text);
/// What a typewriter has in its place: letters without accents, two for a ligature, straight
/// quotation marks, the hyphen for a dash. Others stay as they are.
std::u32string toPlain(char32_t character);

/// Puts texts in the order of a dictionary when compared: without capitals and accents, Chinese
/// ones by their sound. Not to be read.
std::string toSortingKey(std::string_view text);

}  // namespace engine
