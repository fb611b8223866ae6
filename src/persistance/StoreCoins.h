#pragma once

#include "engine/base/Signal.h"
#include "persistance/store/PersistentData.h"
#include "persistance/store/objects/CurrencyFlight.h"

namespace tarso {

class Coins;

/// The coins of the word editions' player.
class StoreCoins : public PersistentData {
 public:
  static StoreCoins& instance();

  /// The balance after a change, the one before (-1 when coins were spent), how they fly.
  engine::Signal<int, int, CurrencyFlight> coinsUpdateSignal;

  int getCoins();
  bool enoughCoins(int spendAmount) { return getCoins() >= spendAmount; }

  /// Does nothing when there are not as many. A pack that was unlocked with them is remembered by
  /// how many are unlocked now.
  void spendCoins(int coins, int numUnlockedPacks = -1);

  /// Credits that are recorded count when copies of two devices meet: gifts and codes, not the
  /// daily earnings of play.
  void earnCoins(int coins, bool recordInHistory = false, const CurrencyFlight& flight = {});

  StoreCoins() : PersistentData("coins") {}

 protected:
  void init() override;

 private:
  /// Nothing when the record can't be read; it must not be replaced then.
  std::optional<Coins> read();
  void convertHints(Coins& coins);
};

}  // namespace tarso
