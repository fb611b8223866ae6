#pragma once

#include <memory>
#include <string>

#include "engine/geometry/Colour.h"
#include "engine/geometry/Point.h"

namespace engine {
class DisplayObject;
class Image;
class Sprite;
class Texture;
}  // namespace engine

namespace tarso {

/// The disc on which a clue is read, with its parts, each drawn around its middle. The clue cards
/// and the covers that lead to them look alike to the point.
struct ClueDisc {
  static constexpr double SMALL_RADIUS = 40;  ///< while it shows a number
  /// How far a clue of the shuffle slides in and out, upwards.
  static constexpr double SHUFFLE_SLIDE = 10;
  static double largeRadius();
  /// On the screen.
  static engine::Point centre();

  struct Colours {
    engine::Colour label;
    engine::Colour clue;
  };
  static Colours colours(bool inverse = false);

  static std::shared_ptr<engine::Image> create(double radius);
  /// With a picture over all of it.
  static std::shared_ptr<engine::Sprite> createPicture(std::shared_ptr<engine::Texture> texture,
                                                       double radius);
  static std::shared_ptr<engine::DisplayObject> createNumber(int number, engine::Colour colour);
  static std::shared_ptr<engine::Sprite> createText(const std::string& label,
                                                    const std::string& clue,
                                                    const Colours& colours);
};

}  // namespace tarso
