/*
 * Builds a tile from four sprites that lie in separate layers of a piece but share one position.
 * init() makes them and registers the view with its model, and addToParentLayers() then hands them
 * to a piece. updateBorders() records in surface_ which gaps to neighbours are closed, and the
 * white light reads that record to cover the same gaps. Hint squares lie in the content, below the
 * letter, and stay until removed; flashes lie in the gloss and fade by themselves.
 */
#include "game/views/TileView.h"

#include <array>
#include <numbers>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Random.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/GameTypes.h"
#include "game/views/TileGraphicsLayers.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

constexpr double LETTER_SCALE = 0.75;
constexpr double LOWER_EDGE = 1;
constexpr const char* WHITE_BOX = "TileBgHilight";

int tileViews = 0;

// An inset of 3 in a cell of 32 gives a square from 3 to 29, 26 wide.
engine::Rect squareInside(double inset) {
  return {inset, inset, CELL_SIDE - 2 * inset, CELL_SIDE - 2 * inset};
}

}  // namespace

TileView::TileView(std::shared_ptr<TileModel> tileModel, const TileLook& look)
    : tileModel_(std::move(tileModel)),
      look_(look),
      padFromGrid_(look.isEditMode ? PAD_FROM_GRID_EDITOR : PAD_FROM_GRID_NORMAL),
      tileId_("TileView_" + std::to_string(++tileViews)) {}

std::shared_ptr<TileView> TileView::of(const TileModel& tile) {
  // The cast is unchecked: a view that is set on a model must be a TileView.
  return std::static_pointer_cast<TileView>(tile.tileView());
}

void TileView::init() {
  Object::init();
  tileModel_->setTileView(engine::share(this));
  shadow_ = engine::make<TileShadow>(padFromGrid_);
  gloss_ = engine::make<engine::Sprite>();

  hitArea_ = engine::make<engine::Sprite>();
  hitArea_->setName(tileId_);
  touchArea_ = hitArea_->addChild(engine::make<TileTouchArea>());

  content_ = engine::make<engine::Sprite>();
  content_->setName(tileId_);
  if (tileModel_->type() != GameTypes::JIGSAW_TILE) {
    content_->addChild(TileImages::create("TileBg1", squareInside(padFromGrid_)));
  }
  // The order of adding is the order of drawing: paper, borders, hint, and last what drawContent()
  // adds. So a glow covers the paper but not the letter.
  borderHolder_ = content_->addChild(engine::make<engine::Sprite>());
  hintHolder_ = content_->addChild(engine::make<engine::Sprite>());
  drawContent();
}

void TileView::drawContent() {
  letter_ = content_->addChild(TileImages::createLetter(tileModel_->letter()));
  letter_->setScale(LETTER_SCALE);
  placeLetter();
  if (look_.isLetterTilted) ranomiseContentRotation();
  const double gap = 2 * padFromGrid_, side = CELL_SIDE - gap, end = CELL_SIDE - padFromGrid_;
  // The border pieces are only made here; updateBorders() puts them in when a gap closes. With a
  // pad of 1 in a cell of 32, `end` is 31 and this one covers 31 to 33.
  borderRightInner_ = TileImages::create("TileInnerBorder", {end, padFromGrid_, gap, side});
  // Papers have a lower edge, which must not be seen between joined tiles, nor its soft beginning.
  const double top = end - LOWER_EDGE, height = gap + LOWER_EDGE;
  borderBottomInner_ = engine::make<engine::Sprite>();
  // In the same example `top` is 30: the paper runs from 29 to 33, over the edges of both tiles,
  // and the border from 30.5 to 32.5 on it.
  borderBottomInner_->addChild(TileImages::createStrip(
      "TileBg1", {padFromGrid_, top - LOWER_EDGE, side, height + LOWER_EDGE}));
  borderBottomInner_->addChild(
      TileImages::createStrip("TileInnerBorder", {padFromGrid_, top + LOWER_EDGE / 2, side, gap}));
  borderBottomRightInner_ = TileImages::create("TileInnerBorder", {end, top, gap, height});
}

/// By its own middle in the middle of the cell, about which it also turns.
void TileView::placeLetter() {
  // Measured in the letter's own coordinates, as the pivot is, so the scale set before does not
  // matter.
  const engine::Rect area = letter_->bounds(letter_.get());
  letter_->setPivot(area.centre().x, area.centre().y);
  letter_->setPosition(CELL_SIDE / 2, CELL_SIDE / 2);
}

void TileView::ranomiseContentRotation() {
  static constexpr std::array DEGREES = {0, 45, 90, -90, 180, -45, 135, -135};
  // Relies on random() staying below 1: 0.99 gives 7, the last index.
  const auto index = static_cast<std::size_t>(engine::random() * DEGREES.size());
  if (letter_) letter_->setRotation(DEGREES[index] * std::numbers::pi / 180);
}

void TileView::straightenContentRotation() {
  if (letter_) letter_->setRotation(0);
}

std::array<engine::Sprite*, 4> TileView::parts() const {
  return {content_.get(), gloss_.get(), shadow_.get(), hitArea_.get()};
}

void TileView::moveTileView(double x, double y) {
  for (engine::Sprite* part : parts()) part->setPosition(x, y);
}

void TileView::addToParentLayers(const TileGraphicsLayers& destParentLayers) {
  const auto add = [](engine::Sprite* parent, const std::shared_ptr<engine::Sprite>& part) {
    // A part without a holder keeps the parent it had, so removeFromParentLayers() has to come
    // first if it must leave the old layers.
    if (parent) parent->addChild(part);
  };
  add(destParentLayers.holder(TileGraphicsLayers::CONTENT), content_);
  add(destParentLayers.holder(TileGraphicsLayers::GLOSS), gloss_);
  add(destParentLayers.holder(TileGraphicsLayers::SHADOW), shadow_);
  add(destParentLayers.hitArea(), hitArea_);
}

void TileView::removeFromParentLayers() {
  for (engine::Sprite* part : parts()) part->removeFromParent();
}

void TileView::updateBorders(bool considerPieces, bool removeBordersFirst) {
  if (removeBordersFirst) {
    // The border pieces are held by members too and can be added again, while the slivers are made
    // anew. surface_ has to be cleared along with them, or the tests below would skip the gaps.
    borderHolder_->removeChildren();
    shadow_->destroySlivers();
    surface_ = {};
  }
  const auto hasNeighbour = [&](const Coords& direction) {
    return tileModel_->hasNeighbourInDirection(direction, considerPieces);
  };
  const auto close = [&](bool& closed, const std::shared_ptr<engine::DisplayObject>& border) {
    // The flag is set even where there is no border piece. Jigsaw tiles have none, but their
    // picture is laid out by these flags.
    closed = true;
    if (border) borderHolder_->addChild(border);
  };
  const bool right = hasNeighbour(Coords::RIGHT), below = hasNeighbour(Coords::DOWN);
  if (right && !surface_.right) {
    close(surface_.right, borderRightInner_);
    shadow_->addSliverRight();
  }
  if (below && !surface_.below) {
    close(surface_.below, borderBottomInner_);
    shadow_->addSliverBottom();
  }
  // The corner needs the diagonal tile as well: three tiles in an L leave it open.
  if (right && below && !surface_.corner && hasNeighbour(Coords::DOWN_RIGHT)) {
    close(surface_.corner, borderBottomRightInner_);
    shadow_->addSliverBottomRight();
  }
  // Set on each call, so that a tile that is no longer stray gets its full strength back.
  content_->setAlpha(tileModel_->isStray() ? 0.5 : 1);
}

// Lights

void TileView::buildWhiteHilight() {
  whiteHilight_ = gloss_->addChild(engine::make<engine::Sprite>());
  const double gap = 2 * padFromGrid_, side = CELL_SIDE - gap, end = CELL_SIDE - padFromGrid_;
  const auto add = [&](const engine::Rect& area) {
    return whiteHilight_->addChild(TileImages::create(WHITE_BOX, area));
  };
  // The four areas meet without overlapping, since a half transparent light would be brighter
  // where two lie over each other.
  add(squareInside(padFromGrid_));
  whiteSliverRight_ = add({end, padFromGrid_, gap, side});
  whiteSliverBottom_ = add({padFromGrid_, end, side, gap});
  whiteCorner_ = add({end, end, gap, gap});
}

void TileView::showWhiteHilight(bool rightSliver, bool bottomSliver, double alpha, double seconds) {
  if (!whiteHilight_) buildWhiteHilight();
  // A sliver shows only if its gap is closed and the caller wants it, and the corner only if both
  // slivers are wanted. This is set anew for each flash because the borders may have changed since
  // the last.
  whiteSliverRight_->setVisible(surface_.right && rightSliver);
  whiteSliverBottom_->setVisible(surface_.below && bottomSliver);
  whiteCorner_->setVisible(surface_.corner && rightSliver && bottomSliver);
  fade(whiteHilight_, alpha, seconds);
}

void TileView::flashWhite(bool includeRightSliver, bool includeBottomSliver) {
  showWhiteHilight(includeRightSliver, includeBottomSliver, getFlashAlpha(), getFlashTime());
}

void TileView::halfHiLight() {
  const std::string& symbol = SkinTheme::instance().getString(ThemeKeys::HERRING_FLASH);
  // White light also covers the closed gaps; a box with another symbol lights the tile's own
  // square alone.
  if (symbol == WHITE_BOX) return showWhiteHilight(true, true, 0.4, 2);
  if (!herringBox_) {
    herringBox_ = gloss_->addChild(TileImages::create(symbol, squareInside(padFromGrid_)));
  }
  fade(herringBox_, SkinTheme::instance().getNumber(ThemeKeys::HERRING_FLASH_ALPHA), 4);
}

void TileView::fade(const std::shared_ptr<engine::DisplayObject>& light, double alpha,
                    double seconds) {
  // A light may be lit again while it still fades, and the old tween would then go on pulling at
  // its alpha.
  engine::stopTweens(light.get());
  light->setAlpha(alpha);
  engine::tween(light, seconds).to(engine::ALPHA, 0).ease(engine::ease::cubicOut);
}

void TileView::hiLightAsHint(bool soft, bool flash) {
  if (flash) flashWhite();
  // With a pad of 1 in a cell of 32 a soft hint is 26 wide, a full one 30.
  hilight(soft ? 3 * padFromGrid_ : padFromGrid_, soft ? 0.7 : 1);
}

void TileView::hiLightAsHerring(bool soft) { hilight(3 * padFromGrid_, soft ? 0.3 : 0.9); }

void TileView::hilight(double inset, double alpha) {
  // Leaves one glow at most. The call is virtual, so an override undoes its own changes here
  // before the new square appears.
  unHiLightAsHint();
  glowSquare_ = hintHolder_->addChild(TileImages::create("GlowSquare", squareInside(inset)));
  glowSquare_->setAlpha(alpha);
}

void TileView::unHiLightAsHint() {
  if (!glowSquare_) return;
  glowSquare_->destroy();
  glowSquare_.reset();
}

void TileView::setViewSelected(bool selected, bool individual, std::string_view selectionType) {
  // Has to be set before the call, as showSelected() reads the state from it.
  selected_ = selected;
  showSelected(individual, selectionType);
}

// Selection and hint share one glow here: selecting replaces a hint, and deselecting removes it.
void TileView::showSelected(bool, std::string_view) {
  if (selected_)
    hiLightAsHint();
  else
    unHiLightAsHint();
}

void TileView::destroy() {
  removeFromParentLayers();
  for (engine::Sprite* part : parts()) part->destroy();
  // The model ends together with its view.
  tileModel_->destroy();
  markDestroyed();
}

}  // namespace tarso
