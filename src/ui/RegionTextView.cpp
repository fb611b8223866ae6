#include "ui/RegionTextView.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"

namespace tarso {

using engine::HorizontalAlign;
using engine::TextField;
using engine::TextFormat;
using engine::VerticalAlign;

namespace {

/// How far the two lines of a name reach into each other.
constexpr double LINE_OVERLAP = 5;
constexpr double SMALL_LINE_TOP = 2;

TextFormat regionFormat(double size, HorizontalAlign horizontal, VerticalAlign vertical) {
  const auto colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  return Fonts::getTextFormat(size, colour, horizontal, vertical);
}

}  // namespace

RegionTextView::RegionTextView(std::string regionCode, bool autosize, double maxWidth)
    : regionCode_(engine::toUpper(regionCode)), autoSize_(autosize), maxWidth_(maxWidth) {}

void RegionTextView::init() {
  Sprite::init();
  const auto lines = Lang::instance().getCountryNameExtended(regionCode_);
  if (lines.empty()) {
    drawOneLine(Lang::instance().getCountryName(regionCode_));
  } else {
    drawTwoLines(lines);
  }
}

void RegionTextView::drawOneLine(const std::string& name) {
  const auto field =
      addChild(engine::make<TextField>(getWidth(), getHeight(), name, getTextFormatOneLine()));
  field->setWrapping(false);
  if (!autoSize_) return field->setShrinking(true);
  field->setSizing(TextField::Sizing::Both);
  if (maxWidth_ == NO_LIMIT || field->width() <= maxWidth_) return;
  field->setFormat(getTextFormatOneLine(true));
  field->setSizing(TextField::Sizing::Fixed);
  field->setSize(maxWidth_, getHeight());
  field->setShrinking(true);
}

void RegionTextView::drawTwoLines(const std::vector<std::string>& lines) {
  const bool smallAbove = !lines[0].empty();
  const double small = getTextHeightSmall(), mid = getTextHeightMid();
  addLine(smallAbove ? lines[0] : lines[2], smallAbove ? SMALL_LINE_TOP : mid - LINE_OVERLAP, small,
          getTextFormatTwoLineSmall());
  addLine(lines[1], smallAbove ? SMALL_LINE_TOP + small - LINE_OVERLAP : 0, mid,
          getTextFormatTwoLineLarge())
      ->setShrinking(!autoSize_);
}

std::shared_ptr<TextField> RegionTextView::addLine(const std::string& text, double y, double height,
                                                   const TextFormat& format) {
  const auto field = addChild(engine::make<TextField>(getWidth(), height, text, format));
  field->setWrapping(false);
  if (autoSize_) field->setSizing(TextField::Sizing::Width);
  field->setY(y);
  return field;
}

TextFormat RegionTextView::getTextFormatOneLine(bool alignCenter) const {
  return regionFormat(Fonts::FONT_SIZE_MEDIUM,
                      alignCenter ? HorizontalAlign::Centre : HorizontalAlign::Left,
                      VerticalAlign::Centre);
}

TextFormat RegionTextView::getTextFormatTwoLineLarge() const {
  return regionFormat(Fonts::FONT_SIZE_MEDIUM, HorizontalAlign::Left, VerticalAlign::Top);
}

TextFormat RegionTextView::getTextFormatTwoLineSmall() const {
  return regionFormat(Fonts::FONT_SIZE_SMALLER, HorizontalAlign::Left, VerticalAlign::Top);
}

}  // namespace tarso
