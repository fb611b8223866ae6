/*
 * Draws a pack as a card whose height follows from its texts. The background step does the layout
 * and sets stripY_ and height_, on which the ring, the veil and the level box of the later step
 * rely. The strip of pictures is loaded once and may arrive after any number of redraws; its
 * texture is kept for the next ones. An unlock can be presented by drawing the veil again for a
 * moment over a pack that is already open.
 */
#include "screens/mainmenu/packmenu/PackMenuItemPack_MQ.h"

#include <algorithm>

#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"
#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Quad.h"
#include "engine/motion/AnimationClock.h"
#include "engine/text/TextField.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "resources/Fonts.h"
#include "resources/ImageLoader.h"
#include "screens/dialogs/PackViewJustStrip.h"
#include "sound/Sounds.h"
#include "ui/PercentCompleteRing.h"
#include "ui/PriceBox.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double CARD_PAD = 10;
constexpr double STRIP_HEIGHT = 45;
constexpr double CAPTION_WIDTH = 200;
constexpr double LEAST_CAPTION_HEIGHT = 30;
constexpr double RING_FROM_RIGHT = 31;  // its middle, so that it ends with the strip
constexpr double VEIL_ALPHA = 0.75;
constexpr double VEIL_SECONDS = 1;
constexpr double SHADE = 2;
constexpr int GOLDEN_MODE = 0;

}  // namespace

PackMenuItemPack_MQ::~PackMenuItemPack_MQ() = default;

// A pack that is locked for another reason gets neither veil nor level box.
bool PackMenuItemPack_MQ::waitsForLevel() const {
  return isLocked() && PackIds::instance().isLevelLockedPrefix(PackIds::getPrefix(packData()->id));
}

void PackMenuItemPack_MQ::drawBackground() {
  const auto paper = drawing()->addChild(UIFactory::createCardPaper());
  // With names 14 and 20 high and a caption of 14, y goes 10, 26, 56 for the strip, 111 for the
  // caption, 141 after its least height of 30, and the card is 151 high.
  double y = CARD_PAD;
  y += addLine(packData()->getCategoryName(), Fonts::FONT_SIZE_SMALLER, y) + 2;
  y += addLine(packData()->getPackName(), Fonts::FONT_SIZE_MEDIUM_2, y) + CARD_PAD;
  stripY_ = y;
  drawStrip();
  y += STRIP_HEIGHT + CARD_PAD;
  const std::string caption = MainMenu::instance().getPackOrBundleCaption(packData()->id);
  y += std::max(LEAST_CAPTION_HEIGHT, addLine(caption, Fonts::FONT_SIZE_SMALLER, y));
  height_ = y + CARD_PAD;
  paper->setSize(getWidth(), height_);
  setSize(getWidth(), height_);  // by which the list places the rows below
}

double PackMenuItemPack_MQ::addLine(const std::string& text, double size, double y) {
  const engine::Colour colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  const auto line = drawing()->addChild(
      make<engine::TextField>(CAPTION_WIDTH, 1, text,
                              Fonts::getTextFormat(size, colour, engine::HorizontalAlign::Left,
                                                   engine::VerticalAlign::Top)));
  line->setSizing(engine::TextField::Sizing::Height);
  // Done before the height is read, because everything below is placed by it.
  line->balanceLines();
  line->setPosition(CARD_PAD, y);
  line->setTouchable(false);
  return line->height();
}

// The strip of pictures

void PackMenuItemPack_MQ::drawStrip() {
  // A redraw before the arrival passes null and leaves the band empty; the callback then fills
  // whichever drawing is current.
  if (loader_) return showStrip(strip_);
  loader_ = PackViewJustStrip::load(*packData(), {this, &PackMenuItemPack_MQ::showStrip});
}

/// Below the veil, which may be there already.
void PackMenuItemPack_MQ::showStrip(const std::shared_ptr<engine::Texture>& texture) {
  strip_ = texture;
  if (!texture) return;
  // Index 0 is the paper, so the strip lies right above it and under all the rest.
  const auto image = drawing()->addChildAt(make<engine::Image>(texture), 1);
  image->setTouchable(false);
  image->setPosition(CARD_PAD, stripY_);
  image->setScale((getWidth() - 2 * CARD_PAD) / image->width());
}

// How far the player is

double PackMenuItemPack_MQ::drawRightHandSide() {
  noteLocked();
  // Asked first, because the pack is open by now and would otherwise get its ring.
  if (isPresented_) {
    drawVeil();
  } else if (waitsForLevel()) {
    drawVeil();
    drawLevelBox();
  } else if (const auto known = progress(); known && !isLocked()) {
    const double share = known->getCompletness(packData()->isGolden() ? GOLDEN_MODE : -1);
    if (share > 0) drawRing(share);
  }
  // The texts are part of the background here, so nobody uses this room.
  return getWidth();
}

void PackMenuItemPack_MQ::drawRing(double share) {
  // A strip at 56 gives 36, which is what the two names and the gap between them take up.
  const auto ring = drawing()->addChild(make<PercentCompleteRing>(share, stripY_ - 2 * CARD_PAD));
  ring->setPosition(getWidth() - RING_FROM_RIGHT, CARD_PAD);
}

/// The pack's name can still be read.
void PackMenuItemPack_MQ::drawVeil() {
  const auto veil = drawing()->addChild(
      make<engine::Quad>(getWidth() - SHADE, height_ - SHADE - stripY_, Colours::ROW_PAPER));
  veil->setAlpha(VEIL_ALPHA);
  veil->setY(stripY_);
  veil->setTouchable(false);
}

void PackMenuItemPack_MQ::drawLevelBox() {
  const int level = LevelRequirements::instance().getRequiredLevelForPack(packData()->id);
  const auto box = drawing()->addChild(UIFactory::createLevelPriceBox(level, Atlases::mcCommon()));
  // On the level of the caption, whose least height keeps room for it, and added after the veil so
  // as to lie above it.
  box->setPosition(getWidth() - box->getWidth() - CARD_PAD, stripY_ + STRIP_HEIGHT + CARD_PAD);
}

bool PackMenuItemPack_MQ::shouldShowNewSpinny() const {
  return !isPresented_ && PackMenuItemPack::shouldShowNewSpinny();
}

void PackMenuItemPack_MQ::showDelayedUnlockPresentation() {
  // The pack must be unlocked before this call, or the redraw at the end would bring the veil back
  // with the level box.
  isPresented_ = true;
  draw();
  engine::delay(VEIL_SECONDS, this, [this] {
    isPresented_ = false;
    redrawAndShine();
    Sounds::playSound(Sounds::SUCCESS);
  });
}

void PackMenuItemPack_MQ::destroy() {
  // The loader holds a callback into this row, so it goes first.
  if (loader_) loader_->destroy();
  PackMenuItemPack::destroy();
}

}  // namespace tarso
