#include "engine/base/Time.h"
#include "engine/device/Notifications.h"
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
  EXPECT_EQ(changes, 0);
  Jobs::instance().deliver();
  EXPECT_EQ(changes, 1);
  Services::dropAll();
  EXPECT_EQ(Notifications::instance().authorisation(), Authorisation::Authorised);
}

}  // namespace
}  // namespace engine
