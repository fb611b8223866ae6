/*
 * Checks the life of services, which are built when first asked for, may be provided by a test and
 * are forgotten by dropAll(), and the guard that turns exceptions into reports. The sample
 * services ask for each other in init(), so a service has to be registered before its init() runs.
 */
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

// Stands after Second because its instance() must be known here.
void First::init() { second = &Second::instance(); }

TEST(Services, MayAskForEachOtherWhileTheyAreBuilt) {
  // First asks for Second, whose init() asks for First again and must get the one under
  // construction, or the two would call each other without end.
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

/// Its own init() already finds it, through the other.
struct ScriptedFirst : First {
  explicit ScriptedFirst(int given) { value = given; }
};

TEST(Services, CanBeProvidedUntilAllAreDropped) {
  // provide() refuses when a First already exists, and an earlier test may have left one.
  Services::dropAll();
  const auto scripted = provide<First, ScriptedFirst>(9);
  EXPECT_EQ(scripted.get(), scripted->second->first);
  EXPECT_EQ(9, First::instance().value);
  Services::dropAll();
  EXPECT_EQ(0, First::instance().value);
  // The line before has just built an ordered-as-usual First, so there is something to refuse.
  EXPECT_THROW((provide<First, ScriptedFirst>(9)), Error) << "somebody may listen to the other one";
  EXPECT_EQ(0, First::instance().value);
}

struct Fragile : Object {
  static Fragile& instance() { return service<Fragile>(); }
  // Static, so that the count outlives the object whose init() failed.
  static inline int attempts = 0;
  void init() override {
    if (++attempts == 1) throw Error("not yet");
  }
};

TEST(Services, AreForgottenWhenTheyCannotBeBuilt) {
  EXPECT_THROW(Fragile::instance(), Error);
  EXPECT_EQ(&Fragile::instance(), &Fragile::instance());
  // One attempt failed and one succeeded; the second call of instance() built nothing.
  EXPECT_EQ(2, Fragile::attempts);
}

TEST(Guard, EndsOnlyTheFailingCallAndTellsTheReceiver) {
  std::vector<UncaughtError> received;
  UncaughtErrors::setReceiver([&](const UncaughtError& error) { received.push_back(error); });
  EXPECT_FALSE(guard([] { throw Error("ours", 7, "here"); }));
  EXPECT_FALSE(guard([] { throw std::out_of_range("standard"); }));
  EXPECT_FALSE(guard([] { throw 3; }));
  EXPECT_TRUE(guard([] {}));
  // The receiver writes to a local vector, so it must be taken away before the test ends.
  UncaughtErrors::setReceiver({});
  ASSERT_EQ(3u, received.size());
  EXPECT_EQ(7, received[0].number);
  EXPECT_EQ("here", received[0].context);
  EXPECT_EQ("standard", received[1].message);
  // A thrown int is no std::exception and has no message to pass on, so only its kind is checked.
  EXPECT_EQ(UncaughtError::Kind::Other, received[2].kind);
}

}  // namespace
}  // namespace engine
