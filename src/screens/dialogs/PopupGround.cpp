#include "screens/dialogs/PopupGround.h"

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/RenderTexture.h"
#include "engine/platform/GraphicsDevice.h"
#include "particles/Filters.h"
#include "ports/AppMain.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {

constexpr double GROUND_DENSITY = 0.5;  // pixels a point, since the picture is soft anyway
constexpr double SHADE_MARGIN = 10;

std::shared_ptr<engine::Texture> draw(engine::DisplayObject& object) {
  engine::RenderTexture picture(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT, GROUND_DENSITY);
  picture.draw(object);
  return picture.texture();
}

}  // namespace

void PopupGround::init() {
  Sprite::init();
  const SkinTheme& theme = SkinTheme::instance();
  shade_ = addChild(UIFactory::createThemeImage(ThemeKeys::BOX_BLUR));
  shade_->setAlpha(theme.getNumber(ThemeKeys::BOX_BLUR_ALPHA));
  takePicture();
  AppMain::instance().resizeSignal2.add(this, &PopupGround::takePicture);
  engine::GraphicsDevice::instance().contextLost.add(this, &PopupGround::takePicture);
}

void PopupGround::takePicture() {
  // Softened once and not in each frame, and small, which is quicker than the screen by far.
  const auto sharp = engine::make<engine::Image>(draw(*source_));
  sharp->setFilter(Filters::createBlur());
  if (picture_) picture_->destroy();
  picture_ = addChildAt(engine::make<engine::Image>(draw(*sharp)), 0);
  shade_->setSize(Dimentions::GAME_WIDTH + SHADE_MARGIN, Dimentions::GAME_HEIGHT + SHADE_MARGIN);
}

}  // namespace tarso
