#pragma once

#include <optional>

#include "appconfig/SoftCurrencyKeys.h"
#include "engine/base/Object.h"
#include "persistance/store/objects/CurrencyFlight.h"

namespace tarso {

class GameInitData;

/// What the player earns and pays with: coins in the word editions, golden pieces, which only grow,
/// in the jigsaw edition. Their stores hold the balance. Times are milliseconds since 1970.
class SoftCurrency : public engine::Object {
 public:
  static SoftCurrency& instance();

  static int getVal(SoftCurrencyKeys key) { return currencyValue(key); }

  /// Coins, which can be spent.
  virtual bool usesConsumableCurrency() const = 0;
  /// How wide the reward of a finished puzzle starts to fly, in points.
  virtual double getResultsSpread() const = 0;
  virtual void earn(int amount, const CurrencyFlight& flight = {}) = 0;

  /// For a puzzle that was just finished.
  virtual int getCurrencyReward(const GameInitData& launch) const;

  /// Bonus for a video, which flies from the middle of the screen.
  void applyBonusCurrencyReward(double delay = 0);

  // The free coins that can be collected about once a day, from the first moment after their time.

  void collectFreeCoins(int amount, std::optional<engine::Point> from = {});
  double getDateForNextFreeCoinCollection();
  /// Makes the first ones ready in five seconds; answers the time of a last collection that fits.
  double setFreeCoinCollectionTimeFirstTime();

 protected:
  /// Without regard to where in the game the puzzle stands.
  virtual int getRewardOfPuzzle(const GameInitData& launch) const = 0;
};

class SoftCurrencyClassic : public SoftCurrency {
 public:
  bool usesConsumableCurrency() const override { return true; }
  double getResultsSpread() const override { return 100; }
  void earn(int amount, const CurrencyFlight& flight) override;

 protected:
  int getRewardOfPuzzle(const GameInitData& launch) const override;
};

class SoftCurrency_MQ : public SoftCurrency {
 public:
  bool usesConsumableCurrency() const override { return false; }
  double getResultsSpread() const override { return 0; }
  void earn(int amount, const CurrencyFlight& flight) override;
  int getCurrencyReward(const GameInitData& launch) const override;

 protected:
  int getRewardOfPuzzle(const GameInitData& launch) const override;
};

}  // namespace tarso
