#pragma once

#include <optional>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/text/TextFormat.h"
#include "feed/quiz/QuizData.h"
#include "ui/scroller/ScrollerButton.h"

namespace engine {
class Quad;
}

namespace tarso {

/// One question of the daily quiz. A tap on an answer is the player's only try; the store keeps how
/// it went, and a right one earns golden pieces.
class DailyQuizFeedItemView : public ScrollerButton {
 public:
  /// One of the quiz types of FeedItemTypes, and a moment of the day, in milliseconds since 1970.
  DailyQuizFeedItemView(const std::string& type, double date);

  engine::Signal<bool> onAnswered;  ///< whether it was right

  /// The line above the question. Without it the card is lower.
  void showHeader(bool show);

  double getHeight() const override { return height_; }

  /// A finger came down there, in the card's own coordinates: the answer below it lights up.
  void touchAt(engine::Point point);
  /// Whether the answer on which the finger came down is right; nothing when it isn't there any
  /// more.
  std::optional<bool> choiceAt(engine::Point point) const;
  void answer(bool isRight);
  /// Nobody has answered it, on any of the player's devices.
  bool isOpen() const;

  void over() override { setOver(true); }  // only the answers light up
  void out() override;

 protected:
  void init() override;

  virtual engine::HorizontalAlign headingAlign() const { return engine::HorizontalAlign::Left; }
  virtual std::shared_ptr<engine::Image> createGround() const;  ///< stretched to the card
  /// On the card's ground, whenever it is drawn while it waits for an answer.
  virtual void addAnswerArea(const engine::Rect& /*area*/, bool /*isRight*/) {}
  /// What the day's quiz leads to: reminders of the next one, or a video for more pieces.
  virtual void followAnswer(bool isRight);

  const std::shared_ptr<engine::Sprite>& drawing() const { return drawing_; }

 private:
  struct Answer {
    std::string text;
    bool isRight;
    engine::Rect area;
    std::shared_ptr<engine::Quad> button;
  };

  void draw();
  double drawHeading();
  double drawQuestion(double y);
  void drawAnswer(Answer& answer, bool isOpen);

  const std::string type_;
  const double date_;
  const int quizIndex_;  ///< 0 or 1
  const QuizData quiz_;
  bool showsHeader_ = true;
  double height_ = 0;
  std::vector<Answer> answers_;
  const Answer* touched_ = nullptr;  ///< or none
  std::shared_ptr<engine::Sprite> drawing_;
};

/// The same in a popup, which asks what follows when it has closed.
class DailyQuizFeedItemViewForPopup : public DailyQuizFeedItemView {
 public:
  using DailyQuizFeedItemView::DailyQuizFeedItemView;

  double getWidth() const override { return 281; }

 protected:
  engine::HorizontalAlign headingAlign() const override { return engine::HorizontalAlign::Centre; }
  std::shared_ptr<engine::Image> createGround() const override;
  void addAnswerArea(const engine::Rect& area, bool isRight) override;
  void followAnswer(bool isRight) override;
};

}  // namespace tarso
