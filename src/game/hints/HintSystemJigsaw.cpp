/*
 * Adds to the common column what a jigsaw needs: buttons and badges for the game modes, a
 * countdown when it is timed, and the hint that reveals the edges. A hint reaches revealEdges from
 * the menu, after a video, or straight from a press, and there the status is changed, the signal
 * sent and the hint buttons removed. The countdown is null in an untimed puzzle, so the overrides
 * that pass on resizing, entering and ending check for it.
 */
#include "game/hints/HintSystemJigsaw.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/DevBuild.h"
#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "game/GameInitData.h"
#include "game/hints/HintSystemJigsaw_MQ.h"
#include "game/hints/JigsawCountdown.h"
#include "game/menus/HintMenu_ClassicJigsaw.h"
#include "game/models/GameModel.h"
#include "sound/Sounds.h"
#include "ui/GameModeButton.h"

namespace tarso {
namespace {

constexpr engine::Point MODE_ICON_PLACE = {20, 5};

}  // namespace

std::shared_ptr<HintSystemJigsaw> HintSystemJigsaw::instantiate(engine::Sprite& hud,
                                                                const GameInitData& launch,
                                                                GameModel& model) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ)
    return engine::make<HintSystemJigsaw_MQ>(hud, launch, model);
  return engine::make<HintSystemJigsaw_Classic>(hud, launch, model);
}

HintSystemJigsaw::~HintSystemJigsaw() = default;

// The column

void HintSystemJigsaw::initButtons() {
  // Added first, these stand at the top, and the hint and its free twin stay next to each other
  // below them.
  initModeButtons();
  HintSystem::initButtons();
  if (launch().activeGameMode.timed) countdown_ = engine::make<JigsawCountdown>(hud());
}

void HintSystemJigsaw::initModeButtons() {
  const GameMode& mode = launch().activeGameMode;
  if (mode.rotation) addModeButton("icon_rotation", Colours::ROTATION_BLUE, &rotateSignal);
  if (mode.mirroring) addModeButton("icon_mirror", Colours::MIRROR_GREEN, &flipSignal);
  if (mode.jumbo) addModeButton("icon_patience", Colours::PATIENCE_RED, nullptr);
  if (mode.blind) addModeButton("icon_blind", Colours::BLIND_PURPLE, nullptr);
}

/// One that can't be pressed is a badge: an outline alone, without a shine.
void HintSystemJigsaw::addModeButton(const std::string& icon, engine::Colour colour,
                                     engine::Signal<>* pressed) {
  const Face face = createFace(icon, pressed ? "HintButton_BG" : "KeylineButton", colour);
  face.icon->setPosition(MODE_ICON_PLACE);
  // A badge has only an outline for its ground, so its icon takes the colour too. On a button the
  // ground carries the colour and the icon keeps its own.
  if (!pressed) face.icon->setColour(colour);
  const auto button = engine::make<GameModeButton>(face.outer, face.middle, face.inner, face.icon,
                                                   pressed != nullptr);
  // The signal is a member of this object and is captured by address, so the button mustn't be
  // pressed once the hint system is gone.
  if (pressed) button->released.add([pressed] { pressed->dispatch(); });
  addButton(button, icon);
}

void HintSystemJigsaw::onResize() {
  HintSystem::onResize();
  if (countdown_) countdown_->onResize();
}

void HintSystemJigsaw::enterButtonsNormal(double delay) {
  HintSystem::enterButtonsNormal(delay);
  if (countdown_) countdown_->enter();
}

void HintSystemJigsaw::onPuzzleComplete() {
  HintSystem::onPuzzleComplete();
  if (countdown_) countdown_->onPuzzleComplete();
}

void HintSystemJigsaw::destroy() {
  HintSystem::destroy();
  if (countdown_) countdown_->destroy();
}

// Both the offer of a free hint and the column's return after a cancelled menu wait for this.
bool HintSystemJigsaw::canShowHintButtonNow() const { return DevBuild::instance().adminMode(); }

// The hint

void HintSystemJigsaw::setEdgesRevealed() {
  status_.jigsawEgdesRevealed = true;
  hideHintButtonIfNoMoreHints();
}

// canHint looks at the edges alone, so the onion skin by itself doesn't take the hint buttons
// away.
void HintSystemJigsaw::setOnionSkinRevealed() {
  status_.jigsawOnionSkinRevealed = true;
  hideHintButtonIfNoMoreHints();
}

std::shared_ptr<HintMenu> HintSystemJigsaw::createHintMenu() {
  return listenTo(engine::make<HintMenu_ClassicJigsaw>(launch(), status_));
}

std::shared_ptr<HintMenu> HintSystemJigsaw::listenTo(
    const std::shared_ptr<HintMenu_ClassicJigsaw>& menu) {
  menu->revealEdgesSignal.add(this, &HintSystemJigsaw::revealEdges);
  // The video's button ends in the same revealEdges, but handleFreeHint first closes the menu and
  // sees to the payment.
  menu->revealEdgesVideoSignal.add(this, [this] {
    handleFreeHint({this, &HintSystemJigsaw::revealEdges});
  });
  return menu;
}

void HintSystemJigsaw::revealEdges() {
  if (model().puzzleComplete()) return;  // while the advert was on its way
  closeHintMenu();
  // playVideoThen has hidden the column, and the hint is what brings it back.
  unhideButtons();
  // Has to be set before hideHintButtonIfNoMoreHints below, which would otherwise find that a hint
  // is still left and keep the buttons.
  status_.jigsawEgdesRevealed = true;
  Sounds::playSound(Sounds::FINISH, 0.5);
  Sounds::playSound(Sounds::HINT_REVEAL_WORD);
  revealEdgesSignal.dispatch();
  hideHintButtonIfNoMoreHints();
  trackHint();
}

void HintSystemJigsaw_Classic::handleHintPress() {
  if (!isHintTutorial()) return HintSystem::handleHintPress();
  // The base handler is passed over here, so its signal has to be sent by hand.
  hintButtonPressedSignal.dispatch();
  revealEdges();
}

// The countdown

void HintSystemJigsaw::playVideoThen(const engine::Callback<>& grant) {
  // Stopped before the advert is asked for: the grant can run inside the call below and may refill
  // the timer, and a pause after that would stop the refilled one.
  if (countdown_) {
    countdown_->pauseTimer();
    countdown_->requireJoinToResume();
  }
  HintSystem::playVideoThen(grant);
}

void HintSystemJigsaw::playVideoThenRefillTimerFromContinue() {
  // Only for a timed puzzle, since the countdown is used without a check.
  playVideoThen({this, [this] { countdown_->refillTimerFromContinue(); }});
}

}  // namespace tarso
