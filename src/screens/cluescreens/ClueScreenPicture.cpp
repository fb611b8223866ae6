/*
 * Shows a picture as the clue, starting at the size of the number's disc and growing as that disc
 * fades.
 */
#include "screens/cluescreens/ClueScreenPicture.h"

#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/display/Texture.h"
#include "engine/motion/Tween.h"
#include "locaisation/Lang.h"

namespace tarso {

std::string ClueScreenPicture::textAboveCircle() const { return Lang::t("CLUE_LABEL_PICTURE"); }

std::shared_ptr<engine::DisplayObject> ClueScreenPicture::createCircle(double radius) {
  // Once the clue shows, no plain disc is needed.
  return state() == State::Number ? ClueScreen::createCircle(radius) : nullptr;
}

std::shared_ptr<engine::DisplayObject> ClueScreenPicture::createClueContent() const {
  const auto& texture = clueData().sourceTexture;
  if (!texture) return engine::make<engine::Sprite>();
  const auto picture =
      ClueDisc::createPicture(texture, texture->width() * clueData().sourceTextureScale / 2);
  // In portrait this is 40 / 100, so the picture starts at 0.4 of its size.
  if (state() == State::Number) picture->setScale(ClueDisc::SMALL_RADIUS / largeRadius());
  return picture;
}

void ClueScreenPicture::tweenMainContent() {
  // Tested again, since the return in the base method does not end this one.
  if (state() != State::Number) return;
  ClueScreen::tweenMainContent();
  change(clueContent()).to(engine::SCALE, 1);
}

/// The picture has a disc of its own.
engine::Tween& ClueScreenPicture::growCircle(double diameter) {
  return ClueScreen::growCircle(diameter).to(engine::ALPHA, 0);
}

}  // namespace tarso
