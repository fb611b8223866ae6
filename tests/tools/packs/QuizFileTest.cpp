/*
 * Makes the quiz file from lines of questions and compares it as JSON, or expects a refusal. Each
 * line has a type, then what is asked about, then the answers.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Json.h"
#include "tests/TemporaryFolder.h"
#include "tools/packs/QuizFile.h"
#include "tools/packs/TextLines.h"

namespace packs {
namespace {

using engine::Json;

// Writes the two files of names that questions are checked against, with two cities and two
// regions, and then the questions themselves. A code that is missing from them has no name to show
// to players.
std::string quizOf(const std::string& questions) {
  const TemporaryFolder art;
  std::filesystem::create_directories(art.path() / "texts");
  std::ofstream(art.path() / "texts/quiz-en.json") << R"({"PARIS": "Paris", "ROME": "Rome"})";
  std::ofstream(art.path() / "texts/regions-en.json") << R"({"FRA": "France", "ITA": "Italy"})";
  std::ofstream(art.path() / "quiz.txt") << questions;
  return makeQuizFile(art.path());
}

TEST(QuizFile, KeepsTheOrderOfTheQuestions) {
  EXPECT_EQ(
      Json::parse(R"({"questions": [
                {"question_type": "COUNTRY_CAPITAL", "question_data": ["FRA"],
                 "answer_data": ["PARIS", "ROME"]},
                {"question_type": "WHERE_IS_CITY", "question_data": ["ROME"],
                 "answer_data": ["ITA", "FRA"]}]})"),
      Json::parse(quizOf("COUNTRY_CAPITAL: FRA, PARIS, ROME\nWHERE_IS_CITY: ROME, ITA, FRA\n")));
}

TEST(QuizFile, RefusesWhatPlayersCouldNotRead) {
  // In turn: a type that doesn't exist, a single answer, a city where a region belongs, ESP, which
  // has no name above, and the same question twice.
  for (const char* question :
       {"CAPITAL: FRA, PARIS, ROME\n", "COUNTRY_CAPITAL: FRA, PARIS\n",
        "COUNTRY_CAPITAL: PARIS, FRA, ROME\n", "COUNTRY_BORDER: FRA, ITA, ESP\n",
        "COUNTRY_CAPITAL: FRA, PARIS, ROME\nCOUNTRY_CAPITAL: FRA, PARIS, ROME\n"}) {
    EXPECT_THROW(quizOf(question), Refusal) << question;
  }
}

}  // namespace
}  // namespace packs
