/*
 * Takes date, picture and state of today's puzzle at the moment of construction and hands them to
 * the base class as constant content. A redraw repeats them, so a new day or a puzzle begun since
 * then needs a new row.
 */
#include "screens/mainmenu/packmenu/PackMenuItemShuffle.h"

#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/BackgroundNames.h"
#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "locaisation/Lang.h"
#include "models/DailyShuffle.h"
#include "persistance/store/StoreUGC.h"
#include "utils/DateUtils.h"

namespace tarso {

namespace {

/// Another one each day.
std::string pictureOfDay(double today) {
  const int pictures = BackgroundNames::getNumBgs();
  // No pictures, no symbol: the row then has only its lines, and the remainder below never divides
  // by zero.
  if (pictures == 0) return {};
  // On day 14 with 10 pictures this is 14 % 10 + 1 = 5; the numbers run from 1.
  return "PackIcon_" + std::to_string(engine::localTime(today).day % pictures + 1);
}

PackMenuItem::Content contentOfToday() {
  const DailyShuffle& shuffle = DailyShuffle::instance();
  // Read once, so that the date and the picture belong to the same day.
  const double today = PersistentData::now();
  return {.type = PackMenuTypes::DAILY_SHUFFLE,
          .text1 = engine::toUpper(DateUtils::formatDate(today)),
          .text2 = Lang::t("MENU_FREE_DAILY_SHUFFLE"),
          .icon = pictureOfDay(today),
          .completed = shuffle.getTodaysLatestShufflePuzzleCompleteStatus() == StoreUGC::COMPLETE,
          .inProgress = !shuffle.getInProgressPuzzleCodeWithGameMode().empty()};
}

}  // namespace

PackMenuItemShuffle::PackMenuItemShuffle() : PackMenuItem(contentOfToday()) {}

void PackMenuItemShuffle::init() {
  PackMenuItem::init();
  if (!content().completed && !content().inProgress) showNotificationBadge(true);
}

}  // namespace tarso
