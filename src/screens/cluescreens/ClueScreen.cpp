#include "screens/cluescreens/ClueScreen.h"

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/motion/Tween.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

constexpr double SMALL_RADIUS = 40;
constexpr double SHOW_CLUE_DELAY = 0.7;
constexpr double LABEL_HEIGHT = 30;

/// Lines of about the same length suit a disc best.
void balanceLines(engine::TextField& text) {
  constexpr double STEP = 4;
  const std::size_t lines = text.layout().lines().size();
  const double size = text.layout().size();
  while (text.width() > 2 * STEP) {
    text.setWidth(text.width() - STEP);
    if (text.layout().lines().size() == lines && text.layout().size() == size) continue;
    text.setWidth(text.width() + STEP);
    return;
  }
}

engine::Colour themeColour(std::string_view key) {
  return static_cast<engine::Colour>(SkinTheme::instance().getNumber(key));
}

}  // namespace

ClueScreen::ClueScreen(ClueData clueData, bool useInverseColour)
    : clueData_(std::move(clueData)), useInverseColour_(useInverseColour) {}

void ClueScreen::init() {
  Sprite::init();
  touchArea_ = addChild(engine::make<engine::Quad>(1, 1));
  touchArea_->setAlpha(0);
  touchArea_->touched.add(this, &ClueScreen::onTouch);
  circleHolder_ = addChild(engine::make<engine::Sprite>());
  circleHolder_->setTouchable(false);
  enterState(initialState());
  const auto colour = themeColour(useInverseColour_ ? ThemeKeys::TAP_TO_CONTINUE_COLOUR_INVERSE
                                                    : ThemeKeys::TAP_TO_CONTINUE_COLOUR);
  tapLine_ = addChild(engine::make<engine::TextField>(
      1, 30, tapText(), Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, colour)));
  tapLine_->setTouchable(false);
  tapLine_->setAlpha(0);
  AppMain::instance().resizeSignal.add(this, &ClueScreen::onResize);
  layOut();
}

void ClueScreen::destroy() {
  completeSignal1.removeAll();
  completeSignal2.removeAll();
  Sprite::destroy();
}

ClueScreen::State ClueScreen::initialState() const {
  return clueData_.puzzleNumber > 0 ? State::Number : State::Clue;
}

void ClueScreen::enterState(State state) {
  state_ = state;
  enabled_ = state == State::Clue;
}

std::string ClueScreen::clueLabel() const { return Lang::t("CLUE_LABEL_REGULAR"); }

std::string ClueScreen::tapText() const { return Lang::t("CLUE_TAP_TO_CONTINUE"); }

double ClueScreen::largeRadius() const { return Dimentions::IS_LANDSCAPE ? 97 : 100; }

engine::Point ClueScreen::holderCentre() const {
  return {Dimentions::GAME_WIDTH / 2,
          Dimentions::GAME_HEIGHT * (Dimentions::IS_LANDSCAPE ? 0.5 : 0.48)};
}

engine::Colour ClueScreen::clueColour() const {
  return themeColour(useInverseColour_ ? ThemeKeys::CLUE_SCREEN_TEXT1_COLOUR_INVERSE
                                       : ThemeKeys::CLUE_SCREEN_TEXT1_COLOUR);
}

engine::Colour ClueScreen::labelColour() const {
  return themeColour(useInverseColour_ ? ThemeKeys::CLUE_SCREEN_TEXT2_COLOUR_INVERSE
                                       : ThemeKeys::CLUE_SCREEN_TEXT2_COLOUR);
}

// Layout

void ClueScreen::onResize() {
  layOut();
  // What moved was replaced.
  if (hasAnimatedIn_ && state_ == State::Number) tweenMainContent();
}

void ClueScreen::layOut() {
  touchArea_->setY(Dimentions::HEADER_HEIGHT);
  touchArea_->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  buildCircleHolder();
  circleHolder_->setPosition(holderCentre());
  const double circleBottom = holderCentre().y + largeRadius();
  tapLine_->setWidth(Dimentions::GAME_WIDTH);
  tapLine_->setY((circleBottom + Dimentions::GAME_HEIGHT - tapLine_->height()) / 2);
}

void ClueScreen::buildCircleHolder() {
  while (!circleHolder_->children().empty()) circleHolder_->children().back()->destroy();
  const bool showsNumber = state_ == State::Number;
  circle_ = createCircle();
  if (circle_) {
    circleHolder_->addChild(circle_);
    const double diameter = 2 * (showsNumber ? SMALL_RADIUS : largeRadius());
    circle_->setSize(diameter, diameter);
  }
  numberText_.reset();
  if (showsNumber) {
    numberText_ = circleHolder_->addChild(engine::make<engine::TextField>(
        2 * SMALL_RADIUS, 2 * SMALL_RADIUS, std::to_string(clueData_.puzzleNumber),
        Fonts::getTextFormat(Fonts::FONT_SIZE_LARGE, clueColour())));
    numberText_->setPosition(-SMALL_RADIUS, -SMALL_RADIUS);
  }
  clueContent_ = circleHolder_->addChild(createClueContent());
  clueContent_->setAlpha(state_ == State::Clue ? 1 : 0);
}

std::shared_ptr<engine::DisplayObject> ClueScreen::createCircle() const {
  return Atlases::mcGame().createImage("ClueBg");
}

std::shared_ptr<engine::DisplayObject> ClueScreen::createClueContent() const {
  const double diameter = 2 * largeRadius();
  const double width = diameter - (Dimentions::IS_LANDSCAPE ? 30 : 40);
  const auto content = engine::make<engine::Sprite>();
  const auto label = content->addChild(engine::make<engine::TextField>(
      100, LABEL_HEIGHT, clueLabel(), Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, labelColour())));
  label->setX(-50);
  const auto clue = content->addChild(engine::make<engine::TextField>(
      width, 0.6 * diameter, engine::toUpper(clueData_.clueString),
      Fonts::getTextFormat(Fonts::FONT_SIZE_LARGE, clueColour(), engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Top)));
  clue->setShrinking(true);
  balanceLines(*clue);
  clue->setPosition(-clue->width() / 2, LABEL_HEIGHT);
  content->setY(-(LABEL_HEIGHT + clue->textBounds().bottom()) / 2 - 0.05 * diameter);
  return content;
}

// Motion

void ClueScreen::animateIn() {
  hasAnimatedIn_ = true;
  engine::tween(tapLine_, 1).to(engine::ALPHA, 1).delay(tapDelay()).ease(engine::ease::out);
  tweenMainContent();
}

void ClueScreen::tweenMainContent() {
  const auto move = [](const std::shared_ptr<engine::DisplayObject>& object) -> engine::Tween& {
    return engine::tween(object, 0.1).delay(SHOW_CLUE_DELAY).ease(engine::ease::out);
  };
  if (circle_) {
    const double diameter = 2 * largeRadius();
    move(circle_).to(engine::WIDTH, diameter).to(engine::HEIGHT, diameter);
  }
  if (numberText_) move(numberText_).to(engine::ALPHA, 0);
  move(clueContent_).to(engine::ALPHA, 1).onEnd(this, &ClueScreen::enterState, State::Clue);
}

void ClueScreen::onTouch(engine::TouchEvent& event) {
  if (enabled_ && event.touch(*touchArea_, engine::TouchPhase::Ended)) onBackgroundPress();
}

void ClueScreen::onBackgroundPress() {
  enabled_ = false;
  engine::tween(circleHolder_, 0.1).to(engine::SCALE, 0.95).ease(engine::ease::out);
  engine::tween(circleHolder_, 0.1)
      .delay(0.1)
      .to(engine::SCALE, 1.09)
      .to(engine::ALPHA, 0)
      .ease(engine::ease::in)
      .onEnd(this, [this] { completeSignal2.dispatch(); });
  engine::stopTweens(tapLine_.get());
  engine::tween(tapLine_, 0.1).to(engine::ALPHA, 0).ease(engine::ease::out);
  completeSignal1.dispatch();
}

}  // namespace tarso
