#pragma once

#include "engine/base/Json.h"
#include "models/packs/PackDataManager.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {

/// A catalogue of few packs.
class CatalogueFixture : public StoreFixture {
 protected:
  using Packs = std::vector<std::pair<std::string, int>>;  ///< ids and numbers of puzzles

  /// The list that is loaded from now on.
  void deliverPacks(const Packs& packs) {
    engine::Json entries = engine::Json::array();
    for (const auto& [id, puzzles] : packs) {
      entries.push_back({{"id", id}, {"totalPuzzles", puzzles}});
    }
    deliver("puzzles/packList.json", engine::writeJson({{"packs", entries}}));
  }

  void loadPacks(const Packs& packs) {
    deliverPacks(packs);
    PackDataManager::instance().loadPackList();
  }

  std::shared_ptr<PackData> pack(const std::string& id) {
    return PackDataManager::instance().getPackById(id);
  }
};

}  // namespace tarso
