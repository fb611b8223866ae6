#include "utils/MysteryClueUtils.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace tarso {

namespace {

constexpr char ADHOC[] = "adhoc";  // shows exactly the upper-case letters
constexpr std::u32string_view SPACE_CHARACTERS = U" ()\";:&{}[]?-=@/\\*#$";

enum class Form { Encode, Display };

bool isUpper(char32_t character) { return character >= U'A' && character <= U'Z'; }
bool isLower(char32_t character) { return character >= U'a' && character <= U'z'; }
bool isSeparator(char32_t character) {
  return SPACE_CHARACTERS.find(character) != std::u32string_view::npos;
}

bool isShown(const std::u32string& clue, std::size_t index, std::size_t indexInWord,
             std::string_view style) {
  if (style == ADHOC) return isUpper(clue[index]);
  if (indexInWord == 0) return true;
  if (style == MysteryClueUtils::FIRST_AND_SECCOND) return indexInWord == 1;
  if (style == MysteryClueUtils::FIRST_AND_LAST) {
    return index + 1 == clue.size() || isSeparator(clue[index + 1]);
  }
  return false;
}

std::string process(std::string_view text, Form form, std::string_view style) {
  const std::u32string clue = engine::toCharacters(text);
  std::u32string result;
  std::size_t indexInWord = 0;
  for (std::size_t i = 0; i < clue.size(); ++i) {
    char32_t character = clue[i];
    if (isSeparator(character)) {
      indexInWord = 0;
      result += character;
      continue;
    }
    const bool isLetter = isUpper(character) || isLower(character);
    if (isLetter && !isShown(clue, i, indexInWord, style)) {
      if (form == Form::Display) {
        character = U'-';
      } else if (isUpper(character)) {
        character += U'a' - U'A';
      }
    }
    result += character;
    ++indexInWord;
  }
  return engine::toUtf8(result);
}

}  // namespace

bool MysteryClueUtils::isMysteryClue(std::string_view encodedClue) {
  return encodedClue.starts_with('?') &&
         std::any_of(encodedClue.begin(), encodedClue.end(),
                     [](char character) { return character >= 'a' && character <= 'z'; });
}

std::string MysteryClueUtils::getEncodedFromActual(std::string_view fullClue,
                                                   std::string_view style) {
  return "?" + process(fullClue, Form::Encode, style);
}

std::string MysteryClueUtils::getDisplayFromActual(std::string_view fullClue,
                                                   std::string_view style) {
  return process(fullClue, Form::Display, style);
}

std::string MysteryClueUtils::getDisplayFromEncoded(std::string_view encodedClue) {
  if (encodedClue.starts_with('?')) encodedClue.remove_prefix(1);
  return process(encodedClue, Form::Display, ADHOC);
}

std::string MysteryClueUtils::getActualFromEncoded(std::string_view encodedClue) {
  if (!isMysteryClue(encodedClue)) return std::string(encodedClue);
  return engine::toUpper(encodedClue.substr(1));
}

}  // namespace tarso
