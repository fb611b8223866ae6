#include "ui/UIFactory.h"

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/AdminButton.h"
#include "ui/ButtonWrapper3.h"
#include "ui/PriceBox.h"
#include "ui/Spinny.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using engine::make;

namespace {

constexpr engine::Colour ADMIN_BLUE = 0x007DD1;

/// Holds its button, so that a pointer to that one can hold the area.
struct TouchArea : engine::Sprite {
  std::shared_ptr<ButtonWrapper3> button;
};

std::shared_ptr<engine::Sprite> createBox(double width, double height) {
  const auto box = make<engine::Sprite>();
  box->addChild(make<engine::Quad>(width, height, ADMIN_BLUE));
  return box;
}

}  // namespace

std::shared_ptr<PriceBoxCoin> UIFactory::createPriceBoxCoin(const std::string& priceString,
                                                            const MyMovieCreator& movieCreator) {
  return make<PriceBoxCoin>(priceString, movieCreator);
}

std::shared_ptr<PriceBoxLevel> UIFactory::createLevelPriceBox(int requiredLevel,
                                                              const MyMovieCreator& movieCreator) {
  return make<PriceBoxLevel>(requiredLevel, movieCreator);
}

std::shared_ptr<Spinny> UIFactory::createNewSpinny(const MyMovieCreator& movieCreator) {
  return createSpinny(movieCreator, "SpinnyNewReadyBg", Atlases::getSpinnyNewFG());
}

std::shared_ptr<Spinny> UIFactory::createReadySpinny(const MyMovieCreator& movieCreator) {
  return createSpinny(movieCreator, "SpinnyNewReadyBg", "SpinnyReadyFg");
}

std::shared_ptr<Spinny> UIFactory::createSpinny(const MyMovieCreator& movieCreator,
                                                const std::string& bgName,
                                                const std::string& fgName, double forgroundOffsetX,
                                                double forgroundOffsetY) {
  return make<Spinny>(movieCreator, bgName, fgName,
                      engine::Point{forgroundOffsetX, forgroundOffsetY});
}

std::shared_ptr<ButtonWrapper3> UIFactory::createInvisButton(double width, double height) {
  const auto area = make<TouchArea>();
  area->addChild(make<engine::Quad>(width, height))->setAlpha(0);
  area->button = make<ButtonWrapper3>(area, ButtonWrapper3::NONE);
  return {area, area->button.get()};
}

std::shared_ptr<ButtonWrapper3> UIFactory::createInvisButton(
    double width, double height, const std::shared_ptr<engine::DisplayObject>& image) {
  image->setAlpha(0);
  image->setSize(width, height);
  return make<ButtonWrapper3>(image, ButtonWrapper3::NONE);
}

std::shared_ptr<AdminButton> UIFactory::createAdminButton(const std::string& text, double width,
                                                          double height, bool tinyFont) {
  const auto label = make<engine::TextField>(
      width, height, text, Fonts::getTextFormat(tinyFont ? 11 : 13, Colours::WHITE));
  label->setWrapping(text.find('\n') == std::string::npos);  // written lines stay whole
  label->setShrinking(true);
  const auto labelLayer = make<engine::Sprite>();
  labelLayer->addChild(label);
  return make<AdminButton>(createBox(width, height), labelLayer, label);
}

std::shared_ptr<AdminButton> UIFactory::createDisabledAdminButton(const std::string& text,
                                                                  double width, double height,
                                                                  bool tinyFont) {
  const auto button = createAdminButton(text, width, height, tinyFont);
  button->display1()->setTouchable(false);
  button->display2()->setAlpha(0.2);
  return button;
}

std::shared_ptr<engine::Image> UIFactory::createThemeImage(std::string_view key) {
  return Atlases::mcCommon().createImage(SkinTheme::instance().getString(key));
}

std::shared_ptr<UIButtonBase> UIFactory::createButton(std::shared_ptr<ButtonData> data,
                                                      double width, double height) {
  return make<UIButtonBase>(std::move(data), width, height,
                            SkinTheme::instance().getColour(ThemeKeys::BUTTON_BG_COLOUR));
}

std::shared_ptr<engine::Image> UIFactory::createCardPaper() {
  const auto paper =
      Atlases::mcMenu().createImage(SkinTheme::instance().getString(ThemeKeys::PACK_SELECT_BG));
  paper->setNineSlice({1, 1, 303, 56});
  return paper;
}

std::shared_ptr<engine::Quad> UIFactory::createShade(double width, double height) {
  constexpr double OFFSET = 2;
  const auto shade = make<engine::Quad>(width, height, Colours::BLACK);
  shade->setTouchable(false);
  shade->setPosition(OFFSET, OFFSET);
  shade->setAlpha(0.16);
  return shade;
}

std::shared_ptr<engine::TextField> UIFactory::createLine(const std::string& text,
                                                         const engine::TextFormat& format,
                                                         double height) {
  const auto field = make<engine::TextField>(0, height, text, format);
  field->setSizing(height > 0 ? engine::TextField::Sizing::Width : engine::TextField::Sizing::Both);
  return field;
}

}  // namespace tarso
