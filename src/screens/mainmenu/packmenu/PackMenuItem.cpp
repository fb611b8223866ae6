/*
 * Builds a menu row from its content, and anew whenever draw() is called: paper, picture,
 * right-hand side, texts, the sign for new things, tag. Subclasses replace single steps and add to
 * the same drawing. The right-hand side answers where it begins and the texts get the room up to
 * there, so it has to come first. The content is constant, so a step that shows something
 * changeable must ask the stores for it each time.
 */
#include "screens/mainmenu/packmenu/PackMenuItem.h"

#include <algorithm>
#include <cmath>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/text/TextField.h"
#include "particles/NiceLayeredShine.h"
#include "resources/Fonts.h"
#include "ui/Spinny.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double TEXT_LEFT = 60;
constexpr double MAIN_LINE_WIDTH = 230;
constexpr double SMALL_LINE_WIDTH = 200;
constexpr double SMALL_LINE_TOP = 10;
constexpr double MAIN_LINE_TOP = 22;  // below a small one
constexpr double LINE_HEIGHT = 40;    // at most
constexpr double LOWER_BESIDE_PICTURE = 4;
constexpr double MARK_LEFT = 260;
constexpr double GAP_AT_RIGHT = 6;
constexpr engine::Point SPINNY_FROM_RIGHT = {10, 9};

}  // namespace

void PackMenuItem::init() {
  ScrollerButton::init();
  buttonId = content_.type;
  draw();
}

// The new drawing goes in at index 0, below whatever else the row holds. What the steps put into
// the old one goes with it, so a pointer to such a part must not be kept over a redraw.
void PackMenuItem::draw() {
  if (drawing_) drawing_->destroy();
  drawing_ = addChildAt(make<Sprite>(), 0);
  drawBackground();
  if (const auto icon = createIcon()) {
    drawing_->addChild(icon);
    placeIcon(*icon);
  }
  drawTexts(drawRightHandSide());
  if (shouldShowNewSpinny()) {
    drawing_->addChild(UIFactory::createNewSpinny(Atlases::mcMenu()))
        ->setPosition(getWidth() - SPINNY_FROM_RIGHT.x, SPINNY_FROM_RIGHT.y);
  }
  if (!content_.featureType.empty()) {
    drawing_->addChild(Atlases::mcMenu().createImage(content_.featureType));
  }
}

void PackMenuItem::drawBackground() {
  const auto paper = drawing_->addChild(
      Atlases::mcMenu().createImage(SkinTheme::instance().getString(ThemeKeys::PACK_SELECT_BG)));
  paper->setSize(getWidth(), getHeight());
}

// A null first texture counts as none, and the symbol is tried instead; with neither the row has
// no picture.
std::shared_ptr<engine::DisplayObject> PackMenuItem::createIcon() const {
  if (!content_.icons.empty() && content_.icons.front()) {
    return make<engine::Image>(content_.icons.front());
  }
  if (content_.icon.empty()) return nullptr;
  return Atlases::instance().getAtlas(content_.library)->createImage(content_.icon);
}

void PackMenuItem::placeIcon(engine::DisplayObject& icon) const {
  // The margin that centres the picture vertically serves at the left as well: a height of 45
  // gives 7.5, cut to 7 both ways.
  const double margin = std::trunc(centred(icon.height()));
  icon.setPosition(margin, margin);
}

double PackMenuItem::getMainTextSize() const { return Fonts::FONT_SIZE_MEDIUM_2; }

void PackMenuItem::drawLine(const std::string& text, double size, const engine::Rect& area,
                            engine::VerticalAlign align) {
  const engine::Colour colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  const auto line = drawing_->addChild(make<engine::TextField>(
      area.width, area.height, text,
      Fonts::getTextFormat(size, colour, engine::HorizontalAlign::Left, align)));
  line->setPosition(area.x, area.y);
  line->setTouchable(false);
  line->setWrapping(false);
  line->setShrinking(true);
}

void PackMenuItem::drawTexts(double roomEnd) {
  using engine::VerticalAlign;
  // Beside a mark at 260 the texts get 260 - 6 - 60 = 194; with more room they still stop at 230.
  const double room = std::min(roomEnd - GAP_AT_RIGHT - TEXT_LEFT, MAIN_LINE_WIDTH);
  if (content_.text1.empty()) {
    return drawLine(content_.text2, getMainTextSize(), {TEXT_LEFT, 0, room, getHeight()},
                    VerticalAlign::Centre);
  }
  // This asks the content and not createIcon(), so a picture that a subclass composes by itself
  // leaves the lines where they are.
  const bool hasPicture = !content_.icon.empty() || !content_.icons.empty();
  const double top = hasPicture ? LOWER_BESIDE_PICTURE : 0;
  drawLine(content_.text1, Fonts::FONT_SIZE_SMALLER,
           {TEXT_LEFT, SMALL_LINE_TOP + top, std::min(room, SMALL_LINE_WIDTH), LINE_HEIGHT},
           VerticalAlign::Top);
  drawLine(content_.text2, Fonts::FONT_SIZE_MEDIUM_2,
           {TEXT_LEFT, MAIN_LINE_TOP + top, room, LINE_HEIGHT}, VerticalAlign::Top);
}

double PackMenuItem::drawRightHandSide() {
  if (content_.completed) return drawMark("Tick");
  if (content_.inProgress) return drawMark("Elipsis");
  return getWidth();
}

double PackMenuItem::drawMark(const char* symbol) {
  const auto mark = drawing_->addChild(Atlases::mcMenu().createImage(symbol));
  mark->setPosition(MARK_LEFT, centred(mark->height()));
  return MARK_LEFT;
}

void PackMenuItem::over() { hilightWhenOver ? ScrollerButton::over() : setOver(true); }

void PackMenuItem::shine(double delay) {
  // Off the stage the call is put off and repeated with the full delay, which therefore starts
  // when the row appears.
  if (!stage()) return addedToStage.addOnce(this, [this, delay] { shine(delay); });
  shine_ = make<NiceLayeredShine>(engine::share(this), NiceLayeredShine::Options{.delay = delay});
}

void PackMenuItem::redrawAndShine(bool dispatchRedraw) {
  draw();
  if (hilightWhenOver) shine();
  // Sent last, so that listeners find the row already in its new state.
  if (dispatchRedraw) redrawSignal.dispatch();
}

}  // namespace tarso
