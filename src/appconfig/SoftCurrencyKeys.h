#pragma once

namespace tarso {

/// The costs and rewards of the game, in coins (word editions) or golden pieces (jigsaw edition).
enum class SoftCurrencyKeys {
  START_CURRENCY,  ///< what a new player owns

  // Rewards of a finished puzzle.
  CURRENCY_REWARD_COMPLETE,
  CURRENCY_REWARD_COMPLETE_SMALL,
  CURRENCY_REWARD_COMPLETE_MED,
  CURRENCY_REWARD_COMPLETE_LARGE,
  CURRENCY_REWARD_COMPLETE_LQX_JUMBO,      ///< in a pack with large backgrounds
  CURRENCY_REWARD_COMPLETE_DAILY_SHUFFLE,  ///< player-made, from a shuffle, a collection or the
                                           ///< news
  CURRENCY_REWARD_COMPLETE_UGC,            ///< player-made, reached any other way

  // Other rewards.
  CURRENCY_REWARD_VIDEO,
  CURRENCY_REWARD_FREE,       ///< collected on the timer
  CURRENCY_REWARD_VIP_BONUS,  ///< on top of it while the player is free of adverts
  CURRENCY_REWARD_POP_QUIZ,
  CURRENCY_REWARD_FACEBOOK,
  CURRENCY_REWARD_TWITTER,
  CURRENCY_REWARD_SUBSCRIBE,
  CURRENCY_REWARD_ABOUT,       ///< the most that taps on the about page can earn
  CURRENCY_REWARD_ADS_OFF_01,  ///< days without adverts
  CURRENCY_REWARD_ADS_OFF_07,

  // Costs; -1 when the button shows no price.
  CURRENCY_COST_REVEAL_PARTIAL_WORD,
  CURRENCY_COST_REVEAL_WORD,
  CURRENCY_COST_REVEAL_CLUE,
  CURRENCY_COST_REVEAL_EDGES,
  CURRENCY_COST_SKIP,
  CURRENCY_COST_ANOTHER_SHUFFLE,
  CURRENCY_COST_UNLOCK_ALL,  ///< every puzzle of a pack
  CURRENCY_COST_UNLOCK_PACK_TIER_1,
  CURRENCY_COST_UNLOCK_PACK_TIER_2,
  CURRENCY_COST_UNLOCK_PACK_TIER_3,
  CURRENCY_COST_UNLOCK_PACK_TIER_4,
  CURRENCY_COST_ADS_OFF_01,
  CURRENCY_COST_ADS_OFF_07,
  CURRENCY_COST_ADS_OFF_30,
  CURRENCY_COST_ADS_OFF_90,
};

/// The running edition's value; 0 for what the edition doesn't have.
int currencyValue(SoftCurrencyKeys key);

}  // namespace tarso
