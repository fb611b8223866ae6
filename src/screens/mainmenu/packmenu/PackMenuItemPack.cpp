/*
 * Chooses the kind of row for a pack and draws its right-hand side: a price while it is locked,
 * then a count or a tick. Lock and progress are read from the player's data in each draw. The row
 * remembers whether it was drawn as locked, and an unlock signal redraws it only in that case. A
 * subclass with its own right-hand side must therefore call noteLocked() as well.
 */
#include "screens/mainmenu/packmenu/PackMenuItemPack.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/text/TextField.h"
#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "resources/Fonts.h"
#include "screens/mainmenu/packmenu/PackMenuItemPackCeleb.h"
#include "screens/mainmenu/packmenu/PackMenuItemPack_MQ.h"
#include "ui/PriceBox.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double PRICE_FROM_RIGHT = 15;
constexpr double COUNT_RIGHT = 275;
constexpr int GOLDEN_MODE = 1;
}  // namespace

std::shared_ptr<PackMenuItemPack> PackMenuItemPack::getPackMenuItemPack(
    const std::shared_ptr<PackData>& pack, Content content) {
  const MainMenu& menu = MainMenu::instance();
  content.type = PackMenuTypes::PACK;
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    // The card takes its names from the pack itself, so the texts need no filling in here.
    content.featureType.clear();
    return engine::make<PackMenuItemPack_MQ>(pack, std::move(content));
  }
  if (content.text1.empty()) content.text1 = pack->getCategoryName();
  if (content.text2.empty()) content.text2 = pack->getPackName();
  // Unlike the texts, a symbol given by the caller is replaced.
  content.icon = menu.getPackIconAtlasReference(pack->id, pack->index);
  if (menu.getExtraData(pack->id)) {
    return engine::make<PackMenuItemPackCeleb>(pack, std::move(content));
  }
  return engine::make<PackMenuItemPack>(pack, std::move(content));
}

void PackMenuItemPack::init() {
  PackMenuItem::init();
  UserData::gameProgress().unlockPackSignal.add(this, [this](const std::string& packId) {
    // The redraw asks for the lock again and so clears looksLocked_, after which another signal
    // for this pack does nothing.
    if (packId == pack_->id && looksLocked_) redrawAndShine(showsUnlock_);
  });
}

std::shared_ptr<PackProgress> PackMenuItemPack::progress() const {
  return UserData::gameProgress().getPackProgress(pack_->id);
}

bool PackMenuItemPack::isLocked() const { return UserData::gameProgress().packIsLocked(pack_->id); }

bool PackMenuItemPack::shouldShowNewSpinny() const {
  if (isLocked()) return false;
  const auto known = progress();
  // No stored progress means that the pack is new; with some, it must be marked as new and nothing
  // in it be completed.
  if (!known) return true;
  return known->isNew() && known->getCompletness(pack_->isGolden() ? GOLDEN_MODE : -1) == 0;
}

double PackMenuItemPack::drawRightHandSide() {
  noteLocked();
  if (looksLocked_) return pack_->unlockableWithCoins ? drawCoinBox() : getWidth();
  const auto known = progress();
  // Without stored progress this counts as none solved.
  const int completed = known ? known->getPuzzlesCompleted() : 0;
  return completed == pack_->totalPuzzles ? drawMark("Tick") : drawCount(completed);
}

double PackMenuItemPack::drawCoinBox() {
  const std::string cost = pack_->coinCost == 0 ? "FREE" : std::to_string(pack_->coinCost);
  const auto box = drawing()->addChild(UIFactory::createPriceBoxCoin(cost, Atlases::mcMenu()));
  box->setPosition(getWidth() - box->getWidth() - PRICE_FROM_RIGHT, centred(PriceBox::getHeight()));
  // The left edge of the box, so that the texts end before it.
  return box->x();
}

double PackMenuItemPack::drawCount(int completed) {
  const engine::Colour colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  const auto count = drawing()->addChild(
      UIFactory::createLine(std::to_string(completed) + " / " + std::to_string(pack_->totalPuzzles),
                            Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour), ITEM_HEIGHT));
  count->setTouchable(false);
  // The right edge stays at 275 and the count grows to the left: a width of 40 begins at 235 and
  // leaves the texts 235 - 6 - 60 = 169.
  count->setX(COUNT_RIGHT - count->width());
  return count->x();
}

}  // namespace tarso
