#pragma once

#include <string>

namespace tarso {

/// The player's own record. The jigsaw edition has none; what it answers there is neutral.
class IUserData {
 public:
  virtual ~IUserData() = default;

  /// Coins of the old record, with which the store of coins begins.
  virtual int coins() const = 0;

  virtual bool completeDailyPuzzle(const std::string& dailyPuzzleId) = 0;
  virtual int getNumCompletedDailyPuzzles() const = 0;

  /// Back to a new player's data, on this device only.
  virtual void clearUserData() = 0;

  /// Reads the device's record into memory, first merged with the cloud's when that can be reached;
  /// true when there was one. Throws when the device's record can't be read, after having gone on
  /// with the cloud's or a new player's.
  virtual bool loadUserData() = 0;

  /// Reads this and the pack progress again, if the cloud save can be reached.
  virtual bool loadFromICloud() = 0;

  /// False when the device couldn't store it.
  virtual bool saveUserData(bool alsoUpdateICloud = true) = 0;

  virtual std::string getUserDataToString() = 0;  ///< for support
};

}  // namespace tarso
