/*
 * Builds a screen's top bar: a background, a left button, a title of one or two texts with an
 * optional sign, and a currency view at the right. Changes to the content end in onResize(), which
 * places the two sides first and then fits the title between them. The title's parts live in
 * content_, so they fade together and apart from the rest. Headers on the stage stand in a shared
 * list whose last entry is the current one; leaving the stage destroys a header, so it can't be
 * taken off and shown again.
 */
#include "ui/header/HeaderView.h"

#include <cmath>
#include <utility>
#include <vector>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "models/economy/SoftCurrency.h"
#include "ports/AppMain.h"
#include "ports/Dialogs.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"
#include "ui/header/HeaderCurrencyViewCoinsAds.h"
#include "ui/header/HeaderCurrencyViewLevel.h"

namespace tarso {

using engine::make;
using D = Dimentions;

namespace {

constexpr double BG_OVERHANG = 10;
constexpr double TITLE_GAP = 6;
constexpr double BUTTON_AIR = 5;  // around the left button's drawing, for the thumb
constexpr double TINY_Y_OFFSET = 0.5;
constexpr double TITLE_AREA_LEFT = 60;
constexpr double TITLE_SIGN_GAP = 8;
constexpr double FONT_SIZE_STEP = 0.25;  // so that titles share their letters
constexpr double NOTCH_SIDE_GAP = 5;

/// Those on the stage, the newest last.
std::vector<HeaderView*>& shownHeaders() {
  static std::vector<HeaderView*> headers;
  return headers;
}

engine::TextFormat titleFormat(engine::Colour colour) {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, colour, engine::HorizontalAlign::Left);
}

}  // namespace

// Null while no header is on the stage.
HeaderView* HeaderView::currentHeader() {
  return shownHeaders().empty() ? nullptr : shownHeaders().back();
}

// Covers a header that is freed without destroy(); after a destroy() there is nothing left to
// remove.
HeaderView::~HeaderView() { std::erase(shownHeaders(), this); }

double HeaderView::topOffset() { return D::ALLOW_FOR_NOTCH ? D::NOTCH_HEIGHT : 0; }

void HeaderView::init() {
  Sprite::init();
  bg_ = addChild(UIFactory::createThemeImage(ThemeKeys::HEADER_BG));
  setBgAlpha(getBgAlpha());
  content_ = addChild(make<Sprite>());
  if (options_.includeCoinsCounter) initCurrencyView();
  initButtons();
  addedToStage.add(this, &HeaderView::onAddedToStage);
  removedFromStage.add(this, &HeaderView::destroy);
  drawInitialContent();
  onResize();
}

void HeaderView::initCurrencyView() {
  currencyView_ = addChild(createCurrencyView(options_.inverse));
  currencyView_->setVisible(showRHS_);
  currencyView_->onResizedSignal.add(this, &HeaderView::onResize);
  currencyView_->storeOpenedSignal.add(this, [this] { storeOpenedSignal.dispatch(); });
}

std::shared_ptr<HeaderCurrencyView> HeaderView::createCurrencyView(bool inverse) const {
  if (!SoftCurrency::instance().usesConsumableCurrency()) {
    return make<HeaderCurrencyViewLevel>(inverse);
  }
  // The options for adverts and store matter to the coins view only.
  return make<HeaderCurrencyViewCoinsAds>(inverse, options_.includeAdsCounter,
                                          options_.opensStoreView);
}

void HeaderView::initButtons() {
  addLeftButton("BackButton")->released.add(this, [this] { buttonPressed.dispatch(); });
}

std::shared_ptr<ButtonWrapper3> HeaderView::addLeftButton(const char* symbol) {
  leftButton_ = addChild(Atlases::mcCommon().createImage(symbol));
  return make<ButtonWrapper3>(leftButton_, ButtonWrapper3::NONE);
}

void HeaderView::setContent(const std::string& mainLine, const std::string& subLine) {
  mainLine_ = mainLine;
  subLine_ = subLine;
  // Empties the member before destroying the object, so that nothing called from destroy() finds
  // the old one through it.
  const auto drop = [](auto& old) {
    if (old) std::exchange(old, nullptr)->destroy();
  };
  drop(subText_);
  drop(mainText_);
  drop(titleArea_);
  if (!subLine.empty()) subText_ = addText(subLine, Colours::WHITE);
  mainText_ = addText(mainLine, Colours::YELLOW);
  // The texts take no touches, so this area gets those on the title.
  if (options_.textTouchable) addTitleArea();
  onResize();
}

std::shared_ptr<engine::TextField> HeaderView::addText(const std::string& text,
                                                       engine::Colour colour) {
  const auto field = content_->addChild(
      UIFactory::createLine(text, titleFormat(colour), D::HEADER_HEIGHT_INTERNAL));
  field->setTouchable(false);
  return field;
}

void HeaderView::addTitleArea() {
  const auto button = UIFactory::createInvisButton();
  button->pressed.add(this, [this] { titlePressed.dispatch(); });
  titleArea_ = content_->addChild(button->display());
  // Has no size until onResize() gives it one.
  titleArea_->setX(TITLE_AREA_LEFT);
}

void HeaderView::setTitleSign(const std::string& symbol) {
  if (titleSign_) std::exchange(titleSign_, nullptr)->destroy();
  if (!symbol.empty()) {
    titleSign_ = content_->addChild(Atlases::mcCommon().createImage(symbol));
    titleSign_->setTouchable(false);
  }
  onResize();
}

void HeaderView::changeTexts(const std::string& mainLine, const std::string& subLine) {
  // Changes only texts that setContent() has built; a missing second line is neither added nor
  // remembered.
  if (subText_) subText_->setText(subLine_ = subLine);
  if (mainText_) mainText_->setText(mainLine_ = mainLine);
  onResize();
}

void HeaderView::updateTextFormats() {
  // This brings back the medium size; onResize() shrinks the letters again where needed.
  if (subText_) subText_->setFormat(titleFormat(Colours::WHITE));
  if (mainText_) mainText_->setFormat(titleFormat(Colours::YELLOW));
  if (currencyView_) currencyView_->updateTextFormat();
  onResize();
}

void HeaderView::onResize() {
  bg_->setSize(D::GAME_WIDTH + BG_OVERHANG, D::HEADER_HEIGHT);
  // Both sides go before the title, since titleRoom() reads their places.
  if (currencyView_) onResizeCurrencyView();
  if (leftButton_) onResizeBackButton();
  if (titleArea_) {
    titleArea_->setSize(D::GAME_WIDTH - TITLE_AREA_LEFT, D::HEADER_HEIGHT);
  }
  if (mainText_) placeTitle();
}

HeaderView::TitleRoom HeaderView::titleRoom() const {
  // A hidden button keeps its room, so the title stays put when it comes back. A button at 4 that
  // is 44 wide lets the title begin at 4 + 44 - 5 + 6 = 49.
  const double left = leftButton_ ? leftButton_->x() + leftButton_->width() - BUTTON_AIR : 0;
  // Asks showRHS_ and not visible(), so a popup that hides the view for a while doesn't move the
  // title.
  const double right =
      currencyView_ && showRHS_ ? currencyView_->x() - currencyView_->getOverhang() : D::GAME_WIDTH;
  return {left + TITLE_GAP, right - TITLE_GAP};
}

void HeaderView::setTitleSize(double fontSize) {
  for (const auto& text : {subText_, mainText_}) {
    if (!text || text->format().size == fontSize) continue;
    // Works on a copy of the text's own format, so that each text keeps its colour.
    engine::TextFormat format = text->format();
    format.size = fontSize;
    text->setFormat(format);
  }
}

/// Letters get smaller where the whole title would not fit.
void HeaderView::placeTitle() {
  // Measured at full size each time; otherwise a title once shrunk would not grow again when it
  // gets more room.
  setTitleSize(Fonts::FONT_SIZE_MEDIUM);
  const auto [left, right] = titleRoom();
  const double behind = titleSign_ ? TITLE_SIGN_GAP + titleSign_->width() : 0;
  const double gap = behind + (subText_ ? TITLE_GAP : 0);
  const double letters = (subText_ ? subText_->width() : 0) + mainText_->width();
  if (letters > right - left - gap) {
    // Only the letters shrink; the gaps and the sign keep their width. With size 20, letters 200
    // wide and room for 151 this gives 15.1, rounded down to 15 so that the title still fits.
    const double fitting = Fonts::FONT_SIZE_MEDIUM * (right - left - gap) / letters;
    setTitleSize(std::floor(fitting / FONT_SIZE_STEP) * FONT_SIZE_STEP);
  }
  // The width is read again here, since the letters may have shrunk.
  mainText_->setX(positionHeaderText1(mainText_->width() + behind));
  for (const auto& text : {subText_, mainText_}) {
    if (!text) continue;
    text->setHeight(D::HEADER_HEIGHT_INTERNAL);
    text->setY(topOffset() + TINY_Y_OFFSET);
  }
  if (titleSign_) {
    titleSign_->setPosition(mainText_->x() + mainText_->width() + TITLE_SIGN_GAP,
                            topOffset() + (D::HEADER_HEIGHT_INTERNAL - titleSign_->height()) / 2);
  }
}

// Places the second text, if there is one, in front and returns the x for the main one. The width
// passed in is that of the main text with its sign.
double HeaderView::positionHeaderText1(double contentWidth) {
  const double before = subText_ ? subText_->width() + TITLE_GAP : 0;
  const double width = before + contentWidth;
  const auto [left, right] = titleRoom();
  double start = (D::GAME_WIDTH - width) / 2;
  // Centred on the screen while that keeps clear of both sides, else in the room between them. A
  // title 100 wide on a screen of 320 would run from 110 to 210; with room from 50 to 200 it
  // starts at 75 instead.
  if (start < left || start + width > right) start = (left + right - width) / 2;
  if (subText_) subText_->setX(start);
  return start + before;
}

void HeaderView::onResizeCurrencyView() {
  currencyView_->setHeight(D::HEADER_HEIGHT_INTERNAL);
  currencyView_->setPosition(
      D::GAME_WIDTH - currencyView_->getWidth() - (D::NOTCH_ON_RIGHT ? D::NOTCH_HEIGHT : 0),
      topOffset());
}

void HeaderView::onResizeBackButton() {
  // One gap serves for the left and the top, in whole units: a button 33 high in a bar of 44 gets
  // 11 halved, which is 5.
  const int gap = static_cast<int>(D::HEADER_HEIGHT_INTERNAL - leftButton_->height()) >> 1;
  double notchGap = 0;
  // The button is at the left, so it moves by the whole notch only when the notch is on that side.
  if (D::ALLOW_FOR_NOTCH_LANDSCAPE) notchGap = D::NOTCH_ON_RIGHT ? NOTCH_SIDE_GAP : D::NOTCH_HEIGHT;
  leftButton_->setPosition(gap + notchGap, gap + topOffset());
}

void HeaderView::onAddedToStage() {
  shownHeaders().push_back(this);
  AppMain::instance().resizeSignal.add(this, &HeaderView::onResize);
  // The screen may have changed since init(), when the header did not yet listen. Coming before
  // the signal, this also lets listeners find the header current and laid out.
  onResize();
  headerAddedSignal.dispatch();
}

void HeaderView::refreshCurrency() {
  if (currencyView_) currencyView_->refreshViewFromData();
}

void HeaderView::enterCurrencyView() {
  showRHS_ = true;
  // Follows the flag, so that the title has made room before the view fades in.
  onResize();
  if (!currencyView_) return;
  currencyView_->setVisible(true);
  engine::tween(currencyView_, 1).to(engine::ALPHA, 1).delay(0.3);
}

void HeaderView::exitCurrencyView() {
  showRHS_ = false;
  if (currencyView_) currencyView_->setVisible(false);
  onResize();
}

void HeaderView::alphaOutContent() { content_->setAlpha(0); }

void HeaderView::fadeOutContent() {
  // An opposite fade still running would go on changing the alpha.
  engine::stopTweens(content_.get());
  content_->setAlpha(1);
  engine::tween(content_, 0.1).to(engine::ALPHA, 0).ease(engine::ease::cubicOut);
}

void HeaderView::fadeInContent() {
  engine::stopTweens(content_.get());
  content_->setAlpha(0);
  // Waits as long as fadeOutContent() takes, so the title is fully there after 0.3 seconds.
  engine::tween(content_, 0.2).to(engine::ALPHA, 1).ease(engine::ease::cubicOut).delay(0.1);
}

void HeaderView::hideBackButton() {
  if (leftButton_) leftButton_->setVisible(false);
}

void HeaderView::showBackButton() {
  if (leftButton_) leftButton_->setVisible(true);
}

void HeaderView::setBgAlpha(double alpha) {
  bg_->setAlpha(alpha);
  // A bar that isn't fully opaque takes no touches itself.
  bg_->setTouchable(alpha == 1);
}

void HeaderView::hideWhenShowingPopups() {
  Dialogs::instance().onShowPopup.add(this, &HeaderView::onShowPopup);
  Dialogs::instance().onHidePopup.add(this, &HeaderView::unhideAfterPopup);
}

void HeaderView::onShowPopup(bool withHeader) {
  withHeader ? hideForPopupWithHeader() : handlePopupWithoutHeader();
}

void HeaderView::hideForPopupWithHeader() {
  // The title and the left button are left as they are.
  bg_->setVisible(keepsBgUnderPopup());
  if (currencyView_) currencyView_->setVisible(false);
}

void HeaderView::unhideAfterPopup() {
  bg_->setVisible(true);
  // A view that exitCurrencyView() has hidden stays hidden.
  if (currencyView_ && showRHS_) currencyView_->setVisible(true);
  // Done for both kinds of popup, without asking which one has closed.
  setVisible(true);
}

std::shared_ptr<HeaderView> HeaderView::cloneForPopop() const {
  // Carries over only `inverse`; the other options take their defaults and the title is not
  // copied. The back button is hidden, not removed, so it still takes its room.
  const auto copy = make<HeaderView>(Options{.inverse = options_.inverse});
  copy->hideBackButton();
  return copy;
}

void HeaderView::destroy() {
  // Leaves the list first, so that currentHeader() no longer returns this header while it is torn
  // down.
  std::erase(shownHeaders(), this);
  Sprite::destroy();
}

}  // namespace tarso
