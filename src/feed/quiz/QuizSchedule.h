#pragma once

#include <vector>

#include "engine/base/Object.h"
#include "feed/quiz/QuizData.h"

namespace tarso {

/// Which questions the quiz asks on which day: two a day, so that all have their turn before one
/// comes back. The same day always has the same ones.
class QuizSchedule : public engine::Object {
 public:
  static QuizSchedule& instance();

  /// `index` is 0 or 1. The date is any moment of the day, in milliseconds since 1970.
  const QuizData& getQuizData(double date, int index) const;

  // Those for somebody who plays for the first time.
  const QuizData& getQuizDataFirst() const { return questions_.at(0); }
  const QuizData& getQuizDataFirst2() const { return questions_.at(1); }

  const std::vector<QuizData>& questions() const { return questions_; }

 protected:
  /// Reads the package's questions. Throws when it has none.
  void init() override;

 private:
  std::vector<QuizData> questions_;
};

}  // namespace tarso
