#include "gameeditor/TypedAnswers.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "gameeditor/BulkTexts.h"
#include "gameeditor/wizard/EditorWizardAnswersPage.h"
#include "locaisation/Lang.h"
#include "utils/StringUtils.h"

namespace tarso {

using Words = std::vector<std::string>;

namespace {

constexpr std::size_t FEWEST_WORDS = 2;
constexpr std::size_t FEWEST_LETTERS = 3;
constexpr std::size_t MOST_LETTERS = 24;
constexpr std::size_t SHORTENED = 7;

constexpr std::string_view PICTURE_MARKER = "PIC:";

Words wordsOf(const std::string& text) { return StringUtils::words(engine::toUpper(text)); }

TypedAnswers::Texts readTitle(const std::string& typed) {
  const std::string title = StringUtils::trim(typed);
  if (!title.starts_with(PICTURE_MARKER)) return {.clue = title};
  return {.clueTextureName = StringUtils::trim(title.substr(PICTURE_MARKER.size()))};
}

}  // namespace

TypedAnswers TypedAnswers::parse(std::string_view text, int puzzleIndex) {
  const Words parts = engine::split(text, ';');
  const std::size_t count = parts.size();
  if (count >= 3 && count <= 5) {  // [...; [results text; [results link;]] title; words
    Texts texts = readTitle(parts[count - 2]);
    if (count > 3) texts.resultsText = StringUtils::trim(parts[1]);
    if (count > 4) texts.resultsLink = StringUtils::trim(parts[2]);
    return {wordsOf(parts.back()), texts};
  }
  if (count == 1 || parts[1].find(BulkTexts::MARKER) == std::string::npos) {
    return {wordsOf(parts.front()), {}};
  }
  Words& list = EditorWizardAnswersPage::BULK_ANSWERS;
  list.assign(parts.begin() + 2, parts.end());
  return {wordsOf(BulkTexts::entryFor(puzzleIndex, list)), {}};
}

std::string TypedAnswers::findFault(const Words& words) {
  if (words.size() < FEWEST_WORDS) return Lang::t("CREATE_VALIDATION_FEW");
  for (const std::string& word : words) {
    const std::u32string letters = engine::toCharacters(word);
    if (letters.size() < FEWEST_LETTERS) {
      return Lang::t("CREATE_VALIDATION_SHORT", "<WORD>", word);
    }
    if (letters.size() > MOST_LETTERS) {
      return StringUtils::replaceFirst(Lang::t("CREATE_VALIDATION_LONG", "<SHORTENED>",
                                               engine::toUtf8(letters.substr(0, SHORTENED))),
                                       "<MAX_CHARS>", std::to_string(MOST_LETTERS + 1));
    }
    if (std::count(words.begin(), words.end(), word) > 1) {
      return Lang::t("CREATE_VALIDATION_DUPLICATE", "<WORD>", word);
    }
  }
  return {};
}

}  // namespace tarso
