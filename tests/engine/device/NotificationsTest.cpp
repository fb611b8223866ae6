/*
 * Runs notifications against clocks that are moved by hand. Scheduled notifications and the answer
 * about authorisation must outlive the services, which are dropped midway to force a fresh
 * instance. What is shown depends on whether the program is in the background at the moment when a
 * notification falls due.
 */
#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "engine/device/ScriptedDevice.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

class NotificationsTest : public TemporaryFiles {};

TEST_F(NotificationsTest, AreKeptUntilTheirTimeHasCome) {
  Time::instance().set(1000);
  Notifications::instance().schedule(
      {1, "Reminder", "Play", "{\"action\":\"a\"}", 2000, "s", "i", 1});
  Notifications::instance().schedule({2, "", "Later", "", 3000});
  Services::dropAll();
  // At exactly 2000 the first notification counts as past, while the one for 3000 is still
  // waiting.
  Time::instance().set(2000);
  const auto scheduled = Notifications::instance().scheduled();
  ASSERT_EQ(scheduled.size(), 1);
  EXPECT_EQ(scheduled[0].id, 2);
  EXPECT_EQ(scheduled[0].body, "Later");
  Notifications::instance().cancelAll();
  EXPECT_TRUE(Notifications::instance().scheduled().empty());
}

TEST_F(NotificationsTest, AskForAuthorisationOnce) {
  EXPECT_EQ(Notifications::instance().authorisation(), Authorisation::NotDetermined);
  int changes = 0;
  Notifications::instance().authorisationChanged.add([&] { ++changes; });
  Notifications::instance().requestAuthorisation();
  // The change is told with the next delivery and not from within the request.
  EXPECT_EQ(changes, 0);
  Jobs::instance().deliver();
  EXPECT_EQ(changes, 1);
  Services::dropAll();
  EXPECT_EQ(Notifications::instance().authorisation(), Authorisation::Authorised);
}

TEST_F(NotificationsTest, ShowInTheBackgroundWhatFallsDueThere) {
  const auto notifications = provide<Notifications, ScriptedNotifications>();
  const auto wait = [](double milliseconds) {
    // Time and Timers keep separate clocks, which have to move in step here.
    Time::instance().advance(milliseconds);
    Timers::instance().advance(milliseconds);
  };
  Time::instance().set(0);
  for (int id = 1; id <= 3; ++id) {
    notifications->schedule({.id = id, .time = id * 10000.0});
  }
  wait(15000);
  notifications->setInBackground(true);
  wait(10000);
  notifications->setInBackground(false);
  wait(10000);
  // The first falls due at 10000 in the foreground, the second at 20000 between 15000 and 25000 in
  // the background, and the third at 30000 after the return, so number 2 alone is shown.
  ASSERT_EQ(notifications->shown.size(), 1u);
  EXPECT_EQ(notifications->shown[0].id, 2);
}

}  // namespace
}  // namespace engine
