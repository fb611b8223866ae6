#pragma once

#include <vector>

#include "appconfig/packs/PackIds.h"
#include "engine/base/Object.h"

namespace tarso {

/// A named group of packs. A mega bundle holds the packs of several bundles.
struct BundleData {
  std::string id;
  std::string headerText;  ///< empty for a mega bundle, as is the icon
  std::string iconName;
  std::vector<std::string> packsList;
  std::vector<std::string> nestedBundlesList;  ///< empty unless it is a mega bundle
  bool isMegaBundle = false;

  bool containsPackId(const std::string& packId) const;
  /// Every pack of it is locked now.
  bool allContentsLocked() const;
};

/// The edition's bundles, in the order of its table.
class BundleManager : public engine::Object {
 public:
  static BundleManager& instance();

  const std::vector<BundleData>& getAllBundles() const { return bundles_; }
  const std::vector<BundleData>& getAllMegaBundles() const { return megaBundles_; }

  /// Null when there is none.
  const BundleData* getBundleDataById(const std::string& bundleId) const;
  /// Never a mega bundle.
  const BundleData* getBundleDataByPackId(const std::string& packId) const;
  int getBundleIndexByPackId(const std::string& packId) const;  ///< -1 when there is none

 protected:
  void init() override;

 private:
  std::vector<BundleData> bundles_;
  std::vector<BundleData> megaBundles_;
};

}  // namespace tarso
