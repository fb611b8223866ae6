#pragma once

#include "engine/base/Signal.h"
#include "persistance/store/PersistentData.h"
#include "persistance/store/objects/CurrencyFlight.h"

namespace tarso {

/// The older currency of the word editions, which StoreCoins turns into coins once.
class StoreHints : public PersistentData {
 public:
  static StoreHints& instance();

  /// The balance after a change, the one before (-1 when hints were spent), how they fly.
  engine::Signal<int, int, CurrencyFlight> hintsUpdateSignal;

  /// Nobody ever earned or spent any.
  bool isDefault();
  int getHints();
  bool enoughHints(int spendAmount) { return getHints() >= spendAmount; }
  void spendHints(int hints);  ///< does nothing when there are not as many
  void earnHints(int hints, bool recordInHistory = false, const CurrencyFlight& flight = {});

  StoreHints() : PersistentData("hints") {}

 protected:
  void init() override;
};

}  // namespace tarso
