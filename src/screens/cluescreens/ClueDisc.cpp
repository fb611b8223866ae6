/*
 * Builds the parts of a clue disc around a common origin, so that a caller can stack them in one
 * holder without moving them. Sizes are given as a radius and doubled here. The text is laid out
 * for the large disc, whose radius depends on the orientation, while the number is laid out for
 * the small one.
 */
#include "screens/cluescreens/ClueDisc.h"

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Sprite.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/CircleMaskedImage.h"

namespace tarso {

using K = ThemeKeys;

namespace {

// Both the height of the label's field and the place where the clue below it starts.
constexpr double LABEL_HEIGHT = 30;

}  // namespace

double ClueDisc::largeRadius() { return Dimentions::IS_LANDSCAPE ? 97 : 100; }

engine::Point ClueDisc::centre() {
  return {Dimentions::GAME_WIDTH / 2,
          Dimentions::GAME_HEIGHT * (Dimentions::IS_LANDSCAPE ? 0.5 : 0.48)};
}

ClueDisc::Colours ClueDisc::colours(bool inverse) {
  const SkinTheme& theme = SkinTheme::instance();
  // The order is that of the struct: TEXT2 colours the label, TEXT1 the clue.
  return {
      theme.getColour(inverse ? K::CLUE_SCREEN_TEXT2_COLOUR_INVERSE : K::CLUE_SCREEN_TEXT2_COLOUR),
      theme.getColour(inverse ? K::CLUE_SCREEN_TEXT1_COLOUR_INVERSE : K::CLUE_SCREEN_TEXT1_COLOUR)};
}

std::shared_ptr<engine::Image> ClueDisc::create(double radius) {
  const auto disc = Atlases::mcGame().createImage("ClueBg");
  disc->setSize(2 * radius, 2 * radius);
  return disc;
}

std::shared_ptr<engine::Sprite> ClueDisc::createPicture(std::shared_ptr<engine::Texture> texture,
                                                        double radius) {
  const auto disc = engine::make<engine::Sprite>();
  // What is left to be seen of it is its shade.
  disc->addChild(create(radius));
  const auto image = engine::make<engine::Image>(std::move(texture));
  // Both sides are set, so a texture that is not square is stretched to one.
  image->setSize(2 * radius, 2 * radius);
  const auto picture = disc->addChild(engine::make<CircleMaskedImage>(image));
  // A little more than half the size: with a radius of 100 the picture starts at -101, not -100.
  picture->setPosition(-radius * 1.01, -radius * 1.01);
  return disc;
}

std::shared_ptr<engine::DisplayObject> ClueDisc::createNumber(int number, engine::Colour colour) {
  const auto text =
      engine::make<engine::TextField>(2 * SMALL_RADIUS, 2 * SMALL_RADIUS, std::to_string(number),
                                      Fonts::getTextFormat(Fonts::FONT_SIZE_LARGE, colour));
  text->setPosition(-SMALL_RADIUS, -SMALL_RADIUS);
  return text;
}

std::shared_ptr<engine::Sprite> ClueDisc::createText(const std::string& label,
                                                     const std::string& clue,
                                                     const Colours& colours) {
  const double diameter = 2 * largeRadius();
  // Room is kept at the sides: 160 of 200 are left in portrait, 164 of 194 in landscape.
  const double width = diameter - (Dimentions::IS_LANDSCAPE ? 30 : 40);
  const auto content = engine::make<engine::Sprite>();
  const auto labelText = content->addChild(engine::make<engine::TextField>(
      100, LABEL_HEIGHT, label, Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, colours.label)));
  labelText->setX(-50);
  const auto clueText = content->addChild(engine::make<engine::TextField>(
      width, 0.6 * diameter, engine::toUpper(clue),
      Fonts::getTextFormat(Fonts::FONT_SIZE_LARGE, colours.clue, engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Top)));
  clueText->setShrinking(true);
  clueText->balanceLines();
  // The width is read back from the field after balanceLines(), so the clue is centred by the
  // width it then has.
  clueText->setPosition(-clueText->width() / 2, LABEL_HEIGHT);
  // Centres label and clue by the height the letters take, not that of the field, and lifts them a
  // little. In portrait, with letters ending at 70, the block is 100 high and starts at -50 - 10 =
  // -60.
  content->setY(-(LABEL_HEIGHT + clueText->textBounds().bottom()) / 2 - 0.05 * diameter);
  return content;
}

}  // namespace tarso
