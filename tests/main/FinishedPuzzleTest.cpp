#include <functional>

#include "engine/app/Application.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreUGC.h"
#include "tests/main/PlayedGame.h"

namespace tarso {
namespace {

/// From the last word of a puzzle to whatever follows it.
struct FinishedPuzzleTest : PlayedGame {
  void open(const std::string& pack, int place) {
    Options options;
    options.packId = pack;
    options.puzzleIndex = place;
    PlayedGame::open(options);
  }
  void finish(const std::string& pack, int place) {
    open(pack, place);
    play("tap 160 300\nwait 1.5\nplay");
  }
  static bool isCounted(const std::string& pack, int place) {
    return UserData::gameProgress().hasCompletedPuzzle(pack, place);
  }
  static int coins() { return StoreCoins::instance().getCoins(); }
};

const char* const PACK = "trv_b01_01";

TEST_F(FinishedPuzzleTest, TheNextPuzzleFollowsWhateverHappensMeanwhile) {
  int place = 0;
  for (const std::string& event :
       {std::string("suspend\nwait 0.3\nresume\n"), std::string("rotate\nwait 0.2\nrotate\n")}) {
    SCOPED_TRACE(event);
    finish(PACK, place);
    const int before = coins();
    play(event + "wait 0.6\n" + event + "wait 1.5\nexpect \"RESULTS_TAP_TO_CONTINUE\"\n" + event);
    play("key back\n" + event + "wait 0.2\ntap \"FINISHED\"\n" + event + "wait 0.2");
    EXPECT_EQ(coins(), before + 5);
    EXPECT_TRUE(isCounted(PACK, place));
    play("tap 160 500\n" + event + "tap 160 500\nwait 3\nexpect \"CLUE_TAP_TO_CONTINUE\"");
    ++place;
  }
}

TEST_F(FinishedPuzzleTest, LeftRightAfterTheLastWordItCountsOnce) {
  const auto putAside = [this] { play("suspend"); };
  const auto closeWindow = [] {
    engine::Application::instance().quit();
    engine::Application::instance().run();
  };
  int place = 2;
  for (const std::function<void()>& leave : {std::function<void()>(putAside), {closeWindow}}) {
    finish(PACK, ++place);
    const int before = coins();
    leave();
    for (const char* phone : {"the same", "a new one"}) {
      close();
      if (phone == std::string("a new one")) engine::Files::stored().removeFolder("stores");
      open(PACK, place);
      EXPECT_TRUE(isCounted(PACK, place)) << phone;
      EXPECT_EQ(coins(), before + 5) << phone;
    }
    play("tap 160 300\nwait 1.5\nplay\nwait 3");
    EXPECT_EQ(coins(), before + 5);
  }
}

TEST_F(FinishedPuzzleTest, ANewPhoneAlsoHasWhatWasPlayedBeforeTheFirstSignIn) {
  for (const auto& [edition, pack] : {std::pair("KT", PACK), {"MQ", "mq_classic_00"}}) {
    SCOPED_TRACE(edition);
    Options options;
    options.edition = edition;
    PlayedGame::open(options);
    UserData::gameProgress().getPackProgress(pack)->completePuzzle(1, 0);
    UserData::gameProgress().save();
    StoreUGC::instance().addRecentlyRated("CODE", 1);
    close();
    engine::Files::stored().removeFolder("savedgames");
    PlayedGame::open(options);
    play("suspend");
    close();
    engine::Files::stored().removeFolder("stores");
    PlayedGame::open(options);
    EXPECT_TRUE(UserData::gameProgress().getPackProgress(pack)->isPuzzleComplete(1, 0));
    EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("CODE"));
  }
}

TEST_F(FinishedPuzzleTest, ThePlayerIsPraisedForAPack) {
  open(PACK, 0);
  play("key back\nwait 1");
  const auto progress = UserData::gameProgress().getPackProgress(PACK);
  for (int place = 1; place < 10; ++place) progress->completePuzzle(place, 0);
  play(R"(
    tap "1"
    wait 3
    tap 160 300
    wait 1.5
    play
    wait 3
    tap 160 500
    wait 0.3
    suspend
    resume
    expect "POPUP_COMPLETE_PACK_SUB"
    tap "CTA_CONTINUE"
    suspend
    resume
    wait 2
    expect "PUZZLE PACKS")");
}

}  // namespace
}  // namespace tarso
