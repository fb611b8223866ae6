#include "game/menus/PauseMenu.h"

#include "appconfig/GameConfig.h"
#include "appconfig/SoftCurrencyKeys.h"
#include "appconfig/menus/MainMenu.h"
#include "debug/Debug.h"
#include "engine/base/Text.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "locaisation/Lang.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreUGC.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"
#include "ui/header/HeaderView.h"

namespace tarso {
namespace {

constexpr double PAUSE_ROW_STEP = UIButtonBase::HEIGHT + PanelBase::INNER_PADDING;

}  // namespace

PauseMenu::PauseMenu(const GameInitData& launch)
    : PanelBase(GameConfig::instance().usesHeader()), launch_(launch) {}

PauseMenu::~PauseMenu() = default;

void PauseMenu::init() {
  PanelBase::init();
  initHeader();
}

void PauseMenu::initHeader() {
  headerView_ = addChild(engine::make<HeaderView>(
      HeaderView::Options{.includeCoinsCounter = true, .includeAdsCounter = true}));
  headerView_->buttonPressed.add(this, [this] { cancelSignal.dispatch(); });
}

void PauseMenu::drawContent() {
  addWayToMenu();
  addRow({Lang::t("PAUSE_MENU_RESTART"), "IconRestore"}, tell(restartSignal));
  if (canSkip()) addSkip();
  if (launch_.isUGCPuzzle) addReportAndRate();
  addRow({Lang::t("PAUSE_MENU_CONTINUE"), UIButtonBase::INVISIBLE_ICON}, tell(cancelSignal));
  if (Debug::SHOW_SOLVE_BUTTONS) {
    addRow({"SOLVE", UIButtonBase::INVISIBLE_ICON}, tell(solveSignal));
  }
}

void PauseMenu::addWayToMenu() {
  if (MainMenu::instance().hasHomeScreen())
    addRow({Lang::t("MENU_HOME"), "HomeIcon"}, tell(homeSignal));
  else
    addRow({Lang::t("PAUSE_MENU_BACK_TO_MENU"), "BackIcon"}, tell(quitSignal));
}

bool PauseMenu::canSkip() const {
  if (!launch_.isSkippable() || launch_.referer == PuzzleReferer::UNRATED) return false;
  const auto progress =
      launch_.packData ? UserData::gameProgress().getPackProgress(launch_.packData->id) : nullptr;
  return !progress || progress->getPuzzleCompleteStatus(launch_.puzzleData->index) !=
                          PuzzleCompleteStatus::COMPLETED;
}

void PauseMenu::addSkip() {
  const int price = currencyValue(SoftCurrencyKeys::CURRENCY_COST_SKIP);
  addRow({Lang::t("HINT_SKIP"), "IconSkip", price},
         {this, [this, price] {
            StoreCoins& coins = StoreCoins::instance();
            if (!coins.enoughCoins(price)) {
              PopupManager::instance().showGetCurrencyScreen();
              return;
            }
            if (price > 0) coins.spendCoins(price);
            skipSignal.dispatch();
          }});
}

void PauseMenu::addReportAndRate() {
  StoreUGC& store = StoreUGC::instance();
  if (store.hasReportedUGCPuzzle(launch_.UGCPuzzleCode))
    addRow({"REPORTED", "IconReport"});
  else
    addRow({"REPORT PUZZLE", "IconReport"}, tell(reportSignal, Sounds::AFFIRM));
  if (!launch_.isRated() && !launch_.isRatable()) return;
  if (store.hasRatedUGCPuzzle(launch_.UGCPuzzleCode))
    addRow({"RATED", "IconRate"});
  else
    addRow({"RATE PUZZLE", "IconRate"}, tell(rateSignal, Sounds::AFFIRM));
}

engine::Callback<> PauseMenu::tell(engine::Signal<>& signal, const char* sound) {
  return {this, [&signal, sound] {
            Sounds::playSound(sound);
            signal.dispatch();
          }};
}

void PauseMenu::addRow(const Row& row, const engine::Callback<>& action) {
  const auto data = ButtonData::fromLabel(row.label);
  data->align = engine::HorizontalAlign::Left;
  data->iconName = row.icon;
  data->coinValue = row.price;
  data->disabled = !action;
  const auto button = panelView()->addChild(UIFactory::createButton(data, UIButtonBase::WIDTH));
  button->setPosition(PANEL_WIDTH / 2,
                      OUTER_PADDING + UIButtonBase::HEIGHT / 2 + PAUSE_ROW_STEP * rows_++);
  if (action) button->released.add(action);
}

double PauseMenu::getPanelHeight() const { return PAUSE_ROW_STEP * rows_ + OUTER_PADDING; }

void PauseMenu::destroy() {
  if (headerView_) headerView_->destroy();
  PanelBase::destroy();
}

}  // namespace tarso
