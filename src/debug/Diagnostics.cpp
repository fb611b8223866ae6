/*
 * Puts facts about the device and the game's state into one text and hands it to the share sheet.
 * The small methods give single facts, which ErrorPolicy uses for its reports too. In
 * emailAllData() the address, version and platform are written before the guarded part, so they
 * are in the text whatever fails later.
 */
#include "debug/Diagnostics.h"

#include <array>

#include "appconfig/AppConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/URLs.h"
#include "debug/Console.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/device/ShareSheet.h"
#include "engine/platform/GraphicsDevice.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "utils/NumberUtils.h"

namespace tarso {

std::string Diagnostics::deviceInfo() {
  return std::string(AppConfig::APP_VERSION_PRETTY) + " " +
         engine::Device::instance().operatingSystem();
}

std::string Diagnostics::localDate() {
  // Weekday and month both count from zero: weekday 4 and month 11 with day 24 and year 2026 give
  // "Thu Dec 24 2026".
  constexpr std::array DAYS = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
  constexpr std::array MONTHS = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                 "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
  const engine::LocalTime today = engine::localTime(engine::Time::instance().wallMilliseconds());
  return std::string(DAYS[today.weekday]) + " " + MONTHS[today.month] + " " +
         std::to_string(today.day) + " " + std::to_string(today.year);
}

std::string Diagnostics::gpuMemory() {
  // From bytes to MiB: 536870912 / 1048576 = 512.
  return std::to_string(engine::GraphicsDevice::instance().memory() / (1024 * 1024));
}

void Diagnostics::emailAllData() {
  std::string text = "Please send this email to " + URLs::instance().getURL("SUPPORT_EMAIL") +
                     " to help Tarso Developers diagnose your game state.\n";
  text += std::string("AppVersion: ") + AppConfig::APP_VERSION_PRETTY + "\n";
  text += "Platform: Android\n";
  // Whatever can't be read, the part before it is still worth sending.
  engine::guard([&] {
    // The right side of each += is complete before the text changes, so a step that throws leaves
    // no heading without its content. The sections after it are lost as well.
    text += "Local date: " + localDate() + "\n";
    text += "GPU Memory: " + gpuMemory() + "\n";
    const std::string& console = Console::instance().text();
    if (!console.empty()) text += "\n\n--------- CONSOLE TEXT -----------\n" + console;
    text += "\n\n--------- SPECIAL CODES -----------\n" +
            StoreSpecialCodes::instance().getDataToString();
    text += "\n\n--------- PERSISTENCE DATA -----------\n" +
            engine::writeJson(UserData::allUserDataToObject());
  });
  // On a simulator the text is still put together, but nothing is shared.
  if (!PlatformConfig::IS_SIMULATOR) engine::ShareSheet::instance().share({.text = text});
}

}  // namespace tarso
