#pragma once

#include <optional>
#include <vector>

#include "engine/base/Object.h"
#include "persistance/IUserData.h"
#include "persistance/IUserExtras.h"
#include "persistance/legacy/LegacyStore.h"

namespace tarso {

/// The word editions' user record, extras included: one JSON text on the device and one in the
/// cloud save.
class UserDataLegacy : public engine::Object, public IUserData, public IUserExtras {
 public:
  static UserDataLegacy& instance();

  static constexpr std::size_t DAILY_PUZZLE_MAX_HISTORY_BUFFER = 50;

  int coins() const override { return coins_; }
  void setNumUnlockedPacks(int count) { numUnlockedPacks_ = count; }

  bool completeDailyPuzzle(const std::string& dailyPuzzleId) override;
  int getNumCompletedDailyPuzzles() const override {
    return static_cast<int>(completedDailyPuzzles_.size());
  }

  void clearUserData() override;
  bool loadUserData() override;
  bool loadFromICloud() override;
  bool saveUserData(bool alsoUpdateICloud = true) override;
  std::string getUserDataToString() override;

  // Extras. Null for one that has no value.
  engine::Json getExtraData(const std::string& key) override;
  void setExtraData(const std::string& key, const engine::Json& value) override;
  void incrementExtraDataValue(const std::string& key, int step = 1) override;
  void clearAll() override {}  ///< clearUserData() resets them
  engine::Json toObject() const override { return engine::Json::object(); }

  UserDataLegacy();

 protected:
  void init() override;

 private:
  void resetUserData();
  void take(const engine::Json& record);
  engine::Json toRecord();
  /// The stored record with what the cloud has of it; nothing when it has none.
  std::optional<engine::Json> meetCloudCopy();
  /// Loads what could not be read before; false while it still can't be.
  bool catchUp();
  void addDailyPuzzle(const std::string& id);

  int coins_ = 0;
  int numUnlockedPacks_ = 0;
  double userDataSaveId_ = 1;
  std::vector<std::string> completedDailyPuzzles_;  // oldest first
  engine::Json extras_;

  LegacyStore store_;
  bool hasMetCloudCopy_ = false;
  bool hasLoaded_ = false;
  bool isOwed_ = false;  // the device's record couldn't be read when it was to be loaded
  bool hasDamageToTell_ = false;
};

}  // namespace tarso
