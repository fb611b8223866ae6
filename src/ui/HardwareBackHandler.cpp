#include "ui/HardwareBackHandler.h"

#include <vector>

#include "engine/app/Application.h"
#include "ports/BusyOverlay.h"

namespace tarso {

namespace {
/// In the order in which they were made.
std::vector<std::weak_ptr<const engine::Object>>& backHandlers() {
  static std::vector<std::weak_ptr<const engine::Object>> handlers;
  std::erase_if(handlers, [](const auto& handler) {
    const auto held = handler.lock();
    return !held || held->isDestroyed();
  });
  return handlers;
}
}  // namespace

void HardwareBackHandler::init() {
  backHandlers().push_back(weak_from_this());
  engine::Application::instance().keyDown.add(this, &HardwareBackHandler::onKeyDown);
}

void HardwareBackHandler::onKeyDown(engine::KeyEvent& event) {
  if (event.code != engine::KEY_BACK) return;
  event.preventDefault();
  if (isNewest() && !BusyOverlay::instance().isShowing()) callback_();
}

bool HardwareBackHandler::isNewest() const {
  const auto& handlers = backHandlers();
  return !handlers.empty() && handlers.back().lock().get() == this;
}

}  // namespace tarso
