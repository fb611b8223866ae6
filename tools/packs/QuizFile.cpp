/*
 * Turns the lines of quiz.txt into the JSON of the quiz. Each line that isn't blank is split at
 * its first colon into a type and a list of names, checked against the table of types and the two
 * tables of names, and added in the order of the text. The first line that breaks a rule ends the
 * run with a Refusal, so no partial result is returned.
 */
#include "tools/packs/QuizFile.h"

#include <map>
#include <set>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "tools/ReadFile.h"
#include "tools/packs/TextLines.h"
#include "utils/StringUtils.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;

constexpr std::size_t NAMES = 3;  // the subject, the right answer and the wrong one

/// Whether a question's subject and its answers are regions; all else has a text of its own.
struct QuizType {
  bool isSubjectRegion;
  bool areAnswersRegions;
};

const std::map<std::string, QuizType>& quizTypes() {
  static const std::map<std::string, QuizType> TYPES = {
      {"COUNTRY_CAPITAL", {true, false}},   {"COUNTRY_BORDER", {true, true}},
      {"STATE_BORDER", {true, true}},       {"WHERE_IS_CITY", {false, true}},
      {"WHERE_IS_LANDMARK", {false, true}}, {"NATIONAL_ANIMAL", {true, false}},
      {"NATIONAL_BIRD", {true, false}},     {"NATIONAL_FLOWER", {true, false}},
      {"NATIONAL_FRUIT", {true, false}}};
  return TYPES;
}

}  // namespace

std::string makeQuizFile(const path& art) {
  const Json texts = Json::parse(tools::readFile(art / "texts/quiz-en.json"));
  const Json regions = Json::parse(tools::readFile(art / "texts/regions-en.json"));
  std::set<std::string> asked;
  Json questions = Json::array();
  for (const Line& line : readLines(art / "quiz.txt")) {
    if (line.isBlank()) continue;
    const auto [type, value] = splitDetail(line);
    const auto found = quizTypes().find(type);
    std::vector<std::string> names;
    for (const std::string& name : engine::split(value, ','))
      names.push_back(tarso::StringUtils::trim(name));
    // An unknown type has to be refused here, as the loop below reads found->second.
    if (found == quizTypes().end() || names.size() != NAMES) {
      throw Refusal(line.number, "A question has a type, a subject and two answers");
    }
    for (std::size_t i = 0; i < NAMES; ++i) {
      // For NATIONAL_BIRD the first name is looked up among the regions and the other two in the
      // texts; for WHERE_IS_CITY it is the other way round.
      const bool isRegion =
          i == 0 ? found->second.isSubjectRegion : found->second.areAnswersRegions;
      if (!(isRegion ? regions : texts).contains(names[i])) {
        throw Refusal(line.number, "\"" + names[i] + "\" has no name in the texts");
      }
    }
    // Type and subject make the key, so a subject may return under another type, but not under the
    // same one with other answers.
    if (!asked.insert(type + names[0]).second) throw Refusal(line.number, "This was asked before");
    questions.push_back({{"question_type", type},
                         {"question_data", Json::array({names[0]})},
                         {"answer_data", Json::array({names[1], names[2]})}});
  }
  return engine::writeJson({{"questions", questions}});
}

}  // namespace packs
