#include "app/commands/AsyncCommand.h"

#include "ports/AppMain.h"

namespace tarso {

void AsyncCommand::fail(const std::string& reason) {
  AppMain& app = AppMain::instance();
  if (!app.inSuspend) return failed.dispatch(reason);
  app.stageActivated.addOnce(this, [this, reason] { failed.dispatch(reason); });
}

}  // namespace tarso
