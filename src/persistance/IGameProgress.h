#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class PackData;
class PackProgress;

/// The player's progress in all packs.
class IGameProgress {
 public:
  virtual ~IGameProgress() = default;

  /// The id of a pack that was unlocked, or already was.
  engine::Signal<std::string> unlockPackSignal;

  virtual int getNumUnlockedPacks() = 0;
  /// In the word editions only those that are in the table of packs.
  virtual std::vector<std::string> getUnlockedPackIds() = 0;

  /// Null when there is none: in the word editions for a pack that was never unlocked.
  virtual std::shared_ptr<PackProgress> getPackProgress(const std::string& packId) = 0;
  virtual bool packIsLocked(const std::string& packId) = 0;
  virtual bool hasCompletedPuzzle(const std::string& packId, int puzzleIndex) = 0;

  virtual void clearPackProgress() = 0;
  virtual void resetPackProgressKeepUnlocked() = 0;

  /// In the word editions the caller saves afterwards.
  virtual std::shared_ptr<PackProgress> unlockPack(const std::shared_ptr<PackData>& pack) = 0;
  virtual void unlockFreeAndGoldenPacks() = 0;

  /// Reads the device's record, first merged with the cloud's when that can be reached; true when
  /// there was one. Throws when the device's record can't be read, after having gone on with the
  /// cloud's or what is in memory.
  virtual bool load() = 0;
  /// False when the device couldn't store it. With the second flag the number of unlocked packs
  /// also goes into the user record.
  virtual bool save(bool alsoUpdateSyncAdapter = true,
                    bool alsoSaveNumUnlockedUserData = false) = 0;

  virtual std::string getPackProgressToString() = 0;  ///< for support
  virtual engine::Json toObject() const = 0;          ///< for reports
};

}  // namespace tarso
