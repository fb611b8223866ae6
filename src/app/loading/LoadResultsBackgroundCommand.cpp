#include "app/loading/LoadResultsBackgroundCommand.h"

#include "resources/Backgrounds.h"

namespace tarso {

void LoadResultsBackgroundCommand::execute() {
  Backgrounds& backgrounds = Backgrounds::instance();
  backgrounds.yellowRestulsBgLoadedSignal.remove(this);  // of an earlier execution
  backgrounds.yellowRestulsBgLoadedSignal.addOnce(this, [this] { completed.dispatch(); });
  backgrounds.loadYellowResultsTexture();
}

}  // namespace tarso
