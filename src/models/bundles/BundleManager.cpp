#include "models/bundles/BundleManager.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Services.h"
#include "persistance/UserData.h"

namespace tarso {

bool BundleData::containsPackId(const std::string& packId) const {
  return engine::contains(packsList, packId);
}

bool BundleData::allContentsLocked() const {
  return std::all_of(packsList.begin(), packsList.end(), [](const std::string& id) {
    return UserData::gameProgress().packIsLocked(id);
  });
}

BundleManager& BundleManager::instance() { return engine::service<BundleManager>(); }

void BundleManager::init() {
  for (const BundleRecord& record : PackIds::instance().bundleData()) {
    bundles_.push_back({record.id, record.headerText, record.iconName, record.packsList});
  }
  for (const BundleRecord& record : PackIds::instance().megaBundleData()) {
    BundleData mega{.id = record.id, .nestedBundlesList = record.bundlesList, .isMegaBundle = true};
    for (const std::string& id : record.bundlesList) {
      const BundleData* bundle = getBundleDataById(id);
      if (!bundle) continue;
      mega.packsList.insert(mega.packsList.end(), bundle->packsList.begin(),
                            bundle->packsList.end());
    }
    megaBundles_.push_back(std::move(mega));
  }
}

const BundleData* BundleManager::getBundleDataById(const std::string& bundleId) const {
  for (const auto* list : {&bundles_, &megaBundles_}) {
    for (const BundleData& bundle : *list) {
      if (bundle.id == bundleId) return &bundle;
    }
  }
  return nullptr;
}

int BundleManager::getBundleIndexByPackId(const std::string& packId) const {
  const auto found = std::find_if(bundles_.begin(), bundles_.end(), [&](const BundleData& bundle) {
    return bundle.containsPackId(packId);
  });
  return found == bundles_.end() ? -1 : static_cast<int>(found - bundles_.begin());
}

const BundleData* BundleManager::getBundleDataByPackId(const std::string& packId) const {
  const int index = getBundleIndexByPackId(packId);
  return index == -1 ? nullptr : &bundles_[index];
}

}  // namespace tarso
