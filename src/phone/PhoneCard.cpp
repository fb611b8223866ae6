/*
 * Lays a ground, a title and a text over the window and fits them to its size. init() makes the
 * three parts with placeholder sizes, and layOut() gives them real ones, then and after a resize.
 * The sheet joins the application's overlay once it is laid out.
 */
#include "phone/PhoneCard.h"

#include <algorithm>

#include "appearance/Colours.h"
#include "engine/app/Application.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

using engine::Application;
using engine::TextField;

namespace {

constexpr const char* CARD_FONT = "PT Sans";
constexpr double SIDE = 0.1;  // margins, and the heights below, as parts of the window

engine::TextFormat cardFormat(double size, engine::VerticalAlign vertical) {
  return {.font = CARD_FONT, .size = size, .colour = Colours::NOTE_PAPER, .vertical = vertical};
}

}  // namespace

PhoneCard::PhoneCard(std::string title, std::string text)
    : title_(std::move(title)), text_(std::move(text)) {}

void PhoneCard::init() {
  Sprite::init();
  ground_ = addChild(engine::make<engine::Quad>(1, 1, Colours::DEEP_BLUE));
  titleField_ = addChild(engine::make<TextField>(1, 1, title_, engine::TextFormat()));
  textField_ = addChild(engine::make<TextField>(1, 1, text_, engine::TextFormat()));
  // The empty callback takes the back key without any effect, so that it doesn't reach the game.
  keep(engine::make<HardwareBackHandler>(engine::Callback<>([] {})));
  Application::instance().resized.add(this, &PhoneCard::layOut);
  layOut();
  Application::instance().overlay().addChild(engine::share(this));
}

// Needs the field that init() makes.
void PhoneCard::setText(const std::string& text) { textField_->setText(text); }

void PhoneCard::layOut() {
  const double width = Application::instance().screenWidth();
  const double height = Application::instance().screenHeight();
  // In a window of 1600 by 900 a letter is 56.25, the title 84.375, and the fields are 1280 wide
  // between margins of 160.
  const double letter = std::min(width, height) / 16;
  ground_->setSize(width, height);
  const auto place = [&](TextField& field, double top, double part, double size, auto vertical) {
    field.setFormat(cardFormat(size, vertical));
    field.setPosition(width * SIDE, height * top);
    field.setSize(width * (1 - 2 * SIDE), height * part);
  };
  // The title takes the height from 0.1 to 0.3, the text from 0.35 to 0.9.
  place(*titleField_, 0.1, 0.2, letter * 1.5, engine::VerticalAlign::Centre);
  place(*textField_, 0.35, 0.55, letter, engine::VerticalAlign::Top);
}

}  // namespace tarso
