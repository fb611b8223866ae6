#include "debug/Debug.h"
#include "game/GameInitData.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/StoreCoins.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class SoftCurrencyTest : public StoreFixture {
 protected:
  struct Launch {
    const char* edition = "KT";
    const char* packId = nullptr;
    int puzzleIndex = 5;
    const char* referer = "";  // of a player-made puzzle
    const char* mode = "classic";
    bool previouslyCompleted = false;
  };

  int rewardOf(const Launch& launch) {
    restart(launch.edition);
    const auto data = GameInitData::instantiate();
    data->puzzleData = PuzzleData::instantiate();
    data->puzzleData->index = launch.puzzleIndex;
    if (launch.packId) data->packData = std::make_shared<PackData>(0, launch.packId);
    data->isUGCPuzzle = !launch.packId;
    data->referer = launch.referer;
    data->activeGameMode = GameMode{.type = launch.mode};
    data->previouslyCompleted = launch.previouslyCompleted;
    return SoftCurrency::instance().getCurrencyReward(*data);
  }
};

TEST_F(SoftCurrencyTest, RewardsAFinishedPuzzle) {
  const std::pair<Launch, int> cases[] = {
      {{.packId = "trv_b01_01"}, 5},
      {{.packId = "trv_b01_01", .previouslyCompleted = true}, 0},
      {{.packId = "trv_b01_00", .puzzleIndex = 0}, 0},
      {{.packId = "trv_b01_00", .puzzleIndex = 1}, 5},
      {{.referer = "ugc_shuffle"}, 5},
      {{.referer = "ugc_unrated"}, 5},
      {{.referer = "ugc_direct"}, 0},
      {{.edition = "LQX", .packId = "jumbo_01"}, 10},
      {{.edition = "MQ", .packId = "mq_classic_01", .mode = "patience"}, 8},
      {{.edition = "MQ", .packId = "mq_classic_01", .mode = "rotation-patience"}, 5},
      {{.edition = "MQ", .packId = "mq_golden_01", .mode = "patience"}, 1},
      {{.edition = "MQ", .packId = "mq_golden_01", .previouslyCompleted = true}, 0},
  };
  for (const auto& [launch, reward] : cases) {
    EXPECT_EQ(reward, rewardOf(launch)) << (launch.packId ? launch.packId : launch.referer);
  }
}

TEST_F(SoftCurrencyTest, FreeCoinsComeFiveSecondsAfterTheFirstStartThenDaily) {
  SoftCurrency& currency = SoftCurrency::instance();
  EXPECT_EQ(NOW + 5000, currency.getDateForNextFreeCoinCollection());
  currency.collectFreeCoins(30);
  EXPECT_EQ(155, StoreCoins::instance().getCoins());
  EXPECT_EQ(NOW + 85505000, currency.getDateForNextFreeCoinCollection());
  Debug::FREE_COIN_TEST_TIMING = true;
  EXPECT_EQ(NOW + 10000, currency.getDateForNextFreeCoinCollection());
  Debug::FREE_COIN_TEST_TIMING = false;
}

TEST_F(SoftCurrencyTest, FreeCoinsAreNotLockedByAClockThatRanAhead) {
  constexpr double TEN_YEARS = 3.2e11;
  engine::Time::instance().advance(TEN_YEARS);
  SoftCurrency::instance().collectFreeCoins(30);
  engine::Time::instance().advance(-TEN_YEARS);
  EXPECT_EQ(NOW + 85505000, SoftCurrency::instance().getDateForNextFreeCoinCollection());
  engine::Time::instance().advance(1000);
  EXPECT_EQ(NOW + 85505000, SoftCurrency::instance().getDateForNextFreeCoinCollection());
}

TEST_F(SoftCurrencyTest, EachEditionEarnsItsOwn) {
  SoftCurrency::instance().applyBonusCurrencyReward();
  EXPECT_EQ(150, StoreCoins::instance().getCoins());
  restart("MQ");
  SoftCurrency::instance().applyBonusCurrencyReward();
  EXPECT_EQ(5, StoreGoldenPieces::instance().getPiecesTotal());
}

}  // namespace
}  // namespace tarso
