#include "external/DeepLinkHandler.h"

#include "engine/base/Services.h"
#include "engine/device/Invocations.h"
#include "ports/AppMain.h"
#include "ports/BusyOverlay.h"
#include "utils/URL.h"

namespace tarso {

using engine::Invocations;

DeepLinkHandler& DeepLinkHandler::instance() { return engine::service<DeepLinkHandler>(); }

void DeepLinkHandler::start() {
  AppMain::instance().stageDeactivated.add(this, &DeepLinkHandler::reset);
  Invocations::instance().invoked.add(this, &DeepLinkHandler::onInvoked);
}

void DeepLinkHandler::dispose() {
  AppMain::instance().stageDeactivated.remove(this);
  Invocations::instance().invoked.remove(this);
}

bool DeepLinkHandler::shouldDeepLink() const { return !BusyOverlay::instance().isShowing(); }

void DeepLinkHandler::onInvoked(const std::string& why, const std::vector<std::string>& arguments) {
  if (why == Invocations::OPEN_URL && arguments.size() > 1) {
    read(arguments[0]);
    if (++opened_ == 1) link.dispatch();
    return;
  }
  reason = REASON_STANDARD;
  reset();
  link.dispatch();
}

void DeepLinkHandler::read(const std::string& address) {
  parameters = URL::parse(address).parameters;
  const auto valueOf = [this](const char* name) {
    const auto found = parameters.find(name);
    return found == parameters.end() ? std::string() : found->second;
  };
  if (parameters.contains("code")) {
    reason = REASON_OPENCODE;
    code = valueOf("code");
  } else if (parameters.contains("action")) {
    reason = REASON_OPENACTION;
    action = valueOf("action");
    actionValue = valueOf("value");
  }
}

void DeepLinkHandler::reset() {
  code.clear();
  action.clear();
  opened_ = 0;
}

}  // namespace tarso
