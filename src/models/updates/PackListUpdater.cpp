#include "models/updates/PackListUpdater.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "external/ConnectionChecker.h"
#include "models/packs/PackDataManager.h"
#include "ports/BusyOverlay.h"
#include "ports/Dialogs.h"
#include "sound/Sounds.h"

namespace tarso {

namespace {

void show(const char* title, const std::string& caption) {
  Dialogs::instance().showDialog(title, caption, {"Ok"});
}

}  // namespace

PackListUpdater& PackListUpdater::instance() { return engine::service<PackListUpdater>(); }

bool PackListUpdater::updatePackList() {
  if (!ConnectionChecker::instance().checkInternetConnection()) {
    show("Warning", NO_CONNECTION);
    return false;
  }
  BusyOverlay::instance().show();
  PackDataManager::instance().downloadPackList({this, &PackListUpdater::onDownloaded},
                                               {this, &PackListUpdater::onFailed});
  return true;
}

void PackListUpdater::onDownloaded() {
  Sounds::playSound(Sounds::SUCCESS);
  PackDataManager::instance().loadPackList();
  BusyOverlay::instance().hide();
  show("Success", "Pack list updated");
}

void PackListUpdater::onFailed() {
  show("Warning", DOWNLOAD_FAILED);
  BusyOverlay::instance().hide();
  Sounds::playSound(Sounds::REFUSAL, 2);
}

}  // namespace tarso
