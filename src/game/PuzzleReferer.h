#pragma once

#include <array>
#include <string_view>

#include "engine/base/Lists.h"

namespace tarso {

/// How a puzzle was reached: carried by its launch, and sent with analytics events.
struct PuzzleReferer {
  // Puzzles made by players.
  static constexpr char EXTERNAL[] = "ugc_external";  ///< a code from outside the game
  static constexpr char DIRECT[] = "ugc_direct";      ///< a code that the player typed
  static constexpr char UNRATED[] = "ugc_unrated";    ///< fetched to be rated
  static constexpr char SHUFFLE[] = "ugc_shuffle";    ///< the daily shuffle
  static constexpr char NEWS[] = "ugc_news";
  static constexpr char UGC_COLLECTION[] = "ugc_collection";

  static constexpr char DAILY_PUZZLE[] = "daily_puzzle";
  static constexpr char PACK_PUZZLE[] = "pack_puzzle";
  static constexpr char CHALLENGES[] = "challenges";
  static constexpr char FEED_DAILY_PUZZLE[] = "feed_daily_puzzle";
  static constexpr char FEED_PACK_PUZZLE[] = "feed_pack_puzzle";
  static constexpr char FEED_SNEAK_PEEK[] = "feed_sneak_peek";
  static constexpr char PUZZLE_EDITOR[] = "puzzle_editor";
  static constexpr char SMART_PLAY[] = "smart_play";

  /// From the jigsaw edition's front page, where packs are only visited.
  static constexpr bool isFeedReferer(std::string_view referer) {
    return referer == FEED_DAILY_PUZZLE || referer == FEED_PACK_PUZZLE ||
           referer == FEED_SNEAK_PEEK;
  }

  /// Runs in which one puzzle follows another.
  static constexpr std::array<std::string_view, 2> MULTI_PUZZLE_REFERERS = {SHUFFLE, UNRATED};

  static constexpr bool isMultiPuzzleReferer(std::string_view referer) {
    return engine::contains(MULTI_PUZZLE_REFERERS, referer);
  }
};

}  // namespace tarso
