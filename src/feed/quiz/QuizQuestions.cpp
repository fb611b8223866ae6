/*
 * Puts a quiz question into words with the help of a table of question types. The type's row says
 * whether the target and the answers are regions or plain text keys, and gives the colour of the
 * box. Question, answers and colour all find their row through typeOf(), which throws for a type
 * that the table lacks.
 */
#include "feed/quiz/QuizQuestions.h"

#include <array>
#include <string_view>

#include "appearance/Colours.h"
#include "engine/base/Error.h"
#include "locaisation/Lang.h"

namespace tarso {
namespace {

enum class Names { Region, Text };

struct QuestionType {
  std::string_view name;
  Names target;
  Names answers;
  engine::Colour colour;
};

// A new type needs a row here and a text under "QUIZ_" and its name.
constexpr std::array TYPES = {
    QuestionType{"COUNTRY_CAPITAL", Names::Region, Names::Text, Colours::QUIZ_GREEN},
    QuestionType{"COUNTRY_BORDER", Names::Region, Names::Region, Colours::QUIZ_RED},
    QuestionType{"STATE_BORDER", Names::Region, Names::Region, Colours::QUIZ_RED},
    QuestionType{"WHERE_IS_CITY", Names::Text, Names::Region, Colours::QUIZ_BLUE},
    QuestionType{"WHERE_IS_LANDMARK", Names::Text, Names::Region, Colours::QUIZ_PURPLE},
    QuestionType{"NATIONAL_ANIMAL", Names::Region, Names::Text, Colours::QUIZ_ORANGE},
    QuestionType{"NATIONAL_BIRD", Names::Region, Names::Text, Colours::QUIZ_ORANGE},
    QuestionType{"NATIONAL_FLOWER", Names::Region, Names::Text, Colours::QUIZ_ORANGE},
    QuestionType{"NATIONAL_FRUIT", Names::Region, Names::Text, Colours::QUIZ_ORANGE},
};

const QuestionType& typeOf(const QuizData& quiz) {
  for (const QuestionType& type : TYPES) {
    if (type.name == quiz.questionType) return type;
  }
  throw engine::Error("the quiz has no questions of the type " + quiz.questionType);
}

/// Without what stands in brackets behind some names.
std::string nameOf(const std::string& key, Names names) {
  if (names == Names::Text) return Lang::t(key);
  const std::string region = Lang::instance().getCountryName(key, false);
  // "Name (more)" becomes "Name". Without a bracket find() gives npos, and substr() then keeps the
  // whole name.
  return region.substr(0, region.find(" ("));
}

}  // namespace

std::string QuizQuestions::getQuestion(const QuizData& quiz) {
  // The type is part of the text's key: "COUNTRY_CAPITAL" asks for "QUIZ_COUNTRY_CAPITAL".
  return Lang::t("QUIZ_" + quiz.questionType, "<TARGET>", nameOf(quiz.target, typeOf(quiz).target));
}

std::vector<std::string> QuizQuestions::getAnswers(const QuizData& quiz) {
  std::vector<std::string> answers;
  for (const std::string& key : quiz.answerData) {
    answers.push_back(nameOf(key, typeOf(quiz).answers));
  }
  return answers;
}

engine::Colour QuizQuestions::getColour(const QuizData& quiz) { return typeOf(quiz).colour; }

}  // namespace tarso
