/*
 * Sorts uncaught errors into three fates: the end of the game, a report on the console, or a mere
 * entry in the log. handle() is the way in; it drops an error that KnownErrors already holds and
 * then picks the fate. Each fate logs to Tracking under a name of its own.
 */
#include "debug/ErrorPolicy.h"

#include <iostream>
#include <set>

#include "debug/Console.h"
#include "debug/Diagnostics.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/data/Timers.h"
#include "external/Tracking.h"
#include "persistance/store/StoreAnalytics.h"
#include "ports/AppMain.h"

namespace tarso {

using engine::UncaughtError;

namespace {

// Numbers under which graphics devices of phones report that they are out of reach or full, which
// mends itself.
constexpr int TEXTURE_REFUSED = 3672;
constexpr int BUFFER_REFUSED = 3681;
constexpr int CONTEXT_UNREACHABLE = 3768;

constexpr double MILLISECONDS_TO_READ = 4000;

bool cameFrom(const UncaughtError& error, const char* place) {
  return error.context.find(place) != std::string::npos;
}

std::string describe(const UncaughtError& error) {
  return std::to_string(error.number) + "\n\n" + error.message + "\n\n" + error.context;
}

struct KnownErrors : engine::Object {
  static constexpr std::size_t MOST = 100;
  std::set<std::string> descriptions;

  bool add(const UncaughtError& error) {
    // This bounds the memory. The call after the hundredth description empties the set first, so
    // an error that was known until then counts as new once more.
    if (descriptions.size() == MOST) descriptions.clear();
    // The whole description is compared, so the same number and message with another context is a
    // new error.
    return descriptions.insert(describe(error)).second;
  }
};

}  // namespace

void ErrorPolicy::handle(const UncaughtError& error) {
  if (!engine::service<KnownErrors>().add(error)) return;
  std::cerr << "uncaught error " << error.number << ": " << error.message << " " << error.context
            << std::endl;
  // One player in four sees no reports, so that we learn whether they scare people away.
  const bool isSpared =
      StoreAnalytics::instance().getUserSegment() == StoreAnalytics::TOTAL_USER_SEGMENTS;
  // Asked first, because isReportableError() refuses CONTEXT_UNREACHABLE and the error would only
  // be tracked. Being spared reports doesn't spare a player this ending.
  if (isTerminalError(error)) {
    terminateApp(error);
  } else if (isReportableError(error) && !isSpared) {
    reportError(error);
  } else {
    trackError(error);
  }
  // Reached after each error that is new, whatever its fate; repeated ones have returned above.
  AppMain::instance().updateApplicationDisplaySettings();
}

bool ErrorPolicy::isTerminalError(const UncaughtError& error) {
  // The context must contain this name letter for letter. The same number from elsewhere ends in
  // trackError().
  return error.number == CONTEXT_UNREACHABLE && cameFrom(error, "AnimationLibrary");
}

bool ErrorPolicy::isReportableError(const UncaughtError& error) {
  return error.number != TEXTURE_REFUSED && error.number != BUFFER_REFUSED &&
         error.number != CONTEXT_UNREACHABLE;
}

void ErrorPolicy::reportError(const UncaughtError& error) {
  std::string text =
      "YIKES! THERE WAS AN UNEXPECTED ERROR.\n"
      "SENDING US A SCREENSHOT WOULD REALLY HELP.\n\n"
      "Device info: " +
      Diagnostics::deviceInfo() + "\n\nLocal date: " + Diagnostics::localDate() +
      "\nGPU Mem: " + Diagnostics::gpuMemory() + "\n";
  // For this kind, number, message and context are left out of the text.
  if (error.kind == UncaughtError::Kind::Other) {
    text += "A non-Error, non-ErrorEvent type was thrown and uncaught";
  } else {
    text += std::to_string(error.number) + " :: " + error.message + "\n" + error.context;
  }
  // The log gets the very text that the player sees, device facts included, where the other two
  // fates log describe().
  Tracking::instance().logError("UncaughtError", text);
  Console::instance().report(text);
}

void ErrorPolicy::trackError(const UncaughtError& error) {
  Tracking::instance().logError("UNCAUGHT_ERROR", describe(error));
}

void ErrorPolicy::terminateApp(const UncaughtError& error) {
  Tracking::instance().logError("TERMINATION", describe(error));
  // The call only sets the timer; for these 4000 ms the game keeps running.
  engine::Timers::instance().after(MILLISECONDS_TO_READ,
                                   [] { engine::Application::instance().quit(); });
}

}  // namespace tarso
