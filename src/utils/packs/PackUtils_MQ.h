#pragma once

#include "utils/packs/PackUtils.h"

namespace tarso {

/// The jigsaw edition's rules.
class PackUtils_MQ : public PackUtils {
 public:
  std::optional<PackPuzzleReference> getSmartPlayPuzzleReferennce(
      bool includeUndownloaded) const override;

  int latestArchiveYear() const override;

 protected:
  Ids getOwnedPackPrefixes() const override;
  Ids getPlayNowPrefixes() const override { return getOwnedPackPrefixes(); }
  bool shouldContinuePlayingFallBackToRandomOwnedPack() const override { return true; }

 private:
  /// The starter pack, then one of each family in turn.
  std::vector<std::shared_ptr<PackData>> getSmartPlayPackOrder() const;
};

}  // namespace tarso
