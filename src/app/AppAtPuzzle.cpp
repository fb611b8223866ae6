#include "app/AppAtPuzzle.h"

#include <iostream>

#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "engine/base/Error.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"

namespace tarso {

void AppAtPuzzle::startApp() {
  const auto pack = PackDataManager::instance().getPackById(packId_, true);
  if (!pack || puzzleIndex_ >= pack->totalPuzzles) {
    std::cerr << "There is no puzzle " << packId_ << ' ' << puzzleIndex_ << ".\n";
  }
  const auto launch = [this] {
    PuzzleLauncher::instance().launchPackPuzzle(packId_, puzzleIndex_);
  };
  if (!engine::guard(launch)) screens().loadAssetsThenShowMainMenu();  // there is no such puzzle
}

}  // namespace tarso
