#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/text/TextFormat.h"

namespace engine {
class DisplayObject;
class Image;
class Quad;
class TextField;
}  // namespace engine

namespace tarso {

class AdminButton;
class ButtonWrapper3;
class MyMovieCreator;
class PriceBoxCoin;
class PriceBoxLevel;
class Spinny;
class UIButtonBase;
struct ButtonData;

/// Recipes for small widgets that many screens share.
struct UIFactory {
  static std::shared_ptr<PriceBoxCoin> createPriceBoxCoin(const std::string& priceString,
                                                          const MyMovieCreator& movieCreator);
  static std::shared_ptr<PriceBoxLevel> createLevelPriceBox(int requiredLevel,
                                                            const MyMovieCreator& movieCreator);

  static std::shared_ptr<Spinny> createNewSpinny(const MyMovieCreator& movieCreator);
  static std::shared_ptr<Spinny> createReadySpinny(const MyMovieCreator& movieCreator);
  static std::shared_ptr<Spinny> createSpinny(const MyMovieCreator& movieCreator,
                                              const std::string& bgName,
                                              const std::string& fgName = {},
                                              double forgroundOffsetX = 0,
                                              double forgroundOffsetY = 0);

  /// From the common library. `key` is one of ThemeKeys, under which the theme names a picture.
  static std::shared_ptr<engine::Image> createThemeImage(std::string_view key);

  /// In the theme's colour, as panels have them.
  static std::shared_ptr<UIButtonBase> createButton(std::shared_ptr<ButtonData> data, double width,
                                                    double height = 50);

  /// An area that can't be seen but pressed. Its display() is for the caller to add and place.
  static std::shared_ptr<ButtonWrapper3> createInvisButton(double width = 80, double height = 25);
  /// The same of an object that somebody else holds, which is stretched to the size.
  static std::shared_ptr<ButtonWrapper3> createInvisButton(
      double width, double height, const std::shared_ptr<engine::DisplayObject>& image);

  static std::shared_ptr<AdminButton> createAdminButton(const std::string& text, double width = 80,
                                                        double height = 25, bool tinyFont = false);
  /// To lie below a button that is hidden while it can't be used.
  static std::shared_ptr<AdminButton> createDisabledAdminButton(const std::string& text,
                                                                double width = 80,
                                                                double height = 25,
                                                                bool tinyFont = false);

  /// The sheet that cards lie on, of any size: its edge keeps its width. Of the menus' library.
  static std::shared_ptr<engine::Image> createCardPaper();

  /// The flat shade of a sheet of paper whose top left corner is at (0, 0).
  static std::shared_ptr<engine::Quad> createShade(double width, double height);

  /// A text as wide as its letters, and as high as them too unless a height is given.
  static std::shared_ptr<engine::TextField> createLine(const std::string& text,
                                                       const engine::TextFormat& format,
                                                       double height = 0);
};

}  // namespace tarso
