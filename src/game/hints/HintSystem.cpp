/*
 * Builds the column of buttons beside a puzzle, lets it enter and leave, and turns presses into
 * signals or into the hint menu. Each button goes through addButton into one list, whose order
 * settles the layout and which is walked again to enter, highlight and destroy them. They have no
 * place until onResize and stay out of sight until enterButtonsForFirstTime, which also starts the
 * poll for the free hint. That poll offers the free hint once something can pay for it;
 * playVideoThen takes the offer away again while the advert runs.
 */
#include "game/hints/HintSystem.h"

#include "appconfig/DevBuild.h"
#include "appconfig/GameConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/packs/TutorialLevels.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"
#include "engine/motion/DelayedCall.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/hints/HintAdverts.h"
#include "game/hints/HintStatus.h"
#include "game/hints/HintSystemJigsaw.h"
#include "game/hints/HintSystemWord.h"
#include "game/menus/HintMenu.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/StoreHintTokens.h"
#include "resources/Atlases.h"
#include "screens/dialogs/PopupManager.h"
#include "services/adverts/VideoAds.h"
#include "sound/Sounds.h"
#include "ui/buttons/HintButton.h"
#include "utils/NumberUtils.h"

namespace tarso {

using engine::Sprite;

namespace {

constexpr double FREE_HINT_POLL_SECONDS = 5;

}  // namespace

std::shared_ptr<HintSystem> HintSystem::instantiate(Sprite& hud, const GameInitData& launch,
                                                    GameModel& model) {
  if (launch.isJigsaw()) return HintSystemJigsaw::instantiate(hud, launch, model);
  return engine::make<HintSystemWord>(hud, launch, model);
}

HintSystem::HintSystem(Sprite& hud, const GameInitData& launch, GameModel& model)
    : hud_(hud), launch_(launch), model_(model) {}

HintSystem::~HintSystem() = default;

// Not done in the constructor, because initButtons is virtual and a subclass's version wouldn't be
// reached from there. The holder comes first, since createFace puts every button into it.
void HintSystem::init() {
  Object::init();
  holder_ = hud_.addChild(engine::make<Sprite>());
  initButtons();
}

const HintStatus& HintSystem::hintStatus() const {
  // Static because a reference to it is returned. Its canHint is false, so a subclass that doesn't
  // override hintStatus gets neither the hint button nor the free one.
  static const HintStatus NOTHING;
  return NOTHING;
}

// The buttons

void HintSystem::initButtons() {
  // The free hint has to come directly after the ordinary hint: onResize gives it the same place
  // by looking one button ahead.
  if (shouldShowHintButton()) initHintButton();
  if (shouldShowFreeHintButton()) initFreeHintButton();
  if (shouldShowShareButton()) initShareButton();
  if (shouldShowFreeSkipButton()) initFreeSkipButton();
}

// Makes three nested sprites, so that the button can move or scale each layer by itself. The
// ground is added before the icon, which therefore lies on top of it.
HintSystem::Face HintSystem::createFace(const std::string& imageName, const std::string& ground,
                                        engine::Colour groundColour) const {
  Face face;
  face.outer = holder_->addChild(engine::make<Sprite>());
  face.middle = face.outer->addChild(engine::make<Sprite>());
  face.inner = face.middle->addChild(engine::make<Sprite>());
  const auto paper = face.inner->addChild(Atlases::mcGame().createImage(ground));
  paper->setSize(90, 40);
  paper->setColour(groundColour);
  face.icon = face.inner->addChild(Atlases::mcGame().createImage(imageName));
  return face;
}

void HintSystem::addButton(const std::shared_ptr<HintButton>& button,
                           const std::string& buttonName) {
  button->buttonName = buttonName;
  button->exit(false);
  buttons_.push_back(button);
}

std::shared_ptr<HintButton> HintSystem::createHintButton(const std::string& imageName,
                                                         const std::string& buttonName) {
  const Face face = createFace(imageName);
  auto button = engine::make<HintButton>(face.outer, face.middle, face.inner, face.icon);
  addButton(button, buttonName);
  return button;
}

void HintSystem::initHintButton() {
  hintButton_ = createHintButton(getHintImageName(), "hint");
  hintButton_->released.add(this, &HintSystem::handleHintPress);
  // Otherwise the button is switched off and unseen, but it stays in the list and keeps its slot
  // in the column for the free hint to lie on.
  if (shouldShowHintButtonWithoutVideo()) return;
  hintButton_->disable();
  hintButton_->outer()->setVisible(false);
  hintButton_->outer()->setTouchable(false);
}

void HintSystem::initFreeHintButton() {
  freeHintButton_ = createHintButton(getFreeHintImageName(), "freeHint");
  freeHintButton_->released.add(this, &HintSystem::handleHintPress);
  // Without this button the state stays Never, and enterButtonsForFirstTime starts no poll.
  freeHint_ = FreeHint::Waiting;
}

void HintSystem::initShareButton() {
  createHintButton("ShareButton", "share")->released.add(this, [this] {
    shareButtonPressedSignal.dispatch();
  });
}

void HintSystem::initFreeSkipButton() {
  createHintButton("FreeSkipButton", "freeSkip")->released.add(this, [this] {
    resetHilightTimers();
    freeSkipSignal.dispatch();
  });
}

bool HintSystem::shouldShowHintButton() const {
  const bool isTooEarly = launch_.comesBefore(TutorialLevels::getLevelHint());
  return (!isTooEarly || DevBuild::instance().adminMode()) && hintStatus().canHint();
}

bool HintSystem::shouldShowFreeHintButton() const {
  return !VideoAdsModel::instance().noAdsVIP() &&
         !launch_.comesBefore(TutorialLevels::getLevelFreeHint()) && hintStatus().canHint();
}

bool HintSystem::shouldShowShareButton() const {
  return launch_.isUGCPuzzle && launch_.referer != PuzzleReferer::UNRATED &&
         !DevBuild::instance().adminMode();
}

bool HintSystem::shouldShowFreeSkipButton() const {
  return launch_.referer == PuzzleReferer::UNRATED;
}

// Call it after the status has changed, for it asks canHint. A second call finds both members null
// and does nothing to them.
void HintSystem::hideHintButtonIfNoMoreHints() {
  if (hintStatus().canHint()) return;
  for (auto* button : {&freeHintButton_, &hintButton_}) {
    if (!*button) continue;
    // Erased while the member still holds the button, as that is what the list is searched for.
    // The member is then null before destroy runs, and checkFreeHint and playVideoThen take null
    // to mean that there is no free hint. The closing onResize fills the gap.
    std::erase(buttons_, *button);
    std::exchange(*button, nullptr)->destroy();
  }
  onResize();
}

// The column

double HintSystem::getButtonX() const { return HintButton::columnX(); }

void HintSystem::onResize() {
  double y = HintButton::BUTTON_Y_OFFET_1;
  if (GameConfig::instance().usesHeader()) y += Dimentions::HEADER_HEIGHT;
  if (Dimentions::ALLOW_FOR_NOTCH) y += Dimentions::NOTCH_HEIGHT;
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    buttons_[i]->outer()->setPosition(getButtonX(), y);
    // The free hint lies on the ordinary one.
    if (i + 1 < buttons_.size() && buttons_[i + 1] != freeHintButton_) y += HintButton::SPACING_Y;
  }
}

void HintSystem::enterButtonsForFirstTime(double delay) {
  holder_->setVisible(true);
  enterButtonsNormal(delay);
  resetHilightTimers();
  if (!shouldShowFreeHintButton()) return;
  if (!PlatformConfig::IS_SIMULATOR) VideoAds::instance().cacheVideo();
  // The + 1 counts the level that teaches hints among the early ones: a video is cached there, but
  // no free hint is offered unless in admin mode.
  const bool isEarly = launch_.comesBefore(TutorialLevels::getLevelHint() + 1);
  if (freeHint_ == FreeHint::Never || (isEarly && !DevBuild::instance().adminMode())) return;
  freeHintPoll_ = engine::delay(FREE_HINT_POLL_SECONDS, this, &HintSystem::checkFreeHint);
}

void HintSystem::enterButtons(double delay, const HintButton* except) {
  for (const auto& button : buttons_) {
    if (button.get() == except) continue;
    // A free hint that is still waiting, or taken, would cover the ordinary button that it lies
    // on.
    if (button == freeHintButton_ && freeHint_ != FreeHint::Showing) continue;
    // A button that is already in view is first put out of sight, so that it can enter afresh.
    button->exit(false);
    button->enter(delay);
  }
}

void HintSystem::hideButtons() { holder_->setVisible(false); }

void HintSystem::unhideButtons() {
  holder_->setVisible(true);
  enterButtonsNormal();
}

void HintSystem::resetHilightTimers() {
  for (const auto& button : buttons_) button->resetHilightTimer();
}

void HintSystem::onPuzzleComplete() {
  for (const auto& button : buttons_) button->exit();
  // checkFreeHint renews itself each time, so without this it would go on offering hints over a
  // finished puzzle.
  if (freeHintPoll_) freeHintPoll_->cancel();
}

void HintSystem::destroy() {
  for (const auto& button : buttons_) button->destroy();
  buttons_.clear();
  holder_->destroy();
  markDestroyed();
}

// What a press leads to

void HintSystem::handleHintPress() {
  hintButtonPressedSignal.dispatch();
  showHintMenu();
}

void HintSystem::showHintMenu() {
  const auto menu = createHintMenu();
  menu->cancelSignal.add(this, &HintSystem::onMenuCancelled);
  // The menu is closed before the signal goes out, so listeners don't solve the puzzle beneath an
  // open popup.
  menu->solveSignal.add(this, [this] {
    closeHintMenu();
    solveSignal.dispatch();
  });
  Sounds::playSound(Sounds::OPEN_HINTS);
  PopupManager::instance().showAsPopup(menu, {.blur = true});
}

std::shared_ptr<HintMenu> HintSystem::createHintMenu() { return engine::make<HintMenu>(launch_); }

void HintSystem::closeHintMenu() { PopupManager::instance().hidePopup(); }

void HintSystem::onMenuCancelled() {
  Sounds::playSound(Sounds::BACK);
  closeHintMenu();
  // A subclass can keep the column hidden here, by way of canShowHintButtonNow.
  if (canShowHintButtonNow()) unhideButtons();
}

bool HintSystem::isHintTutorial() const {
  const int index = launch_.puzzleData->index;
  return launch_.isStarterPack() &&
         (index == TutorialLevels::getLevelHint() || index == TutorialLevels::getLevelJigsaw());
}

void HintSystem::trackHint() const {
  if (!launch_.packData) return;
  // Puzzle 7 of a pack with the id "abc" is logged as "abc_07". Without pack data there is no id
  // to log, hence the return above.
  const std::string number = NumberUtils::zeroPad(launch_.puzzleData->index, 2);
  Tracking::instance().logEvent("use_hint", {{"puzzle", launch_.packData->id + "_" + number}});
}

// The free hint

void HintSystem::checkFreeHint() {
  // The delay fires once, so the next check is booked before anything can return. The poll thus
  // goes on while an offer is showing and after one was taken, and a taken hint can be offered
  // again if its button still exists.
  freeHintPoll_ = engine::delay(FREE_HINT_POLL_SECONDS, this, &HintSystem::checkFreeHint);
  // A hidden column, as during an advert, or an open popup puts the offer off to a later check.
  const bool mayShow = freeHintButton_ && freeHint_ != FreeHint::Showing &&
                       shouldShowFreeHintButton() && holder_->visible() && hud_.visible() &&
                       canShowHintButtonNow() && !PopupManager::instance().isShowingSomthing();
  if (!mayShow || !canPayFreeHint()) return;
  freeHint_ = FreeHint::Showing;
  freeHintButton_->enter(0, true, shouldEnterFreeHintAsFade());
  resetHilightTimers();
}

// One of the three is enough: an advert that is ready, a hint that needs none, or a token.
bool HintSystem::canPayFreeHint() const {
  return HintAdverts::isAnyReady() || allowFreeHintWithoutVideo() ||
         StoreHintTokens::instance().hasTokens();
}

// The menu goes first in both cases, so that neither the hint nor the advert appears behind it.
void HintSystem::handleFreeHint(const engine::Callback<>& grant) {
  closeHintMenu();
  if (allowFreeHintWithoutVideo())
    grant();
  else
    playVideoThen(grant);
}

void HintSystem::playVideoThen(const engine::Callback<>& grant) {
  hideButtons();
  if (freeHintButton_) {
    freeHintButton_->exit(false);
    // Set before the advert is asked for, because showThen may grant at once and the grant may
    // bring the column back. enterButtons then leaves the free hint out until the poll offers it
    // again.
    freeHint_ = FreeHint::Taken;
  }
  HintAdverts::showThen(grant);
}

}  // namespace tarso
