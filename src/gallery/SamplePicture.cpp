/*
 * Builds a small display tree of coloured quads and a word, draws it once into a render texture
 * and returns an image of that texture, so callers get one flat picture and the tree itself is
 * dropped.
 */
#include "gallery/SamplePicture.h"

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/Sprite.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"

namespace tarso {

using engine::make;
using engine::Mask;
using engine::Quad;

std::shared_ptr<engine::Image> createSamplePicture() {
  constexpr double SIDE = 70, DENSITY = 3;
  const auto picture = make<engine::Sprite>();
  picture->addChild(make<Quad>(SIDE, SIDE, Colours::BOARD_HARBOUR));
  const auto sun = picture->addChild(make<Quad>(30, 30, Colours::YELLOW));
  sun->setPosition(33, 8);
  // A radius of 15 about 15, 15 just touches the four sides of the 30 x 30 quad, which leaves a
  // full disc.
  sun->setMask(Mask::circle({15, 15}, 15));
  const auto hill = picture->addChild(make<Quad>(SIDE, SIDE / 2, Colours::MIRROR_GREEN));
  hill->setY(SIDE / 2);
  hill->setMask(Mask::circle({20, 50}, 48));
  picture->addChild(
      make<engine::TextField>(SIDE, SIDE, "Ahoi", Fonts::getTextFormat(26, Colours::WHITE)));
  engine::RenderTexture drawing(SIDE, SIDE, DENSITY);
  drawing.draw(*picture);
  return make<engine::Image>(drawing.texture());
}

}  // namespace tarso
