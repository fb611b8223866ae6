/*
 * Hands web and mail addresses to xdg-open; open() checks the scheme, show() doesn't.
 */
#include "engine/device/Browser.h"

#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "engine/device/Program.h"

namespace engine {

Browser& Browser::instance() { return service<Browser>(); }

bool Browser::open(const std::string& address) {
  const std::string scheme = toLower(address.substr(0, address.find(':')));
  if (scheme == address || (scheme != "http" && scheme != "https" && scheme != "mailto")) {
    return false;
  }
  show(address);
  return true;
}

void Browser::show(const std::string& address) {
  runProgram({"xdg-open", address}, ProgramOutput::Ignored, {});
}

}  // namespace engine
