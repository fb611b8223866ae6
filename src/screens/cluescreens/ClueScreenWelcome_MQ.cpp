/*
 * Puts the title on a menu ground of its own and, after the player's tap, lets that ground grow
 * and fade before completeSignal2 goes out. onLeft() is empty in this class, so the signal comes
 * from the end of the ground's tween.
 */
#include "screens/cluescreens/ClueScreenWelcome_MQ.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

namespace {
constexpr double TITLE_SCALE = 0.8;  // as at home
}

void ClueScreenWelcome_MQ::init() {
  ClueScreenWelcome::init();
  // At index 0 it lies behind what the base class has added, and it must not catch the taps.
  background_ = addChildAt(engine::make<engine::Sprite>(), 0);
  background_->setTouchable(false);
  buildBackground();
}

void ClueScreenWelcome_MQ::buildBackground() {
  background_->destroyChildren();
  background_->addChild(Backgrounds::instance().createMenuBg(false));
}

std::shared_ptr<engine::DisplayObject> ClueScreenWelcome_MQ::createClueContent() const {
  const auto title = titleTexture_ ? engine::make<engine::Image>(titleTexture_)
                                   : Atlases::mcGame().createImage("TarsoText");
  // Only the atlas image is tinted; a given picture keeps its own colours.
  if (!titleTexture_) {
    title->setColour(SkinTheme::instance().getColour(ThemeKeys::WELCOME_TARSO_COLOUR));
  }
  const auto holder = engine::make<engine::Sprite>();
  holder->addChild(title)->setScale(TITLE_SCALE);
  engine::centreIn(*title, {0, 0, 0, 0});
  return holder;
}

void ClueScreenWelcome_MQ::onBackgroundPress() {
  ClueScreenWelcome::onBackgroundPress();
  // Growing to 2 while moving by -150 keeps the point (150, 150) still: 2 * 150 - 150 = 150.
  engine::tween(background_, 0.5)
      .to(engine::SCALE, 2)
      .to(engine::X, -150)
      .to(engine::Y, -150)
      .to(engine::ALPHA, 0)
      .ease(engine::ease::in)
      .onEnd(this, [this] { completeSignal2.dispatch(); });
}

void ClueScreenWelcome_MQ::onResize() {
  ClueScreenWelcome::onResize();
  // Only the children are replaced, so a tween running on background_ goes on.
  buildBackground();
}

}  // namespace tarso
