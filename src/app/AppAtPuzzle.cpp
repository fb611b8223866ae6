#include "app/AppAtPuzzle.h"

#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "engine/base/Error.h"

namespace tarso {

void AppAtPuzzle::startApp() {
  const auto launch = [this] {
    PuzzleLauncher::instance().launchPackPuzzle(packId_, puzzleIndex_);
  };
  if (!engine::guard(launch)) screens().loadAssetsThenShowMainMenu();  // there is no such puzzle
}

}  // namespace tarso
