#include <signal.h>
#include <sys/wait.h>

#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "tests/engine/data/ForkProcess.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

/// A game that is killed again and again while it saves.
class KilledWhileSaving : public CatalogueFixture, public testing::WithParamInterface<const char*> {
 protected:
  KilledWhileSaving() { cloud->isReachable = false; }

  void start() {
    restart(GetParam());
    loadPacks({{"trv_b01_00", 1500}, {"mq_classic_00", 1500}});
    UserData::instance().loadUserData();
    UserData::gameProgress().load();
  }
  PackProgress& progress() {
    const bool isJigsaws = std::string(GetParam()) == "MQ";
    return *UserData::gameProgress().getPackProgress(isJigsaws ? "mq_classic_00" : "trv_b01_00");
  }

  /// Solves a puzzle and earns a coin, and writes a letter once both are saved, until it is killed.
  [[noreturn]] void play(int saved) {
    start();
    for (int puzzle = progress().getPuzzlesCompleted();; ++puzzle) {
      progress().completePuzzle(puzzle, 0);
      if (!UserData::instance().saveUserData() || !UserData::gameProgress().save()) ::_exit(1);
      StoreCoins::instance().earnCoins(1);
      if (::write(saved, "x", 1) != 1) ::_exit(1);
    }
  }

  /// How much was reported as saved.
  int playAndKill(int microseconds) {
    engine::Services::dropAll();  // a thread that runs during fork() can leave its locks closed
    int ends[2];
    EXPECT_EQ(0, ::pipe(ends));
    const pid_t game = engine::forkProcess();
    if (game == 0) play(ends[1]);
    ::close(ends[1]);
    char letters[4096];
    int saved = static_cast<int>(::read(ends[0], letters, 1));  // it plays
    ::usleep(microseconds);
    ::kill(game, SIGKILL);
    ::waitpid(game, nullptr, 0);
    while (const ssize_t count = ::read(ends[0], letters, sizeof(letters))) {
      saved += static_cast<int>(count);
    }
    ::close(ends[0]);
    return saved;
  }
};

TEST_P(KilledWhileSaving, FindsEverythingThatWasReportedAsSaved) {
  start();
  const int coinsAtFirst = StoreCoins::instance().getCoins();
  int solved = 0;
  int coins = 0;
  for (int round = 0; round < 25; ++round) {
    const int saved = playAndKill(317 * round);
    ASSERT_GT(saved, 0);
    start();
    // The last step may have been cut off after any of its saves.
    EXPECT_GE(progress().getPuzzlesCompleted(), solved + saved);
    EXPECT_LE(progress().getPuzzlesCompleted(), solved + saved + 1);
    EXPECT_GE(StoreCoins::instance().getCoins() - coinsAtFirst, coins + saved);
    EXPECT_LE(StoreCoins::instance().getCoins() - coinsAtFirst, coins + saved + 1);
    solved = progress().getPuzzlesCompleted();
    coins = StoreCoins::instance().getCoins() - coinsAtFirst;
  }
  for (const std::string& file : engine::Files::stored().list("stores/application")) {
    EXPECT_TRUE(file.ends_with(".json")) << file << " was damaged";
  }
}

INSTANTIATE_TEST_SUITE_P(Editions, KilledWhileSaving, testing::Values("KT", "MQ"));

}  // namespace
}  // namespace tarso
