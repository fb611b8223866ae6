#pragma once

#include <array>

namespace tarso {

/// Names of the extras: flags, counters and short texts that belong to the player. Flags are 0
/// or 1.
struct UserExtras {
  // Kept by UserData::extras(); in the word editions that is the user record.
  static constexpr char GENERATED_USER_ID[] = "generatedUserId";
  static constexpr char ORIGINAL_VERSION[] = "originalVersion";  ///< read from StoreExtras
  static constexpr char ORIGINAL_VERSION_DATE[] = "originalVersionDate";
  static constexpr char ABOUT_COINS_EARNED[] = "aboutCoinsEarned";
  static constexpr char MUSIC_ON[] = "musicOn";
  static constexpr char SOUND_ON[] = "soundOn";
  static constexpr char TOTAL_HINTS[] = "totalHints";
  static constexpr char SEEN_MESSAGE_COINS[] = "seenMessageCoins";
  static constexpr char SEEN_MESSAGE_COME_BACK_DAILY[] = "seenMessageComebackDaily1";
  static constexpr char SEEN_WELCOME[] = "seenWelcome";
  static constexpr char NAG_COUNT[] = "nagCount";  ///< rating prompts shown after pack puzzles
  static constexpr char DONT_SHOW_RATINGS[] = "dontShowRatings";
  static constexpr char DONT_SHOW_FACEBOOK_LIKE[] = "dontShowFacebookLike";
  static constexpr char DONT_SHOW_TWITTER_FOLLOW[] = "dontShowTwitterFollow";
  static constexpr char DONT_SHOW_MAILINGLIST[] = "dontShowSubscribe";
  static constexpr char DONT_SHOW_MORE_GAMES[] = "dontShowMoreGames";
  static constexpr char DONT_SHOW_FREE_HINT_CONFIRMATION[] = "dontShowFreeHintConfirmation";
  static constexpr char DAILY_SPAM_INDEX[] = "DailyMessageIndex";
  static constexpr char VIDEO_DECLINE_COUNT[] = "videoDeclineCount";
  static constexpr char VIDEO_ACCEPT_COUNT[] = "videoAcceptCount";
  static constexpr char DONT_SHOW_VIDEOS[] = "dontShowVideos";
  static constexpr char DONT_NAG[] = "dontNag";
  static constexpr char DONT_REMIND_DAILY[] = "dontRemindDaily";
  static constexpr char HAS_COLLECTED_REWARD_FOR_VERSION[] = "hasCollectedRewardForVersion";
  static constexpr char MOST_RECENT_PACK[] = "mostRecentPack";
  static constexpr char SKIP_GAME_SERVICE_LOGIN[] = "skipGameServiceLogin";
  static constexpr char AB_USER_TYPE[] = "AbUserType";       ///< "A", "B", or empty until drawn
  static constexpr char REWARD_PENDING[] = "rewardPending";  ///< coins of a video, not yet paid
  static constexpr char LOGIN_FAILURE_COUNT[] = "loginFailureCount";  ///< in a row
  static constexpr char USER_NAME[] = "userName";  ///< as typed when making a puzzle
  static constexpr char USER_FROM[] = "userFrom";

  /// All of the above: a stored user record is read for these alone.
  static constexpr std::array EXTRA_DATA_KEYS = {GENERATED_USER_ID,
                                                 ORIGINAL_VERSION,
                                                 ORIGINAL_VERSION_DATE,
                                                 ABOUT_COINS_EARNED,
                                                 MUSIC_ON,
                                                 SOUND_ON,
                                                 TOTAL_HINTS,
                                                 SEEN_MESSAGE_COINS,
                                                 SEEN_MESSAGE_COME_BACK_DAILY,
                                                 SEEN_WELCOME,
                                                 NAG_COUNT,
                                                 DONT_SHOW_RATINGS,
                                                 DONT_SHOW_FACEBOOK_LIKE,
                                                 DONT_SHOW_TWITTER_FOLLOW,
                                                 DONT_SHOW_MAILINGLIST,
                                                 DONT_SHOW_MORE_GAMES,
                                                 DONT_SHOW_FREE_HINT_CONFIRMATION,
                                                 DAILY_SPAM_INDEX,
                                                 VIDEO_DECLINE_COUNT,
                                                 VIDEO_ACCEPT_COUNT,
                                                 DONT_SHOW_VIDEOS,
                                                 DONT_NAG,
                                                 DONT_REMIND_DAILY,
                                                 HAS_COLLECTED_REWARD_FOR_VERSION,
                                                 MOST_RECENT_PACK,
                                                 SKIP_GAME_SERVICE_LOGIN,
                                                 AB_USER_TYPE,
                                                 REWARD_PENDING,
                                                 LOGIN_FAILURE_COUNT,
                                                 USER_NAME,
                                                 USER_FROM};

  // Kept by StoreExtras in every edition.
  static constexpr char FREE_COIN_COLLECTION_DATE[] = "freeCoinCollectionDate";
  static constexpr char SEEN_WHATS_NEW_FOR_VERSION[] = "seenWhatsNewForVersion";
  static constexpr char BONUS_HINTS_COLLECTED_ON_DATE[] = "bonusHintsCollectedOnDate";

  static constexpr char DEFAULT_USER_ID[] = "defaultUserId";  ///< until one has been made
};

}  // namespace tarso
