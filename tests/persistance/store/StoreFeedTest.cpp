/*
 * Exercises the store of daily feeds, quiz results and the last server update, on the clean state
 * that the fixture gives to each test.
 */
#include "engine/base/Json.h"
#include "persistance/store/StoreFeed.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Json;

class StoreFeedTest : public StoreFixture {
 protected:
  StoreFeed& store() { return StoreFeed::instance(); }
};

TEST_F(StoreFeedTest, AnswersTheNewestDayFirst) {
  EXPECT_TRUE(store().getFeed().empty());
  // Entries without a text as date are dropped: the one dated 5 and the bare 7 go, so two of four
  // remain.
  store().setFeed({{{"date", "2019-05-01"}}, {{"date", "2019-10-01"}}, {{"date", 5}}, 7});
  const auto days = store().getFeed();
  ASSERT_EQ(2u, days.size());
  EXPECT_EQ("2019-10-01", days[0]["date"]);
}

TEST_F(StoreFeedTest, KeepsQuizResultsByDayAndIndex) {
  store().setQuizResult(NOW, StoreFeed::WRONG, 2);
  EXPECT_EQ(StoreFeed::WRONG, store().getQuizResult(NOW, 2));
  EXPECT_EQ(StoreFeed::NOT_ANSWERED, store().getQuizResult(NOW, 1));
  // Index 1 is a gap before the stored 2 and index 5 lies past it; neither may fail.
  EXPECT_EQ(StoreFeed::NOT_ANSWERED, store().getQuizResult(NOW, 5));
  EXPECT_EQ(StoreFeed::NOT_ANSWERED, store().getQuizResult(NOW - 86400000.0, 2));
}

TEST_F(StoreFeedTest, WithoutAnUpdateTheLastOneLiesBeforeAllOthers) {
  EXPECT_EQ(-1, store().getLastServerUpdate());
  store().setLastServerUpdate(NOW);
  EXPECT_EQ(NOW, store().getLastServerUpdate());
  // A stored 0 reads as no value, which differs from the -1 of a store never written.
  store().setLastServerUpdate(0);
  EXPECT_EQ(std::nullopt, store().getLastServerUpdate());
}

}  // namespace
}  // namespace tarso
