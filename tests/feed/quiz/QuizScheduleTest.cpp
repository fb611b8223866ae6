/*
 * Checks which quiz question falls on which day and how questions are put into words. The fixture
 * drops all services and writes a package with five questions before the first call of quiz(), so
 * that the schedule is built from that file. The last test swaps this small package for the real
 * one and reads all of its questions.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "feed/quiz/QuizQuestions.h"
#include "feed/quiz/QuizSchedule.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class QuizScheduleTest : public engine::TemporaryFiles {
 protected:
  QuizScheduleTest() {
    engine::Services::dropAll();
    AppConfig::setEdition("MQ");
    std::filesystem::create_directories(folder + "/package");
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before anything reads it. The five targets differ, which lets a test count questions by
    // target.
    std::ofstream(folder + "/package/quiz.json")
        << engine::writeJson({{"questions",
                               {question("COUNTRY_CAPITAL", "FRA", {"PARIS", "ROME"}),
                                question("WHERE_IS_LANDMARK", "STONEHENGE", {"UK_ENG", "FRA"}),
                                question("NATIONAL_BIRD", "IND", {"INDIAN_PEACOCK", "PARROT"}),
                                question("COUNTRY_BORDER", "PER", {"ECU", "VEN"}),
                                question("WHERE_IS_CITY", "DALLAS", {"USA_TX", "USA_OK"})}}});
  }

  static engine::Json question(const char* type, const char* target,
                               const std::vector<std::string>& answers) {
    return {{"question_type", type},
            {"question_data", std::vector<std::string>{target}},
            {"answer_data", answers}};
  }
  static QuizSchedule& quiz() { return QuizSchedule::instance(); }
};

// Five days with two questions each make ten turns, so each of the five questions must come up
// exactly twice.
TEST_F(QuizScheduleTest, AllQuestionsHaveTheirTurnBeforeOneComesBack) {
  engine::setTimeZone("Europe/Berlin");
  std::multiset<std::string> asked;
  for (int day = 0; day < 5; ++day) {  // the clocks change on the third one
    for (const int index : {0, 1}) {
      // Month 2 is March, so the days run from March 26 to 30, 2027. Ten past midnight and half
      // past eleven at night must give the same question, even on March 28, which has just 23
      // hours.
      const double evening = engine::millisecondsOf({2027, 2, 26 + day, 23, 30});
      const double morning = engine::millisecondsOf({2027, 2, 26 + day, 0, 10});
      const std::string target = quiz().getQuizData(evening, index).target;
      EXPECT_EQ(target, quiz().getQuizData(morning, index).target);
      asked.insert(target);
    }
  }
  for (const QuizData& question : quiz().questions()) EXPECT_EQ(asked.count(question.target), 2u);
  // The checks above are EXPECTs, which do not leave the test, so a failure still gets here and
  // the zone does not leak into other tests.
  engine::setTimeZone("UTC");
}

TEST_F(QuizScheduleTest, AsksInTheWordsOfTheGame) {
  EXPECT_EQ(QuizQuestions::getQuestion(quiz().getQuizDataFirst()),
            "What is the capital of France?");
  // Answers are stored as codes, such as UK_ENG, and come out as the names a player reads.
  EXPECT_EQ(QuizQuestions::getAnswers(quiz().getQuizDataFirst()),
            (std::vector<std::string>{"Paris", "Rome"}));
  EXPECT_EQ(QuizQuestions::getAnswers(quiz().getQuizDataFirst2()),
            (std::vector<std::string>{"England", "France"}));
}

/// Each question of the game, whatever it is asked about, has words.
TEST_F(QuizScheduleTest, ThePackagedQuestionsCanAllBeRead) {
  // Drops the schedule again so that the next call of quiz() builds it from the new roots.
  engine::Services::dropAll();
  engine::Files::setRoots({PACKAGES "/package-MQ", folder, folder, folder});
  EXPECT_GE(quiz().questions().size(), 240u);
  for (const QuizData& question : quiz().questions()) {
    std::string words = QuizQuestions::getQuestion(question);
    for (const std::string& answer : QuizQuestions::getAnswers(question)) words += " " + answer;
    // Marks such as these in the finished text show that something was not replaced by words, for
    // example a code like USA_TX.
    EXPECT_EQ(words.find('<'), std::string::npos) << words;
    EXPECT_EQ(words.find('_'), std::string::npos) << words;
    EXPECT_EQ(question.answerData.size(), 2u) << words;
  }
}

}  // namespace
}  // namespace tarso
