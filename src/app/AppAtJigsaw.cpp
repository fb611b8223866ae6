#include "app/AppAtJigsaw.h"

#include <iostream>

#include "app/PackLoader.h"
#include "app/PuzzleLauncher.h"
#include "appconfig/packs/PackIds.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "models/packs/PackFiles.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "resources/ResourceData.h"

namespace tarso {
namespace {

/// Behind the puzzles that explain something.
constexpr int PLACE_IN_PACK = 9;

}  // namespace

void AppAtJigsaw::startApp() {
  const std::string starterPack = PackIds::instance().starterPackId();
  const auto picture = ResourceData::createLocalJigsawResourceData(
      picture_, PackFiles::parcelImages(starterPack) + "/");
  if (!picture.getPuzzleFileReference().exists()) {
    std::cerr << "There is no picture " << picture_ << " in the starter pack.\n";
    return App::startApp();
  }
  const auto puzzle = std::make_shared<PuzzleData_MQ>();
  puzzle->jigsawTextureName = picture_;
  puzzle->index = PLACE_IN_PACK;
  engine::Json mode = {{"type", mode_}};
  if (size_ > 0) mode["size"] = size_;
  puzzle->gameModes.push_back(std::move(mode));
  PackLoader& pack = PackLoader::instance();
  pack.setCurrentPackAndProgressById(starterPack);
  const auto launch = PuzzleLauncher::createGameInitData(puzzle, 0);
  launch->packData = pack.currentPackData();
  launch->referer = PuzzleReferer::PACK_PUZZLE;
  MidPuzzleProgressManager::clearPuzzleProgress(*launch);  // perhaps of another picture
  PuzzleLauncher::instance().launchSignal.dispatch(launch);
}

}  // namespace tarso
