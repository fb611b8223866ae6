/*
 * Stacks a quiz card for each type in one panel and closes by itself once no card is open. Until
 * then the close button and a press on the background dispatch onManualClose; afterwards
 * manualClose_ is false, both do nothing, and onAutoClose comes instead. The cards are placed anew
 * on a resize, because the panel's height can change with it.
 */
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
  for (const std::string& type : types_) {
    const auto card =
        panelView()->addChild(engine::make<DailyQuizFeedItemViewForPopup>(type, date_));
    card->onAnswered.add(this, &DailyQuizPopup::handleAnswered);
    cards_.push_back(card);
  }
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
    // Several cards in a short landscape go without headers. This comes before getHeight(), which
    // may depend on it.
    card->showHeader(cards_.size() == 1 || !Dimentions::isShortLandscape());
    card->setPosition(OUTER_PADDING, y);
    y += card->getHeight() + INNER_PADDING;
  }
  // The gap after the last card gives way to the close button. With paddings of 20 and 10 and two
  // cards of 200, y ends at 440 and the height is 480.
  panelHeight_ = y - INNER_PADDING + CLOSE_HEIGHT;
}

void DailyQuizPopup::onResize() {
  const double before = panelHeight_;
  placeCards();
  if (panelHeight_ != before) return updatePanelBgHeight();
  PanelBase::onResize();
  // In the middle, but where the header would lie over it.
  const double middle = (Dimentions::GAME_HEIGHT - panelHeight_ * panelView()->scaleY()) / 2;
  // With a game height of 800, a panel of 700 would start at 50; a header of 60 and a padding of
  // 20 move it to 80.
  panelView()->setY(std::max(middle, Dimentions::HEADER_HEIGHT + OUTER_PADDING));
}

void DailyQuizPopup::handleBgPress() {
  if (manualClose_) onManualClose.dispatch();
}

void DailyQuizPopup::handleAnswered(bool isRight) {
  // Only an answer that leaves no card open goes further.
  if (std::any_of(cards_.begin(), cards_.end(), [](const auto& card) { return card->isOpen(); })) {
    return;
  }
  manualClose_ = false;
  dimClose();
  const HeaderView* header = HeaderView::currentHeader();  // the copy above this popup
  // In these cases there is no coin animation to wait for, so a delay gives the time to read the
  // result.
  if (!isRight || !header || !header->currencyView()) {
    engine::delay(SECONDS_TO_READ, this, [this, isRight] { onAutoClose.dispatch(isRight); });
    return;
  }
  // With a right answer the popup stays until the coins have arrived in the header.
  header->currencyView()->currencyAnimationFinishedSignal.addOnce(
      this, [this] { onAutoClose.dispatch(true); });
}

}  // namespace tarso
