#include "screens/dialogs/levelsummary/ProgressRingBig.h"

#include <algorithm>
#include <numbers>

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/motion/Tween.h"
#include "resources/Atlases.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

constexpr double CENTRE_SCALE = 0.8;
constexpr double RING_BG_ALPHA = 0.2;
constexpr double FILL_SECONDS = 0.8;
constexpr double SHINE_SCALE = 3;
constexpr double SHINE_ALPHA = 0.4;
constexpr double SPIN_START = 0.03;  // half turns a frame
constexpr double SPIN_LEAST = 0.003;
constexpr double SPIN_SLOWER = 0.94;

}  // namespace

ProgressRingBig::ProgressRingBig(double completeness)
    : ProgressRing(completeness, RING_SIZE, Colours::YELLOW, Colours::BLACK, RING_BG_ALPHA) {}

void ProgressRingBig::createRingContent() {
  ProgressRing::createRingContent();
  ringContent()->setX(RING_SIZE / 2);
}

/// In place of a line around the ring a white disc covers its middle, the rays below it.
void ProgressRingBig::drawRingFg() {
  ProgressRing::drawRingFg();
  ringContent()->children().back()->setAlpha(0);
  raysLayer_ = ringContent()->addChild(engine::make<engine::Sprite>());
  ringContent()->addChild(Atlases::mcCommon().createImage("Circle"))->setScale(CENTRE_SCALE);
}

void ProgressRingBig::update(int piecesAvailable, int targetPieces) {
  updateCompleteness(std::min(1.0, static_cast<double>(piecesAvailable) / targetPieces));
}

void ProgressRingBig::buildAndShine() {
  constexpr auto PROGRESS = engine::property<&ProgressRingBig::ringAnimationProgress,
                                             &ProgressRingBig::setRingAnimationProgress>;
  setRingAnimationProgress(0);
  engine::tween(engine::share(this), FILL_SECONDS)
      .to(PROGRESS, 1)
      .ease(engine::ease::quadIn)
      .onEnd(this, &ProgressRingBig::shine);
}

void ProgressRingBig::setRingAnimationProgress(double progress) {
  ringAnimationProgress_ = progress;
  updateCompleteness(progress);
}

void ProgressRingBig::shine() {
  rays_ = raysLayer_->addChild(Atlases::mcCommon().createImage("rays"));
  rays_->setScale(SHINE_SCALE);
  rays_->setAlpha(SHINE_ALPHA);
  speed_ = SPIN_START;
  engine::AnimationClock::stage().frame.add(this, &ProgressRingBig::spin);
  animationFinished.dispatch();
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
}

void ProgressRingBig::spin() {
  if (speed_ > SPIN_LEAST) speed_ *= SPIN_SLOWER;
  rays_->setRotation(rays_->rotation() + std::numbers::pi * speed_);
}

}  // namespace tarso
