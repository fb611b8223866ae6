/*
 * Loads an atlas until it holds a given symbol, then reports completion, or failure after 50 vain
 * loads. isWaiting_ is true while a load is pending: it keeps execute() from starting a second one
 * and tells stop() whether there is anything to withdraw.
 */
#include "initialisation/LoadAtlasCommand.h"

#include "resources/Atlases.h"

namespace tarso {

bool LoadAtlasCommand::isLoaded() const {
  const auto atlas = Atlases::instance().getAtlas(atlasName_);
  return atlas && atlas->library().has(testAssetName_);
}

void LoadAtlasCommand::execute() {
  if (isLoaded()) {
    completed.dispatch();
  } else if (!isWaiting_) {
    load();
  }
}

void LoadAtlasCommand::load() {
  isWaiting_ = true;
  Atlases& atlases = Atlases::instance();
  // Listens before loading, so that even a load that ends at once is noticed.
  atlases.animAssetsLoadedSignal.addOnce(this, &LoadAtlasCommand::onLoadEnded);
  atlases.loadAnimAssets(atlasName_);
}

void LoadAtlasCommand::onLoadEnded() {
  isWaiting_ = false;
  if (isLoaded()) return completed.dispatch();
  Atlases::instance().disposeAnimAssets(atlasName_);
  if (++failures_ < MAX_FAIL_ATTEMPTS) {
    load();
  } else {
    fail("Atlas assets failed to load: " + atlasName_);
  }
}

void LoadAtlasCommand::stop() {
  // Clears the flag while testing it, so destroy() followed by the destructor withdraws the load
  // just once.
  if (!std::exchange(isWaiting_, false)) return;
  Atlases::instance().animAssetsLoadedSignal.remove(this);
  Atlases::instance().stopLoadingAnimAssets(atlasName_);
}

void LoadAtlasCommand::destroy() {
  stop();
  AsyncCommand::destroy();
}

}  // namespace tarso
