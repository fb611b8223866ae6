#include "appconfig/SoftCurrencyKeys.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"

namespace tarso {

namespace {

using enum SoftCurrencyKeys;

struct Value {
  SoftCurrencyKeys key;
  int coins;
  int pieces;
};

constexpr Value VALUES[] = {
    {START_CURRENCY, 125, 0},

    {CURRENCY_REWARD_COMPLETE, 5, 0},
    {CURRENCY_REWARD_COMPLETE_SMALL, 0, 3},
    {CURRENCY_REWARD_COMPLETE_MED, 0, 5},
    {CURRENCY_REWARD_COMPLETE_LARGE, 0, 8},
    {CURRENCY_REWARD_COMPLETE_LQX_JUMBO, 10, 0},
    {CURRENCY_REWARD_COMPLETE_DAILY_SHUFFLE, 5, 0},
    {CURRENCY_REWARD_COMPLETE_UGC, 0, 0},

    {CURRENCY_REWARD_VIDEO, 25, 5},
    {CURRENCY_REWARD_FREE, 30, 0},
    {CURRENCY_REWARD_VIP_BONUS, 30, 0},
    {CURRENCY_REWARD_POP_QUIZ, 0, 6},
    {CURRENCY_REWARD_FACEBOOK, 50, 10},
    {CURRENCY_REWARD_TWITTER, 50, 10},
    {CURRENCY_REWARD_SUBSCRIBE, 100, 10},
    {CURRENCY_REWARD_ABOUT, 0, 0},
    {CURRENCY_REWARD_ADS_OFF_01, 1, 0},
    {CURRENCY_REWARD_ADS_OFF_07, 7, 0},

    {CURRENCY_COST_REVEAL_PARTIAL_WORD, 60, 0},
    {CURRENCY_COST_REVEAL_WORD, 100, -1},
    {CURRENCY_COST_REVEAL_CLUE, 100, -1},
    {CURRENCY_COST_REVEAL_EDGES, 100, -1},
    {CURRENCY_COST_SKIP, 0, -1},
    {CURRENCY_COST_ANOTHER_SHUFFLE, 35, -1},
    {CURRENCY_COST_UNLOCK_ALL, 100, 0},
    {CURRENCY_COST_UNLOCK_PACK_TIER_1, 0, 0},
    {CURRENCY_COST_UNLOCK_PACK_TIER_2, 0, 0},
    {CURRENCY_COST_UNLOCK_PACK_TIER_3, 0, 0},
    {CURRENCY_COST_UNLOCK_PACK_TIER_4, 0, 0},
    {CURRENCY_COST_ADS_OFF_01, 250, 0},
    {CURRENCY_COST_ADS_OFF_07, 1000, 0},
    {CURRENCY_COST_ADS_OFF_30, 2000, 0},
    {CURRENCY_COST_ADS_OFF_90, 5000, 0},
};

}  // namespace

int currencyValue(SoftCurrencyKeys key) {
  for (const Value& value : VALUES) {
    if (value.key == key)
      return AppConfig::APP_TYPE == CommonConfig::MQ ? value.pieces : value.coins;
  }
  return 0;
}

}  // namespace tarso
