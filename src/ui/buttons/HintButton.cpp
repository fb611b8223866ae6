/*
 * Moves a hint button in and out of its column and lets a shine run over it at intervals. enter()
 * and exit() work on the middle layer, which rests at x 0 and waits hidden at x 30, while enabling
 * and dimming concern the face and its content. The outer and middle layers are held weakly, so
 * entering or leaving moves nothing once the middle one is gone. The shine timer starts with
 * resetHilightTimer() and then renews itself.
 */
#include "ui/buttons/HintButton.h"

#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/display/Properties.h"
#include "engine/motion/DelayedCall.h"
#include "engine/motion/Tween.h"
#include "particles/NiceLayeredShine.h"
#include "resources/Atlases.h"

namespace tarso {

using engine::Sprite;

namespace {
constexpr double DISSABLED_ALPHA = 0.15;
constexpr double HIDDEN_X = 30;
constexpr double SLIDE_SECONDS = 0.2;
constexpr double ENTER_DELAY = 0.15;  // on top of what is asked for
constexpr double COLUMN_WIDTH = 58;
}  // namespace

HintButton::HintButton(const std::shared_ptr<Sprite>& outer, const std::shared_ptr<Sprite>& middle,
                       const std::shared_ptr<engine::DisplayObject>& inner,
                       std::shared_ptr<engine::DisplayObject> innerContent)
    : ButtonWrapper2(inner, LIGHTEN),
      outer_(outer),
      middle_(middle),
      innerContent_(std::move(innerContent)) {}

double HintButton::columnX() {
  return Dimentions::GAME_WIDTH - COLUMN_WIDTH -
         (Dimentions::NOTCH_ON_RIGHT ? Dimentions::NOTCH_HEIGHT : 0);
}

std::shared_ptr<HintButton> HintButton::addTo(Sprite& parent, const std::string& icon) {
  const auto outer = parent.addChild(engine::make<Sprite>());
  const auto middle = outer->addChild(engine::make<Sprite>());
  const auto face = middle->addChild(engine::make<Sprite>());
  face->addChild(Atlases::mcGame().createImage("HintButton_BG"));
  // The icon is handed over as the inner content, so showContentAt() dims it without touching the
  // background image.
  return engine::make<HintButton>(outer, middle, face,
                                  face->addChild(Atlases::mcGame().createImage(icon)));
}

void HintButton::placeFirst() const {
  if (const auto layer = outer()) {
    layer->setPosition(columnX(), Dimentions::HEADER_HEIGHT + BUTTON_Y_OFFET_1);
  }
}

void HintButton::exit(bool animate, double delay) {
  disable();
  showContentAt(1);  // it goes as it was
  const auto layer = middle();
  if (!layer) return;
  outer()->setTouchable(false);
  engine::stopTweens(layer.get());
  if (animate) {
    engine::tween(layer, SLIDE_SECONDS)
        .to(engine::X, HIDDEN_X)
        .ease(engine::ease::cubicIn)
        .delay(delay)
        .onEnd(layer.get(), &Sprite::setAlpha, 0);
  } else {
    layer->setX(HIDDEN_X);
    layer->setAlpha(0);
  }
}

void HintButton::enter(double delay, bool animate, bool asFade) {
  enable();
  const auto layer = middle();
  if (!layer) return;
  outer()->setTouchable(true);
  // An exit still under way would otherwise go on pulling the layer to the right and hide it at
  // its end.
  engine::stopTweens(layer.get());
  if (!animate) {
    layer->setX(0);
    layer->setAlpha(1);
    return;
  }
  engine::Tween& entry = engine::tween(layer, SLIDE_SECONDS);
  entry.ease(engine::ease::cubicOut).delay(delay + ENTER_DELAY);
  if (asFade) {
    layer->setX(0);
    layer->setAlpha(0);
    entry.to(engine::ALPHA, 1);
    highlight();
  } else {
    // Alpha goes to 1 when the slide starts, not now, so a button left hidden by exit() stays
    // unseen through the delay, which is 0.15 seconds even if 0 is asked for.
    entry.to(engine::X, 0).onStart(layer.get(), &Sprite::setAlpha, 1);
  }
}

void HintButton::enable() {
  ButtonWrapper2::enable();
  showContentAt(1);
}

void HintButton::disable() {
  ButtonWrapper2::disable();
  showContentAt(DISSABLED_ALPHA);
}

void HintButton::showContentAt(double alpha) {
  if (innerContent_) innerContent_->setAlpha(alpha);
}

void HintButton::resetHilightTimer(double time) {
  // Cancelling the earlier call keeps a single wait running; two would each renew themselves and
  // double the shines.
  if (highlightTimer_) highlightTimer_->cancel();
  highlightTimer_ = engine::delay(time, this, &HintButton::onWaited);
}

void HintButton::onWaited() {
  highlight();
  // Renewed even when highlight() declines, so a button that is disabled now can still shine at a
  // later turn.
  resetHilightTimer(WAIT_TIME_2);
}

void HintButton::highlight(double time, double delay) {
  if (!visible() || !enabled() || !shouldShine()) return;
  try {
    shine_ = engine::make<NiceLayeredShine>(engine::share<DisplayObject>(this),
                                            NiceLayeredShine::Options{.speed = time,
                                                                      .delay = std::max(delay, 0.0),
                                                                      .graphic = "ShineGradient2",
                                                                      .shape = "HintButton_BG"});
  } catch (const engine::Error&) {
    // Not on the stage yet, or between two libraries: the next one will be seen.
  }
}

void HintButton::destroy() {
  shine_.reset();
  for (const auto& layer : {middle(), outer()}) {
    // Either layer may have gone before the button, as it doesn't own them.
    if (!layer) continue;
    engine::stopTweens(layer.get());
    layer->removeFromParent();
  }
  ButtonWrapper2::destroy();
}

}  // namespace tarso
