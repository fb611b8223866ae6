/*
 * Covers what the news store remembers on the device: articles read, the hour of a check and
 * reminders still to come.
 */
#include "engine/base/Calendar.h"
#include "persistance/store/StoreNews.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class StoreNewsTest : public StoreFixture {
 protected:
  StoreNews& store() { return StoreNews::instance(); }
};

TEST_F(StoreNewsTest, EverythingCountsAsReadUntilTheFirstArticle) {
  EXPECT_TRUE(store().hasReadNewsId(7));
  // A negative id is no article, so it must not end the state in which all count as read.
  store().addRecentlyReadNewsId(-1, NOW);
  EXPECT_TRUE(store().hasReadNewsId(7));
  store().addRecentlyReadNewsId(5, NOW);
  store().addRecentlyReadNewsId(5, NOW);
  EXPECT_EQ(1u, store().getRecentlyReadNewsIds().size());
  EXPECT_FALSE(store().hasReadNewsId(7));
  restart();
  EXPECT_TRUE(store().hasReadNewsId(5));
  // What was read stays on the device and is not uploaded.
  EXPECT_TRUE(cloud->objects.empty());
}

TEST_F(StoreNewsTest, NamesTheHourOfTheLastCheck) {
  // Months count from 0 and nothing is padded, hence "0-1_9" for nine o'clock on the first of
  // January.
  EXPECT_EQ("2025-0-1_9", StoreNews::getFormattedDateHour(engine::millisecondsOf({2025, 0, 1, 9})));
}

TEST_F(StoreNewsTest, ForgetsRemindersWhoseTimeHasPassed) {
  store().saveNotification(NOW + 1000, "soon");
  store().saveNotification(NOW + 9000, "later");
  // Exactly the moment of "soon", which already counts as passed.
  engine::Time::instance().advance(1000);
  ASSERT_EQ(1u, store().getNotifications().size());
  EXPECT_EQ("later", store().getNotifications()[0].message);
}

}  // namespace
}  // namespace tarso
