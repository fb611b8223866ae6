#pragma once

#include <memory>
#include <string>

#include "engine/base/Object.h"

namespace tarso {

class PackData;

/// Which level opens what. Level 0 stands for "no level needed"; the word editions lock nothing.
class LevelRequirements : public engine::Object {
 public:
  static LevelRequirements& instance();

  virtual bool packsHaveLevelRequirements() const { return false; }
  virtual int getRequiredLevelForPack(const std::string& /*packId*/) const { return 0; }
  virtual std::shared_ptr<PackData> getPackUnlockedAt(int /*level*/) const { return nullptr; }
  /// -1 when there is none.
  virtual int getHighestLevelThatUnlocksAPack() const { return -1; }

  virtual bool shouldUnlockGoldenRegionAt(int /*level*/) const { return false; }
  virtual int getRequiredLevelForGoldenChallenges() const { return 0; }
};

/// Even levels open packs, by turns a destination and a classic one; odd levels open regions.
class LevelRequirements_MQ : public LevelRequirements {
 public:
  bool packsHaveLevelRequirements() const override { return true; }
  int getRequiredLevelForPack(const std::string& packId) const override;
  std::shared_ptr<PackData> getPackUnlockedAt(int level) const override;
  int getHighestLevelThatUnlocksAPack() const override;

  bool shouldUnlockGoldenRegionAt(int level) const override { return level % 2 == 1; }
  int getRequiredLevelForGoldenChallenges() const override { return 3; }
};

}  // namespace tarso
