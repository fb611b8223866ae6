#pragma once

namespace tarso {

/// What a card of the feed offers. The same names stand for the places of a day, in which cards of
/// another kind may stand too.
struct FeedItemTypes {
  static constexpr char DAILY_PUZZLE[] = "daily_puzzle";
  static constexpr char BONUS_DAILY_PUZZLE[] = "daily_puzzle_bonus";
  static constexpr char PLAY_NOW[] = "play_now";
  static constexpr char PLAY_NOW_FIRST[] = "play_now_first";
  static constexpr char SNEAK_SPECIAL[] = "sneak_special";
  static constexpr char SNEAK_ARCHIVE[] = "sneak_archive";
  static constexpr char DAILY_QUIZ[] = "daily_quiz";
  static constexpr char DAILY_QUIZ_2[] = "daily_quiz_2";
  static constexpr char DAILY_QUIZ_FIRST[] = "daily_quiz_first";  ///< only on the first day of play
  static constexpr char DAILY_QUIZ_FIRST_2[] = "daily_quiz_first_2";
  static constexpr char OWNED_PACK[] = "owned_pack";
  static constexpr char LOCKED_PACK[] = "locked_pack";
  static constexpr char SPECIAL_PACK[] = "special_pack";
  static constexpr char ARCHIVE_PACK[] = "archive_pack";
  static constexpr char CROSS_PROMO[] = "cross_promo";
  static constexpr char ZR_CROSS_PROMO[] = "zr_cross_promo";
  static constexpr char SOCIAL_PROMO[] =
      "social_promo";  ///< a place, in which one of these stands:
  static constexpr char FACEBOOK_PROMO[] = "facebook_promo";
  static constexpr char MAILINGLIST_PROMO[] = "mailinglist_promo";
};

}  // namespace tarso
