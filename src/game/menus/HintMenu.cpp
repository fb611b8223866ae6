/*
 * Builds a column of hint buttons, takes the coins for those that have a price and reports each
 * choice by a signal. drawContent calls the hooks of the subclasses in turn; each button they add
 * is placed at offsetY_ and moves it down a row, so the order of the calls is the order on the
 * screen. The height of the panel follows from where offsetY_ ends. Coins are spent before an
 * action runs, so whoever listens to it must not charge again.
 */
#include "game/menus/HintMenu.h"

#include <algorithm>

#include "appconfig/DevBuild.h"
#include "appconfig/GameConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/text/TextField.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/tutorial/UpsellTooltip.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "particles/NiceLayeredShine.h"
#include "persistance/StoreCoins.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "screens/dialogs/PopupManager.h"
#include "services/adverts/VideoAds.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"
#include "ui/header/HeaderViewUpsell.h"

namespace tarso {
namespace {

constexpr double ROW_STEP = UIButtonBase::HEIGHT + PanelBase::INNER_PADDING;
constexpr double CLOSE_LINE_SPACE = 48;   // below the rows
constexpr double CLOSE_LINE_HEIGHT = 58;  // the text is in the middle of it
constexpr int ENOUGH_COINS = 300;         // who has more is not told where to get some

}  // namespace

HintMenu::HintMenu(const GameInitData& launch)
    : PanelBase(GameConfig::instance().usesHeader()), launch_(launch) {}

HintMenu::~HintMenu() = default;

void HintMenu::init() {
  PanelBase::init();
  if (GameConfig::instance().usesHeader()) initHeader();
}

void HintMenu::initHeader() {
  // With exactly 300 coins the player still counts as short of them.
  const bool isRich = StoreCoins::instance().getCoins() > ENOUGH_COINS;
  headerView_ = addChild(engine::make<HeaderViewUpsell>(isRich ? "" : "Get more coins"));
  headerView_->buttonPressed.add(this, [this] { cancelSignal.dispatch(); });
}

/// On a tablet that lies, many rows would reach under the bubble at the coin counter.
void HintMenu::onResize() {
  PanelBase::onResize();
  const double right = panelView()->x() + panelView()->width();
  // A panel that ends to the left of the bubble's width can't touch it and stays where the base
  // class put it.
  if (!GameConfig::instance().usesHeader() || right < Dimentions::GAME_WIDTH - UpsellTooltip::WIDTH)
    return;
  const double belowBubble =
      Dimentions::HEADER_HEIGHT + UpsellTooltip::HEIGHT + 2 * PanelBase::INNER_PADDING;
  // The lowest place at which the whole panel and its margin still fit on the screen.
  const double lowest = Dimentions::GAME_HEIGHT - OUTER_PADDING - panelView()->height();
  // Moves the panel down only, and no further than it fits. From 60, with 150 below the bubble and
  // 120 as the lowest, it goes to 120; were the lowest 40, it would stay at 60.
  panelView()->setY(std::max(panelView()->y(), std::min(belowBubble, lowest)));
}

// The rows

void HintMenu::drawContent() {
  // Below the rows, where it reaches under the last one; the panel puts it at its lower end.
  drawClose({}, engine::Rect{0, 0, PANEL_WIDTH, CLOSE_LINE_HEIGHT},
            {this, [this] { cancelSignal.dispatch(); }});
  // Rows are placed by their middle, so the first one starts half a button below the margin.
  offsetY_ = OUTER_PADDING + UIButtonBase::HEIGHT / 2;
  initSocialButtons();
  initFreeHint();
  initTypesSpecificButtons();
  if (shouldShowSolveButton()) addSolveButton();
  // Taking the half button off again gives the top of the row that would come next. Three rows
  // make a height of OUTER_PADDING + 3 * ROW_STEP + CLOSE_LINE_SPACE.
  height_ = offsetY_ - UIButtonBase::HEIGHT / 2 + CLOSE_LINE_SPACE;
}

std::shared_ptr<UIButtonBase> HintMenu::placeButton(const std::shared_ptr<ButtonData>& data) {
  const auto button = panelView()->addChild(UIFactory::createButton(data, BUTTON_WIDTH));
  button->setPosition(PANEL_WIDTH / 2, offsetY_);
  offsetY_ += ROW_STEP;
  return button;
}

void HintMenu::addButton(const Row& row, const engine::Callback<>& action) {
  const auto data = ButtonData::fromLabel(row.label);
  data->align = engine::HorizontalAlign::Left;
  data->coinValue = row.coinCost;
  data->videoIcon = row.videoIcon;
  data->disabled = row.disabled;
  const auto button = placeButton(data);
  // A disabled row keeps its place in the column but gets neither action nor shine.
  if (row.disabled) return;
  button->released.add(action);
  shines_.push_back(engine::make<NiceLayeredShine>(
      button, NiceLayeredShine::Options{.delay = 2,
                                        .offset = {-BUTTON_WIDTH / 2, -UIButtonBase::HEIGHT / 2}}));
}

void HintMenu::addPricedButton(const std::string& label, SoftCurrencyKeys price,
                               const engine::Callback<>& action, bool isTracked) {
  // Read once and captured, so that the price shown, checked and spent is the same.
  const int coins = currencyValue(price);
  addButton({.label = label, .coinCost = coins},
            {this, [this, coins, action, isTracked] {
               if (isTracked) trackHint();
               // With too few coins nothing is spent and the action does not run; the player has
               // to press again after getting more.
               if (!StoreCoins::instance().enoughCoins(coins)) {
                 PopupManager::instance().showGetCurrencyScreen();
                 return;
               }
               // Paid before the action, since that may close this very menu.
               StoreCoins::instance().spendCoins(coins);
               action();
             }});
}

bool HintMenu::canVideoPay() {
  // Players with noAdsVIP are never offered a video. For the others one must be ready, except on a
  // simulator, where it is taken for granted.
  return !VideoAdsModel::instance().noAdsVIP() &&
         (PlatformConfig::IS_SIMULATOR || VideoAds::instance().hasRewardedVideo());
}

bool HintMenu::shouldShowSolveButton() const {
  // The debug flag or the admin mode is enough alone; a moderator also needs a launch from a
  // referer with several puzzles.
  return Debug::SHOW_SOLVE_BUTTONS || DevBuild::instance().adminMode() ||
         (PuzzleReferer::isMultiPuzzleReferer(launch_.referer) &&
          StoreSpecialCodes::instance().isTarsoModerator());
}

void HintMenu::addSolveButton() {
  // Goes straight to placeButton, so this row has no price, no shine and no left alignment.
  placeButton(ButtonData::fromLabel("SOLVE"))->released.add(this, [this] {
    solveSignal.dispatch();
  });
}

void HintMenu::trackHint() const {
  if (launch_.packData) Tracking::instance().logEvent("use_hint");
}

void HintMenu::destroy() {
  // The shines were made for the panel's buttons, so they are let go before the panel is
  // destroyed.
  shines_.clear();
  if (headerView_) headerView_->destroy();
  PanelBase::destroy();
}

}  // namespace tarso
