/*
 * Slides a clue in when the word spinner has stopped and out again before the next puzzle. A press
 * on the button disables the screen and dispatches shuffleSignal, and the listener decides what
 * follows. exitForShuffle() leaves the old label and clue in TransitConfig, then sends the clue up
 * and tells the spinner to use its short spin. The button may be null, so outside init() it is
 * tested before use.
 */
#include "screens/cluescreens/ClueScreenShuffle.h"

#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "screens/cluescreens/ShuffleButton.h"
#include "screens/transit/ShuffleWordSpinner.h"
#include "screens/transit/TransitConfig.h"
#include "sound/Sounds.h"
#include "ui/buttons/HintButton.h"

namespace tarso {

ClueScreenShuffle::ClueScreenShuffle(ClueData clueData, bool useInverseColour, std::string clueType,
                                     bool showShuffleButton)
    : ClueScreen(std::move(clueData), useInverseColour),
      clueType_(std::move(clueType)),
      showShuffleButton_(showShuffleButton) {}

void ClueScreenShuffle::init() {
  ClueScreen::init();
  if (!showShuffleButton_) return;
  button_ = ShuffleButton::addTo(*this);
  button_->pressed.add(this, &ClueScreenShuffle::onShufflePress);
}

std::string ClueScreenShuffle::clueLabel() const {
  return Lang::t(clueType_ == GameTypes::MYSTERY_CLUE ? "CLUE_LABEL_MYSTERY"
                                                      : "CLUE_LABEL_REGULAR");
}

void ClueScreenShuffle::enterFromShuffle() {
  enterState(State::Clue);
  // Read before the clue is moved, because the tween has to bring it back here from SHUFFLE_SLIDE
  // below.
  const double place = clueContent()->y();
  clueContent()->setAlpha(1);
  clueContent()->setY(place + ClueDisc::SHUFFLE_SLIDE);
  engine::tween(clueContent(), 0.4).to(engine::Y, place).ease(engine::ease::out);
  fadeInTapLine(0);
  if (button_) button_->enable();
}

void ClueScreenShuffle::onShufflePress() {
  // Further presses end here until the screen is enabled again.
  if (!enabled()) return;
  disable();
  Sounds::playSound(Sounds::FORWARD, 2);
  shuffleSignal.dispatch();
}

void ClueScreenShuffle::exitForShuffle() {
  TransitConfig::oldClueLabel = clueLabel();
  TransitConfig::oldClueString = clueData().clueString;
  disable();
  if (button_) button_->disable();
  // The entrance may still be running, and its tween would pull the clue back towards its place.
  engine::stopTweens(tapLine().get());
  engine::stopTweens(clueContent().get());
  engine::tween(tapLine(), 0.1).to(engine::ALPHA, 0).ease(engine::ease::out);
  engine::tween(clueContent(), 0.1)
      .to(engine::Y, clueContent()->y() - ClueDisc::SHUFFLE_SLIDE)
      .ease(engine::ease::out)
      .onEnd([] { ShuffleWordSpinner::instance().useShortSpinOnce(); });
}

void ClueScreenShuffle::onBackgroundPress() {
  ClueScreen::onBackgroundPress();
  if (button_) button_->exit();
}

void ClueScreenShuffle::onResize() {
  ClueScreen::onResize();
  if (button_) button_->placeFirst();
}

void ClueScreenShuffle::destroy() {
  if (button_) button_->destroy();
  // The spinner is shared and outlives this screen, so it must not go on for it.
  ShuffleWordSpinner::instance().abort();
  ClueScreen::destroy();
}

}  // namespace tarso
