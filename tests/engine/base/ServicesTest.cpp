#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"

namespace engine {
namespace {

struct Second;

struct First : Object {
  static First& instance() { return service<First>(); }
  Second* second = nullptr;
  int value = 0;
  void init() override;
};

struct Second : Object {
  static Second& instance() { return service<Second>(); }
  First* first = nullptr;
  void init() override { first = &First::instance(); }
};

void First::init() { second = &Second::instance(); }

TEST(Services, MayAskForEachOtherWhileTheyAreBuilt) {
  EXPECT_EQ(&First::instance(), First::instance().second->first);
}

TEST(Services, StartAfreshWhenDropped) {
  First::instance().value = 5;
  Time::instance().set(1000);
  Random::instance().feed({0.25});
  Services::dropAll();
  EXPECT_EQ(0, First::instance().value);
  EXPECT_FALSE(Time::instance().isManual());
  EXPECT_NE(0.25, random());
}

TEST(Services, CanBeProvidedUntilAllAreDropped) {
  struct Scripted : First {
    Scripted() { value = 9; }
  };
  provide<First>(make<Scripted>());
  EXPECT_EQ(9, First::instance().value);
  Services::dropAll();
  EXPECT_EQ(0, First::instance().value);
}

TEST(Guard, EndsOnlyTheFailingCallAndTellsTheReceiver) {
  std::vector<UncaughtError> received;
  UncaughtErrors::setReceiver([&](const UncaughtError& error) { received.push_back(error); });
  EXPECT_FALSE(guard([] { throw Error("ours", 7, "here"); }));
  EXPECT_FALSE(guard([] { throw std::out_of_range("standard"); }));
  EXPECT_FALSE(guard([] { throw 3; }));
  EXPECT_TRUE(guard([] {}));
  UncaughtErrors::setReceiver({});
  ASSERT_EQ(3u, received.size());
  EXPECT_EQ(7, received[0].number);
  EXPECT_EQ("here", received[0].context);
  EXPECT_EQ("standard", received[1].message);
  EXPECT_EQ(UncaughtError::Kind::Other, received[2].kind);
}

}  // namespace
}  // namespace engine
