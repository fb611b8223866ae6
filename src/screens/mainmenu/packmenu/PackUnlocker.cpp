#include "screens/mainmenu/packmenu/PackUnlocker.h"

#include "appconfig/packs/PackIds.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/PackData.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "utils/StringUtils.h"

namespace tarso {

void PackUnlocker::offer(const std::shared_ptr<PackData>& pack) {
  if (PackIds::instance().isLevelLockedPrefix(PackIds::getPrefix(pack->id))) {
    const int level = LevelRequirements::instance().getRequiredLevelForPack(pack->id);
    return PopupManager::instance().showLevelSummaryPopup({}, "need_higher_level", level);
  }
  if (!pack->unlockableWithCoins) return;
  const std::string question = StringUtils::replaceFirst(
      Lang::t("CONF_UNLOCK_PACK_BODY", "<PACK_NAME>", pack->getPackName()), "<COIN_COST>",
      std::to_string(pack->coinCost));
  PopupManager::instance().showDialog(
      Lang::t("CONF_UNLOCK_PACK_TITLE"), question, ButtonData::CANCEL_OK(),
      {this,
       [this, pack](int button) { button == 1 ? buy(pack) : Sounds::playSound(Sounds::BACK); }},
      {.showBuyCoins = true});
}

void PackUnlocker::buy(const std::shared_ptr<PackData>& pack) {
  if (!StoreCoins::instance().enoughCoins(pack->coinCost)) {
    PopupManager::instance().showGetCurrencyScreen();
    return;
  }
  IGameProgress& progress = UserData::gameProgress();
  progress.unlockPack(pack);
  Sounds::playSound(Sounds::SUCCESS);
  progress.save(true, true);
  StoreCoins::instance().spendCoins(pack->coinCost, progress.getNumUnlockedPacks());
  Tracking::instance().logEvent("unlock_pack", {{"referer", "pack_menu_coins"}});
}

}  // namespace tarso
