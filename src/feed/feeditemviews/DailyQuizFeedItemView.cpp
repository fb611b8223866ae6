#include "feed/feeditemviews/DailyQuizFeedItemView.h"

#include <algorithm>

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Random.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "feed/quiz/QuizQuestions.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "notifications/LocalNotifications.h"
#include "persistance/store/StoreFeed.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double QUIZ_PAD = 10;
constexpr double QUIZ_TOP = 9;
constexpr double QUESTION_HEIGHT = 50;
constexpr double QUESTION_INSET = 40;
constexpr double ANSWER_HEIGHT = 30;

}  // namespace

void DailyQuizFeedItemView::init() {
  ScrollerButton::init();
  const std::vector<std::string> texts = QuizQuestions::getAnswers(quiz_);
  for (std::size_t i = 0; i < texts.size(); ++i) answers_.push_back({texts[i], i == 0, {}});
  if (engine::random() <= 0.5) std::rotate(answers_.begin(), answers_.begin() + 1, answers_.end());
  draw();
}

bool DailyQuizFeedItemView::isOpen() const {
  return StoreFeed::instance().getQuizResult(date_, quizIndex_) == StoreFeed::NOT_ANSWERED;
}

void DailyQuizFeedItemView::draw() {
  if (drawing_) drawing_->destroy();
  drawing_ = addChild(make<engine::Sprite>());
  const auto paper = drawing_->addChild(
      Atlases::mcMenu().createImage(SkinTheme::instance().getString(ThemeKeys::PACK_SELECT_BG)));
  paper->setNineSlice({1, 1, 303, 56});
  const auto heading = drawing_->addChild(
      UIFactory::createLine(Lang::t(quizIndex_ == 0 ? "FEED_DAILY_QUIZ" : "FEED_DAILY_QUIZ_2"),
                            Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, Colours::BLACK)));
  heading->setPosition(QUIZ_PAD, QUIZ_TOP);
  const double y = drawQuestion(QUIZ_TOP + heading->height() + 8);

  const double count = static_cast<double>(answers_.size());
  const double width = (getWidth() - 2 * QUIZ_PAD - QUIZ_PAD * (count - 1)) / count;
  double x = QUIZ_PAD;
  for (Answer& answer : answers_) {
    answer.area = {x, y, width, ANSWER_HEIGHT};
    drawAnswer(answer, isOpen());
    x += width + QUIZ_PAD;
  }
  height_ = y + ANSWER_HEIGHT + QUIZ_PAD + 2;
  paper->setSize(getWidth(), height_);
}

/// Answers where the next thing stands.
double DailyQuizFeedItemView::drawQuestion(double y) {
  const double width = getWidth() - 2 * QUIZ_PAD;
  drawing_->addChild(make<engine::Quad>(width, QUESTION_HEIGHT, QuizQuestions::getColour(quiz_)))
      ->setPosition(QUIZ_PAD, y);
  const auto text = drawing_->addChild(make<engine::TextField>(
      width - 2 * QUIZ_PAD, QUESTION_HEIGHT, QuizQuestions::getQuestion(quiz_),
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::WHITE)));
  if (text->layout().lines().size() > 1) text->setWidth(width - 2 * QUESTION_INSET);
  text->setPosition((getWidth() - text->width()) / 2, y);
  return y + QUESTION_HEIGHT + QUIZ_PAD;
}

void DailyQuizFeedItemView::drawAnswer(const Answer& answer, bool isOpen) {
  constexpr double TICK_SIZE = 10, TICK_GAP = 6;
  const engine::Rect& area = answer.area;
  drawing_
      ->addChild(make<engine::Quad>(area.width, area.height,
                                    isOpen ? Colours::YELLOW : Colours::LIGHT_GRAY))
      ->setPosition(area.x, area.y);
  const bool hasTick = answer.isRight && !isOpen;
  const double tickRoom = hasTick ? TICK_SIZE + TICK_GAP : 0;
  const auto text = drawing_->addChild(
      make<engine::TextField>(area.width - 2 * QUIZ_PAD - tickRoom, area.height, answer.text,
                              Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::BLACK)));
  text->setShrinking(true);
  text->setPosition(area.x + QUIZ_PAD, area.y);
  if (!hasTick) return;
  const auto tick = drawing_->addChild(Atlases::mcCommon().createImage("ProgressTicOn"));
  tick->setScale(TICK_SIZE / tick->width());
  tick->setPosition(text->x() + text->textBounds().right() + TICK_GAP,
                    area.y + (area.height - tick->height()) / 2);
}

void DailyQuizFeedItemView::answerAt(engine::Point point) {
  if (!isOpen()) return;
  for (const Answer& answer : answers_) {
    if (answer.area.contains(point)) return handleAnswerQuestion(answer.isRight);
  }
}

void DailyQuizFeedItemView::handleAnswerQuestion(bool isRight) {
  StoreFeed::instance().setQuizResult(date_, isRight ? StoreFeed::RIGHT : StoreFeed::WRONG,
                                      quizIndex_);
  if (!LocalNotifications::instance().shouldPrompt()) {
    LocalNotifications::instance().refreshLocalNotifications();
  }
  if (isRight) {
    constexpr double SPREAD = 20;
    Sounds::playSound(Sounds::SUCCESS);
    SoftCurrency::instance().earn(
        SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_POP_QUIZ),
        {.from = toGlobal({getWidth() / 2, QUIZ_PAD + QUESTION_HEIGHT / 2}),
         .startSpreadX = SPREAD,
         .startSpreadY = SPREAD});
  } else {
    Sounds::playSound(Sounds::REFUSAL, 2);
  }
  draw();
  onAnswered.dispatch(isRight);
}

}  // namespace tarso
