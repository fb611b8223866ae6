#pragma once

namespace tarso {

/// How often adverts, free coins and daily puzzles come.
struct BusinessModelConfig {
  static constexpr int DAILY_PUZZLE_QUOTA = 1;
  static constexpr double MIN_TIME_BETWEEN_INTERSTITIALS = 300000;  ///< milliseconds
  static constexpr double MIN_TIME_BETWEEN_INTERSTITIALS_EARLY = 300000;
  static constexpr int FIRST_FREE_COIN_COLLECT_SECONDS = 5;
  static constexpr int FREE_COIN_COLLECT_SECONDS = 85505;  ///< a little less than a day
  static constexpr int FREE_COIN_COLLECT_SECONDS_TESTING = 10;
};

}  // namespace tarso
