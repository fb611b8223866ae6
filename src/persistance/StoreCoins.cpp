#include "persistance/StoreCoins.h"

#include "appconfig/SoftCurrencyKeys.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "external/Tracking.h"
#include "persistance/UserData.h"
#include "persistance/store/PersistentDataValue.h"
#include "persistance/store/StoreHints.h"
#include "persistance/store/objects/Balance.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char COINS[] = "coins";
constexpr int COINS_PER_HINT = 35;

class CoinsValue : public PersistentDataValue {
 public:
  Json getDefaultValue() const override {
    Coins coins;
    coins.amount = currencyValue(SoftCurrencyKeys::START_CURRENCY);
    coins.timestamp = PersistentData::now();
    return coins.toObject();
  }

  std::optional<Json> merge(const Json& local, const Json& cloud) override {
    if (!local.is_null() || !cloud.is_null()) return PersistentDataValue::merge(local, cloud);
    Coins coins;  // as many as the user record had, before there was this store
    coins.amount = UserData::instance().coins();
    coins.numUnlockedPacks = UserData::gameProgress().getNumUnlockedPacks();
    return coins.toObject();
  }

 protected:
  bool isMissedInCloud() const override { return true; }

  bool isUpToDate(const Json& local, const Json& cloud) const override {
    return Coins::fromObject(local).amount == Coins::fromObject(cloud).amount;
  }

  std::optional<Json> choose(const Json& local, const Json& cloud) const override {
    const Coins own = Coins::fromObject(local);
    const Coins other = Coins::fromObject(cloud);
    if (own.hasConvertedHints != other.hasConvertedHints) {
      return own.hasConvertedHints ? local : cloud;
    }
    const double better = Balance::compare(own, other);
    if (better == 0) return std::nullopt;
    return better > 0 ? local : cloud;
  }
};

}  // namespace

StoreCoins& StoreCoins::instance() { return engine::service<StoreCoins>(); }

void StoreCoins::init() {
  PersistentData::init();
  addDataValue(COINS, std::make_shared<CoinsValue>());
}

std::optional<Coins> StoreCoins::read() {
  const Json& record = getValue(COINS);
  if (record.is_object()) return Coins::fromObject(record);
  Tracking::instance().logError("coins_invalid", "");
  return {};
}

int StoreCoins::getCoins() {
  auto coins = read();
  if (!coins) return 0;
  if (!coins->hasConvertedHints) {
    convertHints(*coins);
    setValue(COINS, coins->toObject());
  }
  return coins->amount;
}

void StoreCoins::convertHints(Coins& coins) {
  coins.hasConvertedHints = true;
  if (StoreHints::instance().isDefault()) return;
  const double worth = double(StoreHints::instance().getHints()) * COINS_PER_HINT;
  const int more = toCount(worth) - coins.amount;
  if (more > 0) {
    coins.add(more, true);
  } else {
    coins.sub(-more, false);
  }
}

void StoreCoins::spendCoins(int amount, int numUnlockedPacks) {
  auto coins = read();
  if (!coins) return;
  if (coins->amount >= amount) {
    if (numUnlockedPacks >= 0) {
      coins->subForPack(amount, numUnlockedPacks);
    } else {
      coins->sub(amount, false);
    }
    setValue(COINS, coins->toObject());
  }
  coinsUpdateSignal.dispatch(coins->amount, -1, {});
}

void StoreCoins::earnCoins(int amount, bool recordInHistory, const CurrencyFlight& flight) {
  auto coins = read();
  if (!coins) return;
  const int before = coins->amount;
  coins->add(amount, recordInHistory);
  setValue(COINS, coins->toObject());
  coinsUpdateSignal.dispatch(coins->amount, before, flight);
}

}  // namespace tarso
