#include "screens/share/ShareScreenBase.h"

#include <cmath>

#include "appconfig/URLs.h"
#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/device/ShareSheet.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/Stage.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/HardwareBackHandler.h"
#include "ui/MenuGround.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"
#include "ui/header/HeaderView.h"
#include "utils/StringUtils.h"

namespace tarso {

using D = Dimentions;
using engine::make;
using engine::Sprite;

namespace {

constexpr double IMAGE_SIZE = 800;  // the square into which the owner has fitted the board
constexpr double IMAGE_HEADER_HEIGHT = 20;
constexpr double BAR_ALPHA = 0.6;
constexpr double LINE_MARGIN = 6;
constexpr double BUTTON_SPACING = 10;
constexpr double BUTTON_WIDTH_PORTRAIT = 260;
constexpr double BUTTON_WIDTH_LANDSCAPE = 200;

double shareButtonWidth() {
  return D::IS_LANDSCAPE ? BUTTON_WIDTH_LANDSCAPE : BUTTON_WIDTH_PORTRAIT;
}

/// Between two pixels the picture would blur.
double onPixel(double points) {
  return std::round(points * D::ACTUAL_RESOLUTION) / D::ACTUAL_RESOLUTION;
}

}  // namespace

ShareScreenBase::ShareScreenBase(BoardSource source, std::string clue, bool isMysteryClue)
    : source_(std::move(source)), clue_(std::move(clue)), isMysteryClue_(isMysteryClue) {}

ShareScreenBase::~ShareScreenBase() = default;

void ShareScreenBase::init() {
  Sprite::init();
  addedToStage.addOnce(this, &ShareScreenBase::draw);
}

void ShareScreenBase::draw() {
  addChild(make<MenuGround>())->setTouchable(true);  // the board below is still in play
  content_ = addChild(make<Sprite>());
  drawHeader();
  drawPreview();
  buttons_ = content_->addChild(make<Sprite>());
  AppMain::instance().resizeSignal.add(this, &ShareScreenBase::onResize);
  onResize();
}

void ShareScreenBase::drawHeader() {
  const auto header = addChild(make<HeaderView>(HeaderView::Options{.text = getHeaderText()}));
  header->setBgAlpha(1);
  if (!backEnabled()) return header->hideBackButton();
  header->buttonPressed.add(this, &ShareScreenBase::goBack);
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &ShareScreenBase::goBack));
}

std::string ShareScreenBase::getHeaderText() const { return Lang::t("MENU_SHARE_PUZZLE"); }

// The picture

void ShareScreenBase::drawPreview() {
  // As many pixels as it has on the screen: with more, the letters would lose some when it shrinks.
  engine::RenderTexture board(IMAGE_SIZE, IMAGE_SIZE,
                              IMAGE_DISPLAY_SIZE * D::ACTUAL_RESOLUTION / IMAGE_SIZE);
  board.draw(*source_.board, source_.transform);
  content_->addChild(UIFactory::createShade(IMAGE_DISPLAY_SIZE, IMAGE_DISPLAY_SIZE));
  preview_ = content_->addChild(make<Sprite>());
  preview_->addChild(make<engine::Image>(board.texture()->part({0, 0, IMAGE_SIZE, IMAGE_SIZE})))
      ->setSize(IMAGE_DISPLAY_SIZE, IMAGE_DISPLAY_SIZE);
  drawClueBar();
  drawFooter();
  make<ButtonWrapper3>(preview_, ButtonWrapper3::NONE)
      ->pressed.addOnce(this, &ShareScreenBase::goBack);
}

std::shared_ptr<Sprite> ShareScreenBase::addBar(double y, double height) const {
  const auto bar = preview_->addChild(make<Sprite>());
  bar->setY(y);
  const auto ground = bar->addChild(Atlases::mcCommon().createImage("Box_0"));
  ground->setSize(IMAGE_DISPLAY_SIZE, height);
  ground->setAlpha(BAR_ALPHA);
  return bar;
}

void ShareScreenBase::drawClueBar() const {
  constexpr double GAP = 6;
  addLine(*addBar(0, IMAGE_HEADER_HEIGHT), {.label = getPreviewHeaderLabel(),
                                            .text = engine::toUpper(clue_),
                                            .fontSize = Fonts::FONT_SIZE_SMALLER,
                                            .gap = GAP,
                                            .y = 0,
                                            .height = IMAGE_HEADER_HEIGHT});
}

std::string ShareScreenBase::getPreviewHeaderLabel() const {
  return Lang::t(isMysteryClue_ ? "CLUE_LABEL_MYSTERY" : "CLUE_LABEL_REGULAR") + ":";
}

void ShareScreenBase::drawFooter() {
  const double height = getPreviewFooterHeight();
  footer_ = addBar(IMAGE_DISPLAY_SIZE - height, height);
  footerContent_ = footer_->addChild(make<Sprite>());
  drawFooterPreviewContent(*footerContent_);
}

void ShareScreenBase::drawFooterPreviewContent(Sprite& footer) const {
  addLine(footer, {.label = siteLine(),
                   .fontSize = Fonts::FONT_SIZE_SMALLER,
                   .height = getPreviewFooterHeight()});
}

void ShareScreenBase::addLine(Sprite& bar, const Line& line) {
  const auto both = bar.addChild(make<Sprite>());
  both->setTouchable(false);
  double width = 0;
  for (const auto& [text, colour] :
       {std::pair(line.label, Colours::WHITE), std::pair(line.text, Colours::YELLOW)}) {
    if (text.empty()) continue;
    if (width > 0) width += line.gap;
    const auto field = both->addChild(
        UIFactory::createLine(text, Fonts::getTextFormat(line.fontSize, colour), line.height));
    field->setX(width);
    width += field->width();
  }
  const double room = IMAGE_DISPLAY_SIZE - 2 * LINE_MARGIN;
  const double scale = width > room ? room / width : 1;
  both->setScale(scale);
  both->setPosition((IMAGE_DISPLAY_SIZE - width * scale) / 2,
                    line.y + line.height * (1 - scale) / 2);
}

std::string ShareScreenBase::siteLine() {
  return engine::toUpper(
      StringUtils::afterFirst(URLs::instance().getURL("TARSO_PUZZLES_URL"), "://"));
}

const std::shared_ptr<const engine::Bitmap>& ShareScreenBase::getScreenshot() {
  if (screenshot_) return screenshot_;
  std::shared_ptr<Sprite> sentContent;
  if (previewIsFooterDifferentToScreenshot()) {
    footerContent_->setVisible(false);
    sentContent = footer_->addChild(make<Sprite>());
    drawFooterScreenshotContent(*sentContent);
  }
  engine::RenderTexture picture(IMAGE_DISPLAY_SIZE, IMAGE_DISPLAY_SIZE, D::ACTUAL_RESOLUTION);
  picture.draw(*preview_, {});
  const int side = static_cast<int>(IMAGE_DISPLAY_SIZE * D::ACTUAL_RESOLUTION);
  screenshot_ = std::make_shared<engine::Bitmap>(picture.read().part(0, 0, side, side));
  if (sentContent) sentContent->destroy();
  footerContent_->setVisible(true);
  return screenshot_;
}

// The buttons

void ShareScreenBase::redrawButtons() {
  buttons_->removeChildren();
  shareButton_ = addButton(Lang::t("CTA_SHARE"), {this, &ShareScreenBase::handleShare});
  addFurtherButtons();
  addButton(getFinishedLabel(), {this, &ShareScreenBase::handleFinished});
}

std::string ShareScreenBase::getFinishedLabel() const { return Lang::t("CTA_DONE"); }

std::shared_ptr<UIButtonBase> ShareScreenBase::addButton(const std::string& label,
                                                         const engine::Callback<>& action) {
  const double width = shareButtonWidth(), height = getButtonHeight();
  const auto place = static_cast<double>(buttons_->children().size());
  const auto holder = buttons_->addChild(make<Sprite>());
  holder->setY(place * (height + BUTTON_SPACING));
  holder->addChild(UIFactory::createShade(width, height));
  const auto button =
      holder->addChild(UIFactory::createButton(ButtonData::fromLabel(label), width, height));
  button->setPosition(width / 2, height / 2);
  button->released.add(action);
  return button;
}

void ShareScreenBase::handleShare() {
  engine::ShareSheet& sheet = engine::ShareSheet::instance();
  const auto stopListening = [this] {
    engine::ShareSheet& sheet = engine::ShareSheet::instance();
    sheet.completed.remove(this);
    sheet.closed.remove(this);
  };
  stopListening();
  sheet.completed.add(this, &ShareScreenBase::shareCompleteHandler);
  sheet.closed.add(this, stopListening);
  const engine::Stage& stage = *this->stage();
  sheet.share({.text = getShareMessage(),
               .picture = getScreenshot(),
               .link = getShareLink(),
               .anchor = stage.pixelMatrix().mapBounds(shareButton_->bounds(&stage))});
}

void ShareScreenBase::goBack() {
  if (!backEnabled()) return;
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void ShareScreenBase::onResize() {
  redrawButtons();
  layOut();
}

void ShareScreenBase::layOut() const {
  const auto count = static_cast<double>(buttons_->children().size());
  const double columnHeight = count * (getButtonHeight() + BUTTON_SPACING) - BUTTON_SPACING;
  const double room = D::GAME_HEIGHT - D::HEADER_HEIGHT - IMAGE_DISPLAY_SIZE;
  double width = IMAGE_DISPLAY_SIZE, top = D::HEADER_HEIGHT;
  if (D::IS_LANDSCAPE) {
    buttons_->setPosition(width + BUTTON_SPACING, 0);
    width += BUTTON_SPACING + shareButtonWidth();
    top += room / 2;
  } else {
    const double gap = (room - columnHeight) / 3;
    buttons_->setPosition(0, IMAGE_DISPLAY_SIZE + gap);
    top += gap;
  }
  content_->setPosition(onPixel(std::floor((D::GAME_WIDTH - width) / 2)), onPixel(top));
}

void ShareScreenBase::destroy() {
  if (backHandler_) backHandler_->destroy();
  Sprite::destroy();
}

}  // namespace tarso
