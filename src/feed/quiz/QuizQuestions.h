#pragma once

#include <string>
#include <vector>

#include "engine/geometry/Colour.h"
#include "feed/quiz/QuizData.h"

namespace tarso {

/// A question of the quiz in the player's language.
struct QuizQuestions {
  static std::string getQuestion(const QuizData& quiz);
  /// In the order of the data.
  static std::vector<std::string> getAnswers(const QuizData& quiz);
  /// Of the box in which such a question stands.
  static engine::Colour getColour(const QuizData& quiz);
};

}  // namespace tarso
