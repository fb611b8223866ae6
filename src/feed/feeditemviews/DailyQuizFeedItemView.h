#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "feed/quiz/QuizData.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// One question of the daily quiz. A tap on an answer is the player's only try; the store keeps how
/// it went, and a right one earns golden pieces.
class DailyQuizFeedItemView : public ScrollerButton {
 public:
  /// The day's first or second question, 0 or 1. A moment of the day, in milliseconds since 1970.
  DailyQuizFeedItemView(QuizData quiz, double date, int quizIndex)
      : quiz_(std::move(quiz)), date_(date), quizIndex_(quizIndex) {}

  engine::Signal<bool> onAnswered;  ///< whether it was right

  double getHeight() const override { return height_; }

  /// A finger that came down on the card was lifted there; in the card's own coordinates.
  void answerAt(engine::Point point);

  void over() override { setOver(true); }  // only the answers light up
  void out() override { setOver(false); }

 protected:
  void init() override;

 private:
  struct Answer {
    std::string text;
    bool isRight;
    engine::Rect area;
  };

  void draw();
  double drawQuestion(double y);
  void drawAnswer(const Answer& answer, bool isOpen);
  bool isOpen() const;
  void handleAnswerQuestion(bool isRight);

  const QuizData quiz_;
  const double date_;
  const int quizIndex_;
  double height_ = 0;
  std::vector<Answer> answers_;
  std::shared_ptr<engine::Sprite> drawing_;
};

}  // namespace tarso
