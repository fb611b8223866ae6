#include "models/updates/PackListUpdater.h"

#include "engine/base/Services.h"
#include "models/packs/PackDataManager.h"
#include "ports/BusyIndicator.h"
#include "ports/ConnectionChecker.h"
#include "ports/PopupManager.h"
#include "sound/Sounds.h"

namespace tarso {

namespace {

void show(const char* title, const std::string& caption) {
  PopupManager::instance().showDialog(title, caption, {"Ok"});
}

}  // namespace

PackListUpdater& PackListUpdater::instance() { return engine::service<PackListUpdater>(); }

bool PackListUpdater::updatePackList() {
  if (!ConnectionChecker::instance().checkInternetConnection()) {
    show("Warning",
         "Internet issues grabbing the latest PackList. Can't be sure you have the latest Pack "
         "data.");
    return false;
  }
  BusyIndicator::instance().show();
  PackDataManager::instance().downloadPackList({this, &PackListUpdater::onDownloaded},
                                               {this, &PackListUpdater::onFailed});
  return true;
}

void PackListUpdater::onDownloaded() {
  Sounds::playSound(Sounds::SUCCESS);
  PackDataManager::instance().loadPackList();
  BusyIndicator::instance().hide();
  show("Success", "Pack list updated");
}

void PackListUpdater::onFailed() {
  show(
      "Warning",
      "There was a problem downloading the latest PackList. Can't be sure you have the latest Pack "
      "data.");
  BusyIndicator::instance().hide();
  Sounds::playSound(Sounds::REFUSAL, 2);
}

}  // namespace tarso
