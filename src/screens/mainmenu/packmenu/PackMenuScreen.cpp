#include "screens/mainmenu/packmenu/PackMenuScreen.h"

#include <map>
#include <string_view>

#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/Dimentions.h"
#include "engine/controls/ListArranger.h"
#include "engine/device/Browser.h"
#include "models/packs/PackData.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "screens/ScrollingContent.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "screens/mainmenu/packmenu/PackMenuItemCollection.h"
#include "screens/mainmenu/packmenu/PackMenuItemPack.h"
#include "screens/mainmenu/packmenu/PackMenuRows.h"
#include "screens/mainmenu/packmenu/PackUnlocker.h"
#include "sound/Sounds.h"
#include "ui/MenuGround.h"
#include "ui/header/HeaderViewPackMenu.h"
#include "utils/SignalDispatcher.h"

namespace tarso {

using Types = PackMenuTypes;

PackMenuScreen::PackMenuScreen(Options options)
    : options_(std::move(options)),
      firstIconIndex_(PackMenuItemCollection::nextIconIndex),
      unlocker_(engine::make<PackUnlocker>()) {}

PackMenuScreen::~PackMenuScreen() = default;

void PackMenuScreen::draw() {
  addChild(engine::make<MenuGround>())->setTouchable(true);  // swipes begin there too
  ScrollingScreen::draw();
}

void PackMenuScreen::addItems() { addRows(); }

void PackMenuScreen::addRows() {
  rows_ = std::make_unique<PackMenuRows>(options_.packMenuIcons);
  for (const MenuEntry& entry : options_.contents) rows_->add(entry);
  for (const auto& row : rows_->all()) {
    list().add(row);
    if (const auto item = std::dynamic_pointer_cast<PackMenuItem>(row)) {
      item->redrawSignal.add(this, [this, item = item.get()] { scrollToRow(*item); });
    }
  }
  scrollingContent()->allowScrollingPastMeasuredHeightY = -rows_->unreachedHeight(getItemSpace());
  updateListSize();
}

void PackMenuScreen::redraw() {
  if (AppMain::instance().inSuspend) return;
  for (const auto& row : rows_->all()) {
    list().remove(row.get());
    row->destroy();
  }
  PackMenuItemCollection::nextIconIndex = firstIconIndex_;  // the same pictures again
  addRows();
  onResize();
}

void PackMenuScreen::initHeader() {
  header_ = addChild(createHeader());
  header_->hideWhenShowingPopups();
}

std::shared_ptr<HeaderView> PackMenuScreen::createHeader() {
  const auto header = engine::make<HeaderViewPackMenu>(options_.headerText);
  header->buttonPressed.add(this, [this] {
    Sounds::playSound(Sounds::FORWARD);
    backSignal.dispatch();
  });
  return header;
}

void PackMenuScreen::refreshCoins() {
  if (header_) header_->refreshCurrency();
}

void PackMenuScreen::handleAddedToStage() {
  ScrollingScreen::handleAddedToStage();
  if (const auto row = rows_->toPresent()) scrollToRow(*row);
}

/// A little below the top, so that its neighbours are seen too.
void PackMenuScreen::scrollToRow(const engine::DisplayObject& row) {
  const double wanted = Dimentions::GAME_HEIGHT / 4;
  scrollTo(getScrollingContentPosition() + wanted - row.toGlobal({0, 0}).y);
}

std::shared_ptr<PackMenuItemCollection> PackMenuScreen::getPackMenuItemCollection(
    int collectionIndex) const {
  const auto& collections = rows_->collections();
  const auto index = static_cast<std::size_t>(collectionIndex);
  return index < collections.size() ? collections[index] : nullptr;
}

void PackMenuScreen::handleSelectItem(ScrollerButton& row) {
  const auto keepAlive = engine::share(&row);  // a press may rebuild the list
  if (const auto* pack = dynamic_cast<PackMenuItemPack*>(&row)) {
    return handlePackPress(pack->packData());
  }
  if (const auto* collection = dynamic_cast<PackMenuItemCollection*>(&row)) {
    return collectionDrillSignal.dispatch(*collection);
  }
  static const std::map<std::string_view, const char*> SIGNALS = {
      {Types::NEWS, MenuSignalTypes::SELECT_NEWS},
      {Types::DAILY_SHUFFLE, MenuSignalTypes::SELECT_DAILY_SHUFFLE},
      {Types::UNRATED_PUZZLES, MenuSignalTypes::SELECT_UNRATED_PUZZLES},
      {Types::CREATE_PUZZLE, MenuSignalTypes::CREATE_UGC_PUZZLE},
      {Types::CREATE_JIGSAW, MenuSignalTypes::CREATE_UGC_JIGSAW},
      {Types::ENTER_PUZZLE_CODE, MenuSignalTypes::ENTER_UGC_PUZZLE_CODE},
  };
  const auto signal = SIGNALS.find(row.buttonId);
  const auto* page = std::any_cast<std::string>(&row.extraData);
  if (signal == SIGNALS.end() && !page) return;
  Sounds::playSound(Sounds::FORWARD);
  page ? void(engine::Browser::instance().open(*page)) : report(signal->second);
}

void PackMenuScreen::handlePackPress(const std::shared_ptr<PackData>& pack) {
  Sounds::playSound(Sounds::FORWARD);
  if (UserData::gameProgress().packIsLocked(pack->id)) return unlocker_->offer(pack);
  report(MenuSignalTypes::SELECT_PACK, pack);
}

void PackMenuScreen::handleBackGesture() {
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void PackMenuScreen::report(const char* menuSignalType, const std::any& value) {
  options_.signalDispatcher->signal.dispatch(menuSignalType, value);
}

}  // namespace tarso
