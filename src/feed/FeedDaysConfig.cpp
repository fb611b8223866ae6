#include "feed/FeedDaysConfig.h"

#include <array>

#include "feed/FeedItemTypes.h"

namespace tarso {

using Types = FeedItemTypes;

const FeedDaysConfig::Places& FeedDaysConfig::getFeedItemTypesForDay(int weekday) {
  static const std::array<Places, 7> WEEKDAY_FEED_ITEMS = {{
      {Types::DAILY_PUZZLE, Types::SNEAK_SPECIAL, Types::BONUS_DAILY_PUZZLE, Types::PLAY_NOW,
       Types::DAILY_QUIZ, Types::DAILY_QUIZ_2},
      {Types::DAILY_PUZZLE, Types::SNEAK_SPECIAL, Types::BONUS_DAILY_PUZZLE, Types::PLAY_NOW,
       Types::DAILY_QUIZ, Types::DAILY_QUIZ_2, Types::OWNED_PACK},
      {Types::DAILY_PUZZLE, Types::SNEAK_ARCHIVE, Types::BONUS_DAILY_PUZZLE, Types::PLAY_NOW,
       Types::DAILY_QUIZ, Types::DAILY_QUIZ_2, Types::LOCKED_PACK, Types::ZR_CROSS_PROMO},
      {Types::DAILY_PUZZLE, Types::SNEAK_SPECIAL, Types::BONUS_DAILY_PUZZLE, Types::DAILY_QUIZ,
       Types::DAILY_QUIZ_2, Types::SOCIAL_PROMO},
      {Types::DAILY_PUZZLE, Types::SNEAK_ARCHIVE, Types::BONUS_DAILY_PUZZLE, Types::PLAY_NOW,
       Types::DAILY_QUIZ, Types::DAILY_QUIZ_2},
      {Types::DAILY_PUZZLE, Types::SNEAK_SPECIAL, Types::BONUS_DAILY_PUZZLE, Types::PLAY_NOW,
       Types::DAILY_QUIZ, Types::DAILY_QUIZ_2, Types::CROSS_PROMO},
      {Types::DAILY_PUZZLE, Types::SNEAK_ARCHIVE, Types::BONUS_DAILY_PUZZLE, Types::DAILY_QUIZ,
       Types::DAILY_QUIZ_2, Types::SPECIAL_PACK},
  }};
  return WEEKDAY_FEED_ITEMS.at(weekday);
}

const FeedDaysConfig::Places& FeedDaysConfig::getFeedItemTypesForFirstDay() {
  static const Places FIRST_PLAY_FEED_ITEMS = {
      Types::OWNED_PACK,   Types::DAILY_QUIZ_FIRST, Types::DAILY_QUIZ_FIRST_2,
      Types::DAILY_PUZZLE, Types::PLAY_NOW_FIRST,   Types::BONUS_DAILY_PUZZLE,
      Types::PLAY_NOW};
  return FIRST_PLAY_FEED_ITEMS;
}

}  // namespace tarso
