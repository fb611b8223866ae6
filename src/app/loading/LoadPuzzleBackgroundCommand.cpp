#include "app/loading/LoadPuzzleBackgroundCommand.h"

#include "appconfig/URLs.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "resources/Backgrounds.h"

namespace tarso {

void LoadPuzzleBackgroundCommand::execute() {
  std::string server;
  if (isRemote_) {
    const bool staging = StoreSpecialCodes::instance().getUseStagingServer();
    server = URLs::instance().getServerURL("TARSO_PUZZLE_BG_ASSETS_LOCATION", staging);
  }
  Backgrounds& backgrounds = Backgrounds::instance();
  backgrounds.bgLoadedSignal.remove(this);  // of an earlier execution
  backgrounds.bgLoadedSignal.addOnce(this, [this] { completed.dispatch(); });
  backgrounds.loadBgTexture(name_, server);
}

}  // namespace tarso
