#pragma once

#include <string>

#include "engine/base/Listener.h"
#include "engine/text/TextFormat.h"

namespace tarso {

/// The one bitmap font in which texts are drawn, unless the language has letters that only the
/// device's own font knows.
///
///     make<TextField>(200, 30, text, Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM,
///     Colours::BLACK));
class Fonts : public engine::Object {
 public:
  // In points.
  static constexpr double FONT_SIZE_TINY = 8;
  static constexpr double FONT_SIZE_SMALLER_LEGACY = 14;
  static constexpr double FONT_SIZE_SMALLER = 16;
  static constexpr double FONT_SIZE_SMALL = 18;
  static constexpr double FONT_SIZE_MEDIUM = 22;
  static constexpr double FONT_SIZE_MEDIUM_2 = 24;
  static constexpr double FONT_SIZE_LARGE = 30;
  static constexpr double FONT_SIZE_HUGE = 34;
  static constexpr double FONT_SIZE_HUGER = 55;

  static engine::TextFormat getTextFormat(
      double size, engine::Colour colour,
      engine::HorizontalAlign horizontalAlign = engine::HorizontalAlign::Centre,
      engine::VerticalAlign verticalAlign = engine::VerticalAlign::Centre,
      bool forceBitmapFont = false);

  /// For words that are no part of the game itself.
  static engine::TextFormat getTextFormatDevice(double size, engine::Colour colour);

  /// In place of the one before. Calls back at once when the font is there already, and also when
  /// it can't be read: a font of the device then takes its place.
  static void loadFont(const std::string& name, engine::Callback<> done);
  static bool isFontLoaded(const std::string& name);

 private:
  static Fonts& instance();

  std::string loaded_;
  std::string registeredAs_;  // its name for texts, which stays when the screen changes
  int load_ = 0;              // counts loads, so that one that was overtaken is known
};

}  // namespace tarso
