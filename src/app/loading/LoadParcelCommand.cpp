#include "app/loading/LoadParcelCommand.h"

#include <cmath>

#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "models/packs/ParcelManager.h"

namespace tarso {

void LoadParcelCommand::execute() {
  ParcelManager& parcels = ParcelManager::instance();
  if (!forceDownload_ && !ParcelManager::requiresParcelDownload(*pack_)) {
    return completed.dispatch();
  }
  if (std::exchange(isWaiting_, true)) return;
  parcels.checkAndDownloadParcelForPackProgress.add(this, &LoadParcelCommand::onProgress);
  downloadStarted.dispatch();
  parcels.checkAndDownloadParcelForPack(*pack_, {this, &LoadParcelCommand::onComplete},
                                        {this, &LoadParcelCommand::onError}, forceDownload_,
                                        forceSecondaryServer_);
}

void LoadParcelCommand::onProgress(const std::string& packId, double loaded, double total) {
  if (!isWaiting_ || packId != pack_->id || !(total > 0)) return;
  progress.dispatch(static_cast<int>(std::ceil(std::min(loaded / total, 1.0) * 100)));
}

void LoadParcelCommand::onComplete() {
  isWaiting_ = false;
  completed.dispatch();
}

void LoadParcelCommand::onError(const std::string& packId, const engine::Json& error) {
  isWaiting_ = false;
  fail("Parcel of " + packId + ": " + engine::toText(engine::member(error, "error")));
}

}  // namespace tarso
