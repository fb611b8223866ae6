#include "engine/base/Calendar.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Zip.h"
#include "game/PuzzleReferer.h"
#include "models/DailyShuffle.h"
#include "models/packs/PackData.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "tests/app/LaunchFixture.h"

namespace tarso {
namespace {

using Referer = PuzzleReferer;

class PuzzleLauncherTest : public LaunchFixture {
 protected:
  static PuzzleLauncher& launcher() { return PuzzleLauncher::instance(); }

  void damage(const std::string& pack) { deliver("puzzles/" + pack + ".json", "{\"puzz"); }
};

TEST_F(PuzzleLauncherTest, APackPuzzleKnowsWhereItLies) {
  progress(LATER).completePuzzle(1, 0);
  launcher().launchPackPuzzle(LATER, 1);
  EXPECT_EQ(take(), "trv_b01_03 1");
  EXPECT_EQ(launch->referer, Referer::PACK_PUZZLE);
  EXPECT_TRUE(launch->previouslyCompleted);
  EXPECT_TRUE(launch->nextPuzzleLocked);
  EXPECT_TRUE(launch->puzzleData->isLarge);

  progress(LATER).unlockAll();
  launcher().launchPackPuzzle(LATER, 1);
  EXPECT_FALSE(launch->nextPuzzleLocked);
  launcher().launchPackPuzzle(LATER, PUZZLES - 1);
  EXPECT_FALSE(launch->nextPuzzleLocked) << "there is none";
  for (const char* pack : {STARTER, SECOND}) {
    launcher().launchPackPuzzle(pack, 0);
    EXPECT_FALSE(launch->puzzleData->isLarge) << pack;
  }
}

TEST_F(PuzzleLauncherTest, WhatCanNotBeLoadedLeadsToAMenu) {
  for (const char* pack : {"unknown", SECOND, LATER}) {
    if (pack == SECOND) damage(SECOND);
    for (const auto& [referer, exit] :
         {std::pair("", "home"), {Referer::CHALLENGES, "menu"}, {Referer::SMART_PLAY, "packs"}}) {
      launcher().launchPackPuzzle(pack, pack == LATER ? PUZZLES : 0, 0, referer);
      EXPECT_EQ(take(), exit) << pack << " " << referer;
    }
  }
}

TEST_F(PuzzleLauncherTest, APackThatIsNotThereIsDownloadedFirst) {
  const auto http = engine::provide<engine::Http, engine::ScriptedHttp>();
  http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
  const std::string parcel =
      engine::packZip({{std::string(AWAY) + ".json", R"({"puzzles":[{},{}]})"}});
  const auto launch = [&](const engine::HttpReply& reply, bool hasGivenUp = false) {
    launcher().launchPackPuzzle(AWAY, 1);
    EXPECT_EQ(take(), "download ");
    if (hasGivenUp) launcher().stopWaitingForParcel();
    http->finish(*http->requests.back(), reply);
    engine::Jobs::instance().finishAll();
    return take();
  };
  EXPECT_EQ(launch({.status = 404}), "home");
  EXPECT_EQ(launch({.status = 404}, true), "");
  EXPECT_EQ(launch({.status = 200, .body = parcel}), "trv_b01_05 1");
  launcher().launchPackPuzzle(AWAY, 0);
  EXPECT_EQ(take(), "trv_b01_05 0");
}

TEST_F(PuzzleLauncherTest, SmartPlayGivesUpWhenEveryPuzzleIsDamaged) {
  begin("MQ");
  launcher().launchSmartPlay(true);
  EXPECT_EQ(take(), "mq_classic_00 0");
  EXPECT_EQ(launch->referer, Referer::SMART_PLAY);
  damage(JIGSAWS);
  PackLoader::instance().reset();
  launcher().launchSmartPlay(true);
  EXPECT_EQ(take(), "home");
}

TEST_F(PuzzleLauncherTest, AJigsawIsPlayedInTheModeThatWasAskedFor) {
  begin("MQ");
  for (const auto& [asked, type] :
       {std::pair(-1, "standard"), {0, "standard"}, {1, "rotation"}, {5, "standard"}}) {
    launcher().launchPackPuzzle(JIGSAWS, 0, asked);
    EXPECT_EQ(launch->activeGameMode.type, type) << asked;
  }
}

TEST_F(PuzzleLauncherTest, ARestartBringsTheSameLaunchFromItsBeginning) {
  for (const bool clear : {false, true}) {
    launcher().launchPackPuzzle(LATER, 1);
    const auto first = launch;
    MidPuzzleProgressManager::savePuzzleProgress(*launch, "the board");
    launcher().handlePuzzleRestart(clear);
    EXPECT_EQ(launch, first);
    EXPECT_TRUE(launch->restarted);
    EXPECT_EQ(MidPuzzleProgressManager::loadPuzzleProgress(*launch).is_null(), clear);
  }
}

TEST_F(PuzzleLauncherTest, APuzzleOfAPlayerIsLargeAndKnowsWhetherItWasSolved) {
  DailyShuffle::instance().startDailyShufflePuzzle("ABC123", "", "", Referer::SHUFFLE);
  for (const bool isSolved : {false, true}) {
    if (isSolved) DailyShuffle::instance().completePuzzleWithCode("ABC123");
    const auto described = PuzzleLauncher::setupUGCPuzzleGameInitData(PuzzleData::instantiate(),
                                                                      "ABC123", Referer::NEWS);
    EXPECT_TRUE(described->isUGCPuzzle && described->puzzleData->isLarge);
    EXPECT_EQ(described->previouslyCompleted, isSolved);
  }
}

TEST_F(PuzzleLauncherTest, ADailyPuzzleBelongsToTheArchiveOfItsMonth) {
  begin("MQ");
  launcher().launchDailyPuzzle(PuzzleData::instantiate(), NOW, false, Referer::DAILY_PUZZLE);
  const int day = engine::localTime(NOW).day;
  EXPECT_EQ(launch->puzzleData->index, day - 1);
  ASSERT_TRUE(launch->packData);
  EXPECT_TRUE(launch->packData->isArchive());
  EXPECT_EQ(launch->date, NOW);

  launcher().launchSneakPeekPuzzle(PuzzleData::instantiate(), launch->packData->id, 4, 0);
  EXPECT_EQ(engine::localTime(*launch->date).day, 5);
}

}  // namespace
}  // namespace tarso
