#include "screens/dialogs/textenter/SupportTexts.h"

#include <string>

#include "appconfig/AppConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/URLs.h"
#include "debug/Diagnostics.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/device/ShareSheet.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "persistance/store/StoreUGC.h"
#include "utils/DateUtils.h"
#include "utils/NumberUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

void share(const std::string& text) {
  if (!PlatformConfig::IS_SIMULATOR) engine::ShareSheet::instance().share({.text = text});
}

/// "2026-12-31 09:05:00"
std::string momentOf(double timestamp) {
  const engine::LocalTime time = engine::localTime(timestamp);
  std::string text = DateUtils::dateToString(timestamp);
  char before = ' ';
  for (const int part : {time.hour, time.minute, time.second}) {
    text += before + NumberUtils::zeroPad(part, 2);
    before = ':';
  }
  return text;
}

std::string lineOf(const Json& puzzle) {
  std::string line = engine::toText(member(puzzle, "code"));
  const Json& clue = member(puzzle, "clue");
  if (engine::isTruthy(clue)) line += "\t" + engine::toText(clue);
  return line + "\t" + engine::toText(member(puzzle, "completeStatus")) + "\t" +
         momentOf(engine::toNumber(member(puzzle, "timestamp"))) + "\n";
}

std::string section(const std::string& heading, const Json& puzzles) {
  if (!puzzles.is_array() || puzzles.empty()) return heading + "\n-- NO PUZZLES FOUND --";
  std::string text = heading + "\nCODE\tCLUE\tSTATUS\n";
  for (const Json& puzzle : puzzles) text += lineOf(puzzle);
  return text;
}

}  // namespace

void SupportTexts::sharePlayersPuzzles() {
  StoreUGC& store = StoreUGC::instance();
  share(section("Your recently created puzzles:", store.getRecentlyCreated()) +
        "\n\nYou can share a puzzle by sending this link:\n" +
        URLs::instance().getURL("UGC_SHARE_URL") +
        "XXXXXX\n\nReplace the 'XXXXXX' with your puzzle code\n\n" +
        section("Your recent shuffles:", store.getRecentShuffles()) +
        "\ntotalShuffles: " + std::to_string(store.getNumPlayedShuffles()) +
        "\nshuffleCredits: " + std::to_string(store.getBonusPlayCredits()) +
        "\nRecentTop5: " + section("Your recent Top5 puzzles:", store.getRecentTop5()) + "\n");
}

void SupportTexts::shareOwnPuzzles() {
  share("\n\n ------- My Puzzles -----------\n" +
        StoreUGC::instance().getRecentlyCreatedToString());
}

void SupportTexts::shareStoreOfPuzzles() {
  share("Your Puzzles.\n\n\n--------- UGC PUZZLES -----------\n" +
        StoreUGC::instance().getDataToString());
}

void SupportTexts::shareAllData() {
  share("Please send this email to " + URLs::instance().getURL("SUPPORT_EMAIL") +
        " to help Tarso Developers diagnose your game state.\nAppVersion: " +
        AppConfig::APP_VERSION_PRETTY + "\nPlatform: Android\nLocalTime: " +
        Diagnostics::localDate() + "\n\n--------- USER DATA -----------\n" +
        UserData::instance().getUserDataToString() + "\n\n--------- PACK PROGRESS -----------\n" +
        UserData::gameProgress().getPackProgressToString() +
        "\n\n--------- UGC PUZZLES -----------\n" + StoreUGC::instance().getDataToString() +
        "\n\n--------- SPECIAL CODES -----------\n" +
        StoreSpecialCodes::instance().getDataToString());
}

}  // namespace tarso
