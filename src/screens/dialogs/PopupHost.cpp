#include "screens/dialogs/PopupHost.h"

#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/Sprite.h"
#include "engine/motion/Tween.h"
#include "models/economy/SoftCurrency.h"
#include "ports/Dialogs.h"
#include "screens/dialogs/PopupGround.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderView.h"

namespace tarso {

using D = Dimentions;
using engine::make;
using engine::Sprite;

namespace {
constexpr double FADE_SECONDS = 0.15;
}

void PopupHost::initialise(const std::shared_ptr<Sprite>& blurLayer,
                           const std::shared_ptr<Sprite>& screenHolder,
                           const std::shared_ptr<Sprite>& dialogHolder) {
  blurLayer_ = blurLayer;
  screenHolder_ = screenHolder;
  dialogHolder_ = dialogHolder;
}

void PopupHost::showAsPopup(const std::shared_ptr<engine::DisplayObject>& popup,
                            const PopupOptions& options) {
  if (popup_) hidePopup();
  Dialogs::instance().onShowPopup.dispatch(options.cloneCurrentHeader);
  const auto& layer = options.aboveBusyIndicator ? dialogHolder_ : screenHolder_;
  view_ = layer->addChild(make<Sprite>());
  if (options.blur) {
    view_->addChild(make<PopupGround>(currentScreen_ ? currentScreen_ : blurLayer_));
  }
  popup_ = view_->addChild(popup);
  fadeIn(layer, options.blur);
  const HeaderView* header = options.cloneCurrentHeader ? HeaderView::currentHeader() : nullptr;
  if (header) header_ = layer->addChild(header->cloneForPopop());
}

/// The game must not shine through when one popup follows another, as it would if both were half
/// transparent.
void PopupHost::fadeIn(const std::shared_ptr<Sprite>& layer, bool covers) {
  const auto last = leaving_.lock();
  const bool isUncovered = last && last->parent() == dialogHolder_.get() && layer != dialogHolder_;
  if (isUncovered) return;
  view_->setAlpha(0);
  engine::tween(view_, FADE_SECONDS).to(engine::ALPHA, 1);
  if (!last || !covers) return;
  engine::stopTweens(last.get());
  engine::delay(FADE_SECONDS, last.get(), &Sprite::destroy);
}

void PopupHost::hidePopup() {
  if (popup_) leavePicture();
  if (header_) std::exchange(header_, nullptr)->removeFromParent();
  Dialogs::instance().onHidePopup.dispatch();
  if (!popup_) return;
  std::exchange(popup_, nullptr)->removeFromParent();
  std::exchange(view_, nullptr)->destroy();
}

void PopupHost::leavePicture() {
  if (!view_->stage() || view_->alpha() == 0) return;
  engine::RenderTexture picture(D::GAME_WIDTH, D::GAME_HEIGHT, D::RESOLUTION);
  picture.draw(*view_);
  if (header_) picture.draw(*header_);
  const auto leaving = view_->parent()->addChild(make<Sprite>());
  leaving->addChild(make<engine::Quad>(D::GAME_WIDTH, D::GAME_HEIGHT))->setAlpha(0);
  leaving->addChild(make<engine::Image>(picture.texture()));
  engine::tween(leaving, FADE_SECONDS).to(engine::ALPHA, 0).onEnd(leaving.get(), &Sprite::destroy);
  leaving_ = leaving;
}

template <class Make, class... Values>
void PopupHost::open(Screen& slot, const Make& make, const Values&... values) {
  if (popup_) hidePopup();
  if (slot || !make) return;
  slot = screenHolder_->addChild(make(values...));
  currentScreen_ = slot;
}

void PopupHost::close(Screen& slot) {
  if (!slot) return;
  currentScreen_ = nullptr;
  std::exchange(slot, nullptr)->destroy();
}

PopupHost::Screen PopupHost::showGetCurrencyScreen() {
  const bool isOpen = getCurrencyScreen_ != nullptr;
  if (SoftCurrency::instance().usesConsumableCurrency()) {
    open(getCurrencyScreen_, makeGetCurrencyScreen);
  } else if (popup_) {
    hidePopup();
  }
  if (getCurrencyScreen_ && !isOpen) {
    Sounds::playSound(Sounds::FORWARD);
    onGetCurrencyScreenOpen.dispatch();
  }
  return getCurrencyScreen_;
}

void PopupHost::closeGetCurrencyScreen() { close(getCurrencyScreen_); }

void PopupHost::showAskFriendScreen(const BoardSource& source, const std::string& clue,
                                    bool isMysteryClue) {
  open(askFriendScreen_, makeAskFriendScreen, source, clue, isMysteryClue);
}

void PopupHost::showPictureClueAskFriendScreen(const BoardSource& source,
                                               const std::shared_ptr<engine::Texture>& clue,
                                               double clueScale) {
  open(askFriendScreen_, makePictureClueAskFriendScreen, source, clue, clueScale);
}

void PopupHost::showShareUGCScreen(const BoardSource& source, const SharedPuzzle& puzzle) {
  open(shareUGCScreen_, makeShareUGCScreen, source, puzzle);
}

void PopupHost::closeAnyScreenPopups() {
  closeGetCurrencyScreen();
  closeShareUGCScreen();
  closeAskFriendScreen();
}

}  // namespace tarso
