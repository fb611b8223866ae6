/*
 * Finds the system's name with uname and the player's language in the environment, and passes on
 * turns of the device. A description set by hand goes before what uname reports.
 */
#include "engine/device/Device.h"

#include <sys/utsname.h>

#include <cstdlib>

#include "engine/base/Services.h"

namespace engine {
namespace {

// Held outside of the service, so a new Device still finds it.
std::string& chosenSystem() {
  static std::string description;
  return description;
}

/// "de_AT.UTF-8" as the environment has it; empty for no language at all.
std::string localeName() {
  // The usual order of precedence: LC_ALL overrules the others. A variable that is set but empty
  // counts as missing.
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (value && *value) return value;
  }
  return {};
}

}  // namespace

Device& Device::instance() { return service<Device>(); }

void Device::setOperatingSystem(const std::string& description) { chosenSystem() = description; }

std::string Device::operatingSystem() const {
  if (!chosenSystem().empty()) return chosenSystem();
  utsname system = {};
  if (::uname(&system) != 0) return "Linux";
  return std::string(system.sysname) + " " + system.release;
}

std::string Device::language() const {
  const std::string locale = localeName();
  // "pt_BR.UTF-8" gives "pt"; a name without these signs is taken whole.
  const std::string language = locale.substr(0, locale.find_first_of("_.@"));
  if (language.empty() || language == "C" || language == "POSIX") return "en";
  if (language != "zh") return language;
  // Chinese is told apart by its script: "zh_TW.UTF-8" gives "zh-Hant", "zh_CN.UTF-8" gives
  // "zh-Hans".
  const bool isTraditional = locale.find("_TW") != std::string::npos ||
                             locale.find("_HK") != std::string::npos ||
                             locale.find("_MO") != std::string::npos;
  return isTraditional ? "zh-Hant" : "zh-Hans";
}

void Device::setOrientation(const std::string& orientation) {
  if (orientation == orientation_) return;
  orientation_ = orientation;
  orientationChanged.dispatch(orientation_);
}

}  // namespace engine
