#include "engine/device/Invocations.h"

#include "engine/base/Services.h"

namespace engine {

Invocations& Invocations::instance() { return service<Invocations>(); }

void Invocations::start(const std::vector<std::string>& arguments) {
  for (const std::string& argument : arguments) {
    if (argument.find("://") != std::string::npos) return open(argument);
  }
  invoked.dispatch(STANDARD, arguments);
}

void Invocations::open(const std::string& url) { invoked.dispatch(OPEN_URL, {url, "system"}); }

}  // namespace engine
