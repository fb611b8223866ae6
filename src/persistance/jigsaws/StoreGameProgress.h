#pragma once

#include "persistance/IGameProgress.h"
#include "persistance/jigsaws/PackProgress_MQ.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

/// The jigsaw edition's progress in all packs, a key for each. Changes are written when they are
/// made, so there is nothing to load, and save() only tells whether the device has stored them. A
/// pack's record is made when it is first asked for.
class StoreGameProgress : public PersistentData, public IGameProgress {
 public:
  static StoreGameProgress& instance();

  int getNumUnlockedPacks() override { return static_cast<int>(getUnlockedPackIds().size()); }
  std::vector<std::string> getUnlockedPackIds() override;
  std::shared_ptr<PackProgress> getPackProgress(const std::string& packId) override;
  bool packIsLocked(const std::string& packId) override;
  /// Never: a puzzle is completed in one of its modes.
  bool hasCompletedPuzzle(const std::string& packId, int puzzleIndex) override;

  void clearPackProgress() override;
  void resetPackProgressKeepUnlocked() override;

  std::shared_ptr<PackProgress> unlockPack(const std::shared_ptr<PackData>& pack) override;
  void unlockFreeAndGoldenPacks() override {}  ///< they are made unlocked

  bool load() override { return true; }
  bool save(bool, bool) override { return flush(); }

  std::string getPackProgressToString() override;
  engine::Json toObject() const override { return PersistentData::toObject(); }

  StoreGameProgress() : PersistentData("game_progress") {}

 protected:
  void init() override;

 private:
  /// The records of all packs that ever had one, in the order in which they were made.
  std::vector<std::shared_ptr<PackProgress_MQ>> listedRecords();
  /// Makes the records that are missing. Ids that are no pack's are passed over.
  void make(const std::vector<std::string>& packIds);

  std::unordered_map<std::string, std::shared_ptr<PackProgress_MQ>> records_;
};

}  // namespace tarso
