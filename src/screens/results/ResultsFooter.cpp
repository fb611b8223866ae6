/*
 * Draws a half-transparent band with centred lines of text along the screen's lower edge. The base
 * class owns band, texts and press, while a subclass writes the lines in drawText and answers the
 * height they need. layOut runs once in init and again whenever the screen changes.
 */
#include "screens/results/ResultsFooter.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"

namespace tarso {
namespace {

constexpr double BAND_HEIGHT = 43;
constexpr double BAND_ALPHA = 0.6;
constexpr double TEXT_HEIGHT = 20;
constexpr double TEXT_Y_BELOW_HEADER = 16;
constexpr double LINK_GAP = 3;
constexpr double SLIDE_SECONDS = 0.5;

}  // namespace

void ResultsFooter::init() {
  Sprite::init();
  content_ = addChild(engine::make<engine::Sprite>());
  bg_ = content_->addChild(Atlases::mcCommon().createImage("Box_0"));
  bg_->setAlpha(BAND_ALPHA);
  texts_ = content_->addChild(engine::make<engine::Sprite>());
  layOut();
  // Without a press the band lets touches through to whatever lies beneath it.
  if (!isPressable_) {
    setTouchable(false);
    return;
  }
  const auto button = engine::make<ButtonWrapper3>(content_, ButtonWrapper3::NONE);
  button->released.add(this, [this] { pressed.dispatch(); });
}

double ResultsFooter::bandHeight() const { return bg_->height(); }

void ResultsFooter::layOut() {
  // drawText only adds lines, so the old ones must go first or they would show twice.
  texts_->destroyChildren();
  const double homeBar = Dimentions::ALLOW_FOR_HOME_BAR ? Dimentions::HOME_BAR_HEIGHT : 0;
  bg_->setWidth(Dimentions::GAME_WIDTH);
  bg_->setHeight(drawText() + homeBar);
  // Comes last because bandHeight reads the height that was just set.
  setY(Dimentions::GAME_HEIGHT - bandHeight());
}

void ResultsFooter::slideIn(double delay) {
  // Moves the content and not the footer itself, whose y belongs to layOut; a new layout therefore
  // does not disturb the slide.
  content_->setY(bandHeight());
  engine::tween(content_, SLIDE_SECONDS).delay(delay).to(engine::Y, 0).ease(engine::ease::out);
}

double ResultsFooterWord::drawText() {
  constexpr double SIZE = Fonts::FONT_SIZE_SMALLER_LEGACY;
  // A header of spaces alone counts as none.
  const bool hasHeader = remark_.header.find_first_not_of(' ') != std::string::npos;
  if (hasHeader) addLine(remark_.header, SIZE, Colours::WHITE, 0, TEXT_HEIGHT);
  // A text alone stands in the middle of the band, at (43 - 20) / 2 = 11.5.
  const double y = hasHeader ? TEXT_Y_BELOW_HEADER : (BAND_HEIGHT - TEXT_HEIGHT) / 2;
  const auto text = addLine(remark_.text, SIZE, Colours::WHITE, y, TEXT_HEIGHT);
  if (!remark_.link.empty()) addLink(*text, remark_.link, SIZE);
  return BAND_HEIGHT;
}

std::shared_ptr<engine::TextField> ResultsFooter::addLine(const std::string& text, double size,
                                                          engine::Colour colour, double y,
                                                          double height) {
  const auto line = texts_->addChild(engine::make<engine::TextField>(
      Dimentions::GAME_WIDTH, height, text, Fonts::getTextFormat(size, colour)));
  if (height > 0)
    line->setShrinking(true);
  else
    line->setSizing(engine::TextField::Sizing::Height);
  line->setY(y);
  return line;
}

void ResultsFooter::addLink(engine::TextField& line, const std::string& linkText, double size) {
  const auto format = Fonts::getTextFormat(size, Colours::YELLOW, engine::HorizontalAlign::Left);
  const auto link =
      texts_->addChild(engine::make<engine::TextField>(1, line.height(), linkText, format));
  link->setSizing(engine::TextField::Sizing::Width);
  // On a screen 400 wide, a text of 100 stands at 150 to 250. A link of 97 moves the line by -50,
  // so the text ends at 200 and the link runs from 203 to 300: together they are centred on 200.
  line.setX(-(link->width() + LINK_GAP) / 2);
  const engine::Rect text = line.textBounds();
  link->setPosition(line.x() + text.right() + LINK_GAP, line.y());
}

}  // namespace tarso
