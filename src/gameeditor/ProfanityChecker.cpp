/*
 * Splits a text into words in capitals and looks each one up in two lists: one of whole words, one
 * of parts that may stand anywhere in a word.
 */
#include "gameeditor/ProfanityChecker.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "locaisation/TextTable.h"
#include "utils/StringUtils.h"

namespace tarso {
namespace {

using Words = std::vector<std::string>;

struct RudeWords {
  // Must be declared before the two lists, which are read from it. Their entries are compared as
  // they stand, so only those in capitals can match.
  const TextTable table = readTextTable("rude-words");
  const Words badWordsWithin = StringUtils::words(table.at("ANYWHERE"));
  const Words badWordsExactMatch = StringUtils::words(table.at("WHOLE_WORDS"));

  bool matches(const std::string& word) const {
    return engine::contains(badWordsExactMatch, word) ||
           std::any_of(badWordsWithin.begin(), badWordsWithin.end(), [&](const std::string& part) {
             return word.find(part) != std::string::npos;
           });
  }
};

}  // namespace

bool ProfanityChecker::containsProfanity(std::string_view text) {
  // Read at the first check and kept for all later ones.
  static const RudeWords rude;
  const Words words = StringUtils::words(engine::toUpper(text));
  return std::any_of(words.begin(), words.end(),
                     [](const std::string& word) { return rude.matches(word); });
}

}  // namespace tarso
