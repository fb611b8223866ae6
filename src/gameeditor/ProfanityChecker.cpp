#include "gameeditor/ProfanityChecker.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Text.h"
#include "locaisation/TextTable.h"

namespace tarso {
namespace {

using Words = std::vector<std::string>;

Words wordsOf(std::string_view text) {
  constexpr std::string_view BLANKS = " \t\n";
  Words words;
  while (!text.empty()) {
    const std::size_t end = std::min(text.find_first_of(BLANKS), text.size());
    if (end > 0) words.emplace_back(text.substr(0, end));
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return words;
}

struct RudeWords {
  const TextTable table = readTextTable("rude-words");
  const Words badWordsWithin = wordsOf(table.at("ANYWHERE"));
  const Words badWordsExactMatch = wordsOf(table.at("WHOLE_WORDS"));

  bool matches(const std::string& word) const {
    return std::find(badWordsExactMatch.begin(), badWordsExactMatch.end(), word) !=
               badWordsExactMatch.end() ||
           std::any_of(badWordsWithin.begin(), badWordsWithin.end(), [&](const std::string& part) {
             return word.find(part) != std::string::npos;
           });
  }
};

}  // namespace

bool ProfanityChecker::containsProfanity(std::string_view text) {
  static const RudeWords rude;
  const Words words = wordsOf(engine::toUpper(std::string(text)));
  return std::any_of(words.begin(), words.end(),
                     [](const std::string& word) { return rude.matches(word); });
}

}  // namespace tarso
