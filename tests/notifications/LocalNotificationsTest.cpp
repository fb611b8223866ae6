#include "engine/device/Notifications.h"
#include "notifications/LocalNotifications.h"
#include "persistance/store/Settings.h"
#include "tests/persistance/StoreFixture.h"
#include "utils/DateUtils.h"

namespace tarso {
namespace {

using engine::Notification;
using engine::Notifications;

constexpr double DAY = 24 * 3600;  // seconds

class LocalNotificationsTest : public StoreFixture {
 protected:
  LocalNotificationsTest() { notifications().init(true); }

  static LocalNotifications& notifications() { return LocalNotifications::instance(); }
  static std::vector<Notification> scheduled() { return Notifications::instance().scheduled(); }

  static void allow() {
    Notifications::instance().requestAuthorisation();
    engine::Jobs::instance().deliver();
  }
};

TEST_F(LocalNotificationsTest, AskFirstAndThenRemindByThePlayersSetting) {
  int changes = 0;
  notifications().authorisationChanged.add([&] { ++changes; });
  Settings::instance().setRemindersEnabled(true);
  notifications().refreshLocalNotifications();
  EXPECT_TRUE(scheduled().empty());
  engine::Jobs::instance().deliver();
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(scheduled().size(), 26u);
  EXPECT_EQ(scheduled()[14].body, "Collect your free coins in Tarso Vormi.");

  Settings::instance().setRemindersEnabled(false);
  notifications().refreshLocalNotifications();
  ASSERT_EQ(scheduled().size(), 13u);
  EXPECT_EQ(scheduled()[12].id, 12);
  EXPECT_EQ(scheduled()[0].time, DateUtils::addDays(NOW, 20));

  notifications().testReminders();
  EXPECT_LT(scheduled()[12].time, NOW + 200 * DAY * 1000 / 9000);
}

TEST_F(LocalNotificationsTest, NewsTakeThePlaceOfThatDaysReminder) {
  allow();
  notifications().queueDailyNotifications();
  notifications().queueNewsNotification(5 * DAY, "New", false);
  notifications().queueNewsNotification(5 * DAY + 60, "New", false);
  const auto all = scheduled();
  ASSERT_EQ(all.size(), 26u);
  EXPECT_EQ(all[0].body, "New");
  EXPECT_EQ(all[0].time, NOW + 5 * DAY * 1000);
  EXPECT_GE(all[0].id, 26) << "no reminder may replace it";
  EXPECT_EQ(all[18].id, 17);
  EXPECT_EQ(all[18].time, DateUtils::addDays(NOW, 6));
}

TEST_F(LocalNotificationsTest, AnnounceNewsOnceAndNoneOfAnImplausibleDate) {
  allow();
  notifications().queueNewsNotification(5 * DAY, "New", false);
  engine::Time::instance().advance(2 * 3600 * 1000);
  notifications().queueNewsNotification(5 * DAY, "New", false);
  notifications().queueNewsNotification(1e15, "In a distant age", false);
  ASSERT_EQ(scheduled().size(), 1u);
  EXPECT_EQ(scheduled()[0].time, NOW + 5 * DAY * 1000);
}

TEST_F(LocalNotificationsTest, TellWhereAnOpenedOneLeads) {
  int opened = 0;
  notifications().notificationSelected.add([&] { ++opened; });
  for (const char* payload : {"damaged", "", R"({"action":"news_screen","actionValue":"7"})"}) {
    Notifications::instance().selected.dispatch(payload);
  }
  engine::Jobs::instance().deliver();
  EXPECT_EQ(opened, 1);
  EXPECT_EQ(notifications().action, "news_screen");
  EXPECT_EQ(notifications().actionValue, "7");
}

}  // namespace
}  // namespace tarso
