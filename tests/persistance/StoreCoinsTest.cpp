#include "engine/base/Json.h"
#include "persistance/StoreCoins.h"
#include "persistance/store/StoreHints.h"
#include "persistance/store/objects/Balance.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Json;

class StoreCoinsTest : public StoreFixture {
 protected:
  StoreCoins& store() { return StoreCoins::instance(); }

  /// What another device has left in the cloud.
  void inCloud(int amount, int credits, int spends, bool hasConvertedHints = true) {
    cloud->objects["coins"] =
        engine::writeJson({{"coins", amount},
                           {"hasConvertedHints", hasConvertedHints},
                           {"history", {{{"v", credits}, {"t", 1}}, {{"v", -spends}, {"t", 2}}}}});
  }
};

TEST_F(StoreCoinsTest, BeginsWithTheOldBalanceAndSurvivesRestarts) {
  EXPECT_EQ(125, store().getCoins());
  store().earnCoins(30);
  store().spendCoins(500);
  EXPECT_FALSE(store().enoughCoins(156));
  store().spendCoins(100);
  cloud->objects.clear();
  restart();
  EXPECT_EQ(55, store().getCoins());
}

TEST_F(StoreCoinsTest, TellsCountersOfEveryChange) {
  std::vector<std::pair<int, int>> told;
  store().coinsUpdateSignal.add([&](int now, int before) { told.push_back({now, before}); });
  store().getCoins();
  store().earnCoins(5);
  store().spendCoins(30);
  store().spendCoins(3000);
  EXPECT_EQ((std::vector<std::pair<int, int>>{{130, 125}, {100, -1}, {100, -1}}), told);
}

TEST_F(StoreCoinsTest, TheCopyWithMoreInItsHistoryWins) {
  store().getCoins();
  store().earnCoins(300, true);  // a gift
  store().spendCoins(100, 7);    // a pack
  store().spendCoins(100, 7);    // is not recorded twice
  ASSERT_EQ(225, store().getCoins());
  struct Case {
    int amount, credits, spends;
    bool hasConvertedHints;
    int result;
  };
  for (const Case& c : {Case{999, 200, 900, true, 225}, Case{999, 900, 900, false, 225},
                        Case{200, 300, 100, true, 225}, Case{100, 300, 250, true, 100}}) {
    inCloud(c.amount, c.credits, c.spends, c.hasConvertedHints);
    EXPECT_EQ(c.result, store().getCoins()) << c.amount;
  }
  inCloud(5, 400, 0);
  EXPECT_EQ(5, store().getCoins());
}

TEST_F(StoreCoinsTest, HintsOfEarlierVersionsBecomeCoinsOnce) {
  StoreHints::instance().spendHints(121);
  EXPECT_EQ(4, StoreHints::instance().getHints());
  EXPECT_EQ(140, store().getCoins());
  StoreHints::instance().earnHints(10);
  EXPECT_EQ(140, store().getCoins());
}

TEST_F(StoreCoinsTest, NoAmountTurnsNegative) {
  StoreHints::instance().earnHints(100000000);
  EXPECT_EQ(1000000000, store().getCoins());
  for (int gift = 0; gift < 3; ++gift) store().earnCoins(1000000000);
  EXPECT_EQ(1000000000, store().getCoins());
}

TEST_F(StoreCoinsTest, HostileRecordsDoNoHarm) {
  cloud->objects["coins"] = "[]";
  EXPECT_EQ(125, store().getCoins());
  for (const char* text : {"[]", "7", "{\"coins\":\"x\",\"history\":[null,{\"v\":{}}]}",
                           "{\"coins\":1e300,\"history\":{}}", "{damaged"}) {
    cloud->objects["coins"] = text;
    store().getCoins();
    store().earnCoins(1);
    EXPECT_GT(store().getCoins(), 0) << text;
  }
}

}  // namespace
}  // namespace tarso
