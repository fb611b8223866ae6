/*
 * Runs a clue card from its number to its clue and out again. init() builds the parts for the
 * initial state, and animateIn() starts the change, at whose end the state becomes Clue and taps
 * begin to count. A tap sends completeSignal1 at once and completeSignal2 when the disc has faded.
 * A resize rebuilds all that the holder contains, so the state, not the objects, tells how far the
 * card has come. Kinds of cards override the virtual steps, and those that replace
 * tweenMainContent() must see to it that Clue is entered.
 */
#include "screens/cluescreens/ClueScreen.h"

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

constexpr double SHOW_CLUE_DELAY = 0.7;
constexpr double SHOW_CLUE_SECONDS = 0.1;
constexpr double LINE_HEIGHT = 30;

}  // namespace

// The virtual methods are first asked in init(), because overrides of a derived class do not run
// during this constructor.
ClueScreen::ClueScreen(ClueData clueData, bool useInverseColour)
    : clueData_(std::move(clueData)), useInverseColour_(useInverseColour) {}

void ClueScreen::init() {
  Sprite::init();
  touchArea_ = addChild(engine::make<engine::Quad>(1, 1));
  touchArea_->setAlpha(0);
  touchArea_->touched.add(this, &ClueScreen::onTouch);
  circleHolder_ = addChild(engine::make<engine::Sprite>());
  // Touches on the disc go through to the touch area behind it.
  circleHolder_->setTouchable(false);
  // The state comes before the lines and layOut(), which read it.
  enterState(initialState());
  tapLine_ = addLine(tapText());
  tapLine_->setAlpha(0);
  lineAbove_ = addLine(textAboveCircle());
  lineAbove_->setAlpha(state_ == State::Clue ? 1 : 0);
  AppMain::instance().resizeSignal.add(this, &ClueScreen::onResize);
  layOut();
}

std::shared_ptr<engine::TextField> ClueScreen::addLine(const std::string& text) {
  const auto colour =
      SkinTheme::instance().getColour(useInverseColour_ ? ThemeKeys::TAP_TO_CONTINUE_COLOUR_INVERSE
                                                        : ThemeKeys::TAP_TO_CONTINUE_COLOUR);
  // The width is a placeholder until layOut() sets that of the screen.
  const auto line = addChild(engine::make<engine::TextField>(
      1, LINE_HEIGHT, text, Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, colour)));
  line->setTouchable(false);
  return line;
}

void ClueScreen::destroy() {
  completeSignal1.removeAll();
  completeSignal2.removeAll();
  Sprite::destroy();
}

ClueScreen::State ClueScreen::initialState() const {
  // Without a number to show, the card starts with its clue open and can be dismissed at once.
  return clueData_.puzzleNumber > 0 ? State::Number : State::Clue;
}

void ClueScreen::enterState(State state) {
  state_ = state;
  // Taps count only in Clue, and each change of state overwrites what disable() has set.
  enabled_ = state == State::Clue;
}

std::string ClueScreen::clueLabel() const { return Lang::t("CLUE_LABEL_REGULAR"); }

std::string ClueScreen::tapText() const { return Lang::t("CLUE_TAP_TO_CONTINUE"); }

// Layout

void ClueScreen::onResize() {
  // The new parts are back at their starting size and alpha, so a card still showing its number
  // begins its change again, delay included.
  layOut();
  // What moved was replaced.
  if (hasAnimatedIn_ && state_ == State::Number) tweenMainContent();
}

void ClueScreen::layOut() {
  // The area starts below the header, so touches on the header are not taken for a dismissal.
  touchArea_->setY(Dimentions::HEADER_HEIGHT);
  touchArea_->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  buildCircleHolder();
  circleHolder_->setPosition(holderCentre());
  const double circleTop = holderCentre().y - largeRadius();
  const double circleBottom = holderCentre().y + largeRadius();
  for (const auto& line : {tapLine_, lineAbove_}) line->setWidth(Dimentions::GAME_WIDTH);
  // Centres the line between disc and lower edge. In portrait, at a height of 800, the disc ends
  // at 484 and the line starts at 627, with 143 free on either side.
  tapLine_->setY((circleBottom + Dimentions::GAME_HEIGHT - LINE_HEIGHT) / 2);
  lineAbove_->setY((Dimentions::HEADER_HEIGHT + circleTop - LINE_HEIGHT) / 2);
}

void ClueScreen::buildCircleHolder() {
  circleHolder_->destroyChildren();
  const bool showsNumber = state_ == State::Number;
  circle_ = createCircle(showsNumber ? ClueDisc::SMALL_RADIUS : largeRadius());
  // A kind of card may have no disc or no number, and later steps test for null as well.
  if (circle_) circleHolder_->addChild(circle_);
  number_ = showsNumber ? createNumber() : nullptr;
  if (number_) circleHolder_->addChild(number_);
  // The content is built in each state and only hidden at first. It is used untested, so
  // createClueContent() must return an object: an empty Sprite where there is nothing to show.
  clueContent_ = circleHolder_->addChild(createClueContent());
  clueContent_->setAlpha(state_ == State::Clue ? 1 : 0);
}

std::shared_ptr<engine::DisplayObject> ClueScreen::createCircle(double radius) {
  return ClueDisc::create(radius);
}

std::shared_ptr<engine::DisplayObject> ClueScreen::createNumber() const {
  return ClueDisc::createNumber(clueData_.puzzleNumber, clueColours().clue);
}

std::shared_ptr<engine::DisplayObject> ClueScreen::createClueContent() const {
  return ClueDisc::createText(clueLabel(), clueData_.clueString, clueColours());
}

// Motion

void ClueScreen::animateIn() {
  // From now on onResize() may restart the change; before this it only lays out.
  hasAnimatedIn_ = true;
  if (state_ != State::Shuffling) fadeInTapLine(tapDelay());
  tweenMainContent();
}

void ClueScreen::fadeInTapLine(double delay) {
  engine::tween(tapLine_, 1).to(engine::ALPHA, 1).delay(delay).ease(engine::ease::out);
}

void ClueScreen::tweenMainContent() {
  // A card that starts with its clue has nothing to change.
  if (state_ != State::Number) return;
  if (circle_) growCircle(2 * largeRadius());
  if (number_) change(number_).to(engine::ALPHA, 0);
  change(lineAbove_).to(engine::ALPHA, 1);
  // The end of this tween opens the card to taps, 0.8 seconds after the start.
  change(clueContent_).to(engine::ALPHA, 1).onEnd(this, &ClueScreen::enterState, State::Clue);
}

engine::Tween& ClueScreen::growCircle(double diameter) {
  // Takes the diameter, not the radius, and returns the tween so that an override can add to it.
  return change(circle_).to(engine::WIDTH, diameter).to(engine::HEIGHT, diameter);
}

engine::Tween& ClueScreen::change(const std::shared_ptr<engine::DisplayObject>& object) {
  // One delay and one duration for all parts keep them in step.
  return engine::tween(object, SHOW_CLUE_SECONDS).delay(SHOW_CLUE_DELAY).ease(engine::ease::out);
}

void ClueScreen::onTouch(engine::TouchEvent& event) {
  if (enabled_ && event.touch(*touchArea_, engine::TouchPhase::Ended)) onBackgroundPress();
}

void ClueScreen::onBackgroundPress() {
  // Closed first, so that a second tap cannot dismiss the card again.
  enabled_ = false;
  engine::tween(circleHolder_, 0.1).to(engine::SCALE, 0.95).ease(engine::ease::out);
  // Waits for the shrinking to end, then swells and fades, so onLeft() comes about 0.2 seconds
  // after the tap.
  engine::tween(circleHolder_, 0.1)
      .delay(0.1)
      .to(engine::SCALE, 1.09)
      .to(engine::ALPHA, 0)
      .ease(engine::ease::in)
      .onEnd(this, &ClueScreen::onLeft);
  for (const auto& line : {tapLine_, lineAbove_}) {
    // The tap line may still be fading in: it takes from 0.5 to 1.5 seconds, while taps count from
    // 0.8. Two tweens would then pull at one alpha.
    engine::stopTweens(line.get());
    engine::tween(line, 0.1).to(engine::ALPHA, 0).ease(engine::ease::out);
  }
  completeSignal1.dispatch();
}

void ClueScreen::onLeft() { completeSignal2.dispatch(); }

}  // namespace tarso
