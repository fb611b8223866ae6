#include "app/OnePuzzle.h"
#include "app/PuzzleLauncher.h"
#include "game/GameInitData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

using OnePuzzleTest = engine::TemporaryFiles;

TEST_F(OnePuzzleTest, APuzzleThatWasSolvedBeforeIsNotANewOne) {
  engine::Files::setRoots({PACKAGES "/package", folder, folder, folder});
  PackDataManager::instance().loadPackList();
  UserData::gameProgress().getPackProgress("trv_b01_00")->completePuzzle(2, -1);
  UserData::gameProgress().save();
  engine::Services::dropAll();

  std::vector<bool> launches;
  PuzzleLauncher::instance().launchSignal.add([&](const std::shared_ptr<GameInitData>& launch) {
    launches.push_back(launch->previouslyCompleted);
  });
  const auto stage = engine::make<engine::Sprite>();
  for (const int place : {2, 3}) engine::make<OnePuzzle>("trv_b01_00", place)->start(*stage);
  EXPECT_EQ(launches, (std::vector<bool>{true, false}));
}

}  // namespace
}  // namespace tarso
