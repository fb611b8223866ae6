#include "screens/PicturePreviewScreen.h"

#include <utility>

#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "ports/AppMain.h"
#include "ui/ButtonWrapper3.h"
#include "ui/CircleMaskedImage.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;
using D = Dimentions;

namespace {
constexpr double SECONDS = 0.1;
constexpr double LARGER = 1.09;
}  // namespace

PicturePreviewScreen::PicturePreviewScreen(std::shared_ptr<engine::Texture> texture,
                                           double textureScale)
    : texture_(std::move(texture)), textureScale_(textureScale) {}

PicturePreviewScreen::~PicturePreviewScreen() = default;

void PicturePreviewScreen::init() {
  Sprite::init();
  button_ = UIFactory::createInvisButton(D::GAME_WIDTH, D::GAME_HEIGHT);
  button_->released.add(this, &PicturePreviewScreen::handlePress);
  addChild(button_->display());
  holder_ = addChild(make<Sprite>());
  holder_->setTouchable(false);
  AppMain::instance().resizeSignal.add(this, &PicturePreviewScreen::onResize);
  onResize();
  enter();
}

void PicturePreviewScreen::onResize() {
  button_->display()->setSize(D::GAME_WIDTH, D::GAME_HEIGHT);
  holder_->setPosition(D::GAME_WIDTH / 2, D::GAME_HEIGHT * (D::IS_LANDSCAPE ? 0.5 : 0.48));
  drawPicture();
}

void PicturePreviewScreen::drawPicture() {
  holder_->removeChildren();
  const auto image = make<engine::Image>(texture_);
  image->setScale(textureScale_);
  const auto picture = holder_->addChild(make<CircleMaskedImage>(image));
  picture->setPosition(-picture->width() / 2, -picture->height() / 2);
}

void PicturePreviewScreen::enter() {
  holder_->setAlpha(0);
  holder_->setScale(LARGER);
  engine::tween(holder_, SECONDS)
      .to(engine::ALPHA, 1)
      .to(engine::SCALE, 1)
      .ease(engine::ease::out)
      .onEnd(this, [this] { enabled_ = !leaves_; });
}

void PicturePreviewScreen::handlePress() {
  if (enabled_) exit();
}

void PicturePreviewScreen::exit() {
  if (std::exchange(leaves_, true)) return;
  enabled_ = false;
  engine::stopTweens(holder_.get());
  engine::tween(holder_, SECONDS)
      .to(engine::ALPHA, 0)
      .to(engine::SCALE, LARGER)
      .ease(engine::ease::in)
      .onEnd(this, [this] { completeSignal2.dispatch(); });
  completeSignal1.dispatch();
}

}  // namespace tarso
