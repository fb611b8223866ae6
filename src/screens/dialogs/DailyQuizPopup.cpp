#include "screens/dialogs/DailyQuizPopup.h"

#include <algorithm>

#include "appearance/Dimentions.h"
#include "engine/motion/AnimationClock.h"
#include "feed/feeditemviews/DailyQuizFeedItemView.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderCurrencyView.h"
#include "ui/header/HeaderView.h"

namespace tarso {

namespace {

constexpr double CLOSE_HEIGHT = 50;
constexpr double SECONDS_TO_READ = 1;

}  // namespace

void DailyQuizPopup::drawContent() {
  for (std::size_t i = 0; i < types_.size(); ++i) {
    const auto card =
        panelView()->addChild(engine::make<DailyQuizFeedItemViewForPopup>(types_[i], date_));
    card->onAnswered.add(this, [this, i](bool isRight) { handleAnswered(i, isRight); });
    cards_.push_back(card);
  }
  answered_.resize(cards_.size());
  placeCards();
  drawClose({}, engine::Rect{0, 0, PANEL_WIDTH, CLOSE_HEIGHT},
            {this, [this] {
               if (!manualClose_) return;
               Sounds::playSound(Sounds::FORWARD);
               onManualClose.dispatch();
             }});
}

void DailyQuizPopup::placeCards() {
  double y = OUTER_PADDING;
  for (const auto& card : cards_) {
    card->showHeader(cards_.size() == 1 || !Dimentions::isShortLandscape());
    card->setPosition(OUTER_PADDING, y);
    y += card->getHeight() + INNER_PADDING;
  }
  panelHeight_ = y - INNER_PADDING + CLOSE_HEIGHT;
}

void DailyQuizPopup::onResize() {
  const double before = panelHeight_;
  placeCards();
  if (panelHeight_ != before) return updatePanelBgHeight();
  PanelBase::onResize();
  // In the middle, but where the header would lie over it.
  const double middle = (Dimentions::GAME_HEIGHT - panelHeight_ * panelView()->scaleY()) / 2;
  panelView()->setY(std::max(middle, Dimentions::HEADER_HEIGHT + OUTER_PADDING));
}

void DailyQuizPopup::handleBgPress() {
  if (manualClose_) onManualClose.dispatch();
}

void DailyQuizPopup::handleAnswered(std::size_t card, bool isRight) {
  answered_[card] = true;
  if (std::find(answered_.begin(), answered_.end(), false) != answered_.end()) return;
  manualClose_ = false;
  dimClose();
  const HeaderView* header = HeaderView::currentHeader();  // the copy above this popup
  if (!isRight || !header || !header->currencyView()) {
    engine::delay(SECONDS_TO_READ, this, [this, isRight] { onAutoClose.dispatch(isRight); });
    return;
  }
  header->currencyView()->currencyAnimationFinishedSignal.addOnce(
      this, [this] { onAutoClose.dispatch(true); });
}

}  // namespace tarso
