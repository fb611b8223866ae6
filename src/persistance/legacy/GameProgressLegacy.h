#pragma once

#include "engine/base/Object.h"
#include "persistance/IGameProgress.h"
#include "persistance/legacy/LegacyStore.h"
#include "persistance/legacy/PackProgressLegacy.h"

namespace tarso {

/// The word editions' progress in all packs: one JSON text on the device and one in the cloud save.
/// When two copies meet, whatever is further along stays.
///
/// Only packs that are or were unlocked have a record. Those that every player has are unlocked
/// whenever the catalogue was loaded.
class GameProgressLegacy : public engine::Object, public IGameProgress {
 public:
  static GameProgressLegacy& instance();

  int getNumUnlockedPacks() override;
  std::vector<std::string> getUnlockedPackIds() override;
  std::shared_ptr<PackProgress> getPackProgress(const std::string& packId) override;
  bool packIsLocked(const std::string& packId) override;
  bool hasCompletedPuzzle(const std::string& packId, int puzzleIndex) override;

  void clearPackProgress() override { held_.clear(); }
  void resetPackProgressKeepUnlocked() override;
  /// A new player's progress, also in the device's record.
  void startAfresh();

  std::shared_ptr<PackProgress> unlockPack(const std::shared_ptr<PackData>& pack) override;
  void unlockFreeAndGoldenPacks() override;

  bool load() override;
  bool save(bool alsoUpdateSyncAdapter = true, bool alsoSaveNumUnlockedUserData = false) override;

  std::string getPackProgressToString() override;
  engine::Json toObject() const override { return engine::Json::object(); }

  GameProgressLegacy() : store_("PacksData1") {}

 protected:
  void init() override;

 private:
  using Records = std::vector<std::shared_ptr<PackProgressLegacy>>;

  /// With those that could not be read before.
  const Records& held();
  std::shared_ptr<PackProgressLegacy> find(const std::string& packId);
  std::shared_ptr<PackProgressLegacy> add(const std::shared_ptr<PackData>& pack);
  void onPackListUpdated(const std::string& packId);
  void onServerChange();

  /// The device's record with what is further along in the cloud's; nothing without a cloud copy.
  std::optional<engine::Json> meetCloudCopy() const;
  void take(const engine::Json& record);
  void replaceStored();
  engine::Json serialiseHeld() const;

  Records held_;
  LegacyStore store_;
  bool hasLoaded_ = false;
  bool isOwed_ = false;  // the device's record couldn't be read when it was to be loaded
  bool hasToldOfCloud_ = false;
};

}  // namespace tarso
