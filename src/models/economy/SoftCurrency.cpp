#include "models/economy/SoftCurrency.h"

#include "appconfig/BusinessModelConfig.h"
#include "appconfig/Edition.h"
#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/TutorialLevels.h"
#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "gamemodes/GameModeTypes.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserExtras.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreGoldenPieces.h"

namespace tarso {

namespace {

constexpr double BONUS_SPREAD = 20;  // points

double freeCoinInterval() {
  return 1000.0 * (Debug::FREE_COIN_TEST_TIMING
                       ? BusinessModelConfig::FREE_COIN_COLLECT_SECONDS_TESTING
                       : BusinessModelConfig::FREE_COIN_COLLECT_SECONDS);
}

void setLastCollection(double time) {
  StoreExtras::instance().setExtraData(UserExtras::FREE_COIN_COLLECTION_DATE, time);
}

}  // namespace

SoftCurrency& SoftCurrency::instance() {
  return engine::service<SoftCurrency>(
      &constructByEdition<SoftCurrency, SoftCurrencyClassic, SoftCurrencyClassic, SoftCurrency_MQ>);
}

int SoftCurrency::getCurrencyReward(const GameInitData& launch) const {
  const bool isTooEarly = launch.comesBefore(TutorialLevels::getLevelCurrency());
  if (launch.previouslyCompleted || isTooEarly) return 0;
  return getRewardOfPuzzle(launch);
}

void SoftCurrency::applyBonusCurrencyReward(double delay) {
  const engine::Point middle{Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT / 2};
  earn(
      getVal(SoftCurrencyKeys::CURRENCY_REWARD_VIDEO),
      {.from = middle, .startSpreadX = BONUS_SPREAD, .startSpreadY = BONUS_SPREAD, .delay = delay});
}

void SoftCurrency::collectFreeCoins(int amount, std::optional<engine::Point> from) {
  earn(amount, {.from = from});
  setLastCollection(PersistentData::now());
}

double SoftCurrency::setFreeCoinCollectionTimeFirstTime() {
  const double last = PersistentData::now() +
                      1000.0 * BusinessModelConfig::FIRST_FREE_COIN_COLLECT_SECONDS -
                      freeCoinInterval();
  setLastCollection(last);
  return last;
}

double SoftCurrency::getDateForNextFreeCoinCollection() {
  const engine::Json stored =
      StoreExtras::instance().getExtraData(UserExtras::FREE_COIN_COLLECTION_DATE);
  const bool isKnown = stored.is_number() && stored != 0;
  double last = isKnown ? engine::toNumber(stored) : setFreeCoinCollectionTimeFirstTime();
  if (last > PersistentData::now()) {  // the clock ran ahead then
    last = PersistentData::now();
    setLastCollection(last);
  }
  return last + freeCoinInterval();
}

void SoftCurrencyClassic::earn(int amount, const CurrencyFlight& flight) {
  StoreCoins::instance().earnCoins(amount, false, flight);
}

int SoftCurrencyClassic::getRewardOfPuzzle(const GameInitData& launch) const {
  using enum SoftCurrencyKeys;
  if (launch.isUGCPuzzle) {
    for (const char* shuffled :
         {PuzzleReferer::UGC_COLLECTION, PuzzleReferer::SHUFFLE, PuzzleReferer::NEWS}) {
      if (launch.referer == shuffled) return getVal(CURRENCY_REWARD_COMPLETE_DAILY_SHUFFLE);
    }
    return getVal(launch.referer == PuzzleReferer::UNRATED ? CURRENCY_REWARD_COMPLETE
                                                           : CURRENCY_REWARD_COMPLETE_UGC);
  }
  const bool isLarge = launch.packData && PackIds::instance().packUsesLargeBgs(launch.packData->id);
  return getVal(isLarge ? CURRENCY_REWARD_COMPLETE_LQX_JUMBO : CURRENCY_REWARD_COMPLETE);
}

void SoftCurrency_MQ::earn(int amount, const CurrencyFlight& flight) {
  StoreGoldenPieces::instance().earnPieces(amount, flight);
}

int SoftCurrency_MQ::getCurrencyReward(const GameInitData& launch) const {
  if (launch.packData && PackIds::instance().isGoldenPack(launch.packData->id)) {
    return launch.previouslyCompleted ? 0 : 1;
  }
  return SoftCurrency::getCurrencyReward(launch);
}

int SoftCurrency_MQ::getRewardOfPuzzle(const GameInitData& launch) const {
  using enum SoftCurrencyKeys;
  const bool isPatience = launch.activeGameMode.type == GameModeTypes::PATIENCE;
  return getVal(isPatience ? CURRENCY_REWARD_COMPLETE_LARGE : CURRENCY_REWARD_COMPLETE_MED);
}

}  // namespace tarso
