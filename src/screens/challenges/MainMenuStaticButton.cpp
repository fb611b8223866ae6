/*
 * Draws a menu button of fixed height, its label centred alone or beneath a smaller header, and
 * adds a level box at the right on request. Orientation is read once, at construction, and settles
 * width, padding and whether there is an icon. The spacing set in setupItemSpacing() is used again
 * by updateAlignment() and drawLevelRequirement().
 */
#include "screens/challenges/MainMenuStaticButton.h"

#include <cmath>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/PriceBox.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

namespace {

constexpr double STATIC_WIDTH = 260, STATIC_WIDTH_SHORT = 210;
constexpr double PADDING_PORTRAIT = 16, PADDING_LANDSCAPE = 12;
constexpr double STATIC_ICON_GAP = 40;

}  // namespace

// The base takes its width from Dimentions, not from isNarrow_, because members are initialised
// only after the base.
MainMenuStaticButton::MainMenuStaticButton(std::shared_ptr<ButtonData> buttonData)
    : UIButtonBase(std::move(buttonData),
                   Dimentions::IS_LANDSCAPE ? STATIC_WIDTH_SHORT : STATIC_WIDTH, ITEM_HEIGHT,
                   SkinTheme::instance().getColour(ThemeKeys::BUTTON_COLOUR)),
      isNarrow_(Dimentions::IS_LANDSCAPE) {}

void MainMenuStaticButton::setupItemSpacing() {
  sidePadding_ = iconX_ = isNarrow_ ? PADDING_LANDSCAPE : PADDING_PORTRAIT;
  iconLabelGap_ = STATIC_ICON_GAP;
}

const MyMovieCreator& MainMenuStaticButton::getIconAtlas() const { return Atlases::mcMenu(); }

void MainMenuStaticButton::drawLabels() {
  constexpr double LINE_GAP = 2;
  label_ =
      content()->addChild(UIFactory::createLine(engine::toUpper(data().label), getTextFormat()));
  // The height of the whole block: the label alone, or header, gap and label together.
  double height = label_->height();
  if (!data().header.empty()) {
    header_ = content()->addChild(
        UIFactory::createLine(engine::toUpper(data().header),
                              Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::BLACK)));
    height += header_->height() + LINE_GAP;
    header_->setY((ITEM_HEIGHT - height) / 2);
  }
  // The label ends where the block ends. With a label 20 high and a header of 12 the block is 34:
  // the header stands at 8, the label at 22. Without a header the label is simply centred.
  label_->setY((ITEM_HEIGHT + height) / 2 - label_->height());
}

void MainMenuStaticButton::updateAlignment() {
  UIButtonBase::updateAlignment();
  if (isNarrow_) label_->setX(sidePadding_);
  // Without an icon, as in landscape, the header starts at the padding, in line with the label.
  if (header_) header_->setX(icon_ ? icon_->x() + STATIC_ICON_GAP : sidePadding_);
}

void MainMenuStaticButton::drawLevelRequirement(int level) {
  requiredLevel = level;
  // A second call replaces the box instead of laying another over it.
  if (levelBox_) levelBox_->destroy();
  levelBox_ = addChild(UIFactory::createLevelPriceBox(level, Atlases::mcMenu()));
  levelBox_->setPosition(buttonWidth() - levelBox_->getWidth() - sidePadding_,
                         std::floor((ITEM_HEIGHT - PriceBox::getHeight()) / 2));
}

}  // namespace tarso
