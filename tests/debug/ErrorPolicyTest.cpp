/*
 * Hands uncaught errors to ErrorPolicy and checks what is tracked and what the player sees in the
 * console. handle() sets the player's segment, clears the notes and returns the types logged by
 * that one call. The type and the console text together tell the cases apart: shown, merely
 * counted, or ending the game.
 */
#include <gmock/gmock.h>

#include "debug/Console.h"
#include "debug/ErrorPolicy.h"
#include "external/Tracking.h"
#include "persistance/store/StoreAnalytics.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using engine::UncaughtError;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Stands in for the tracking service and keeps the types in the order they came.
struct NotedErrors : Tracking {
  void logError(const std::string& type, const std::string&) override { types.push_back(type); }
  std::vector<std::string> types;
};

struct ErrorPolicyTest : engine::TemporaryFiles {
  std::vector<std::string> handle(const UncaughtError& error, int segment = 1) {
    StoreAnalytics::instance().setUserSegment(segment, 1);
    // Must come before handle(), or the types of earlier errors would be returned as well.
    tracking->types.clear();
    ErrorPolicy::handle(error);
    return tracking->types;
  }

  const std::shared_ptr<NotedErrors> tracking = engine::provide<Tracking, NotedErrors>();
};

TEST_F(ErrorPolicyTest, AnErrorIsShownWithWhatWeNeedToKnow) {
  EXPECT_THAT(handle({UncaughtError::Kind::Error, 5, "no pack", "PackLoader"}),
              ElementsAre("UncaughtError"));
  EXPECT_THAT(Console::instance().text(),
              AllOf(HasSubstr("Device info: 4.5.6 "), HasSubstr("\r5 :: no pack\rPackLoader\r\r")));
  // An error of this kind brings no code or message, so a fixed text takes their place.
  handle({UncaughtError::Kind::Other});
  EXPECT_THAT(Console::instance().text(), HasSubstr("thrown and uncaught\r\r"));
}

TEST_F(ErrorPolicyTest, SomeErrorsAndSomePlayersAreOnlyCounted) {
  // Either reason is enough: a player of segment 4 with any error, or the code 3768 with the usual
  // segment 1.
  EXPECT_THAT(handle({UncaughtError::Kind::Error, 0, "any"}, 4), ElementsAre("UNCAUGHT_ERROR"));
  EXPECT_THAT(handle({UncaughtError::Kind::Error, 3768, "any"}), ElementsAre("UNCAUGHT_ERROR"));
  EXPECT_THAT(Console::instance().text(), IsEmpty());
}

TEST_F(ErrorPolicyTest, WithoutItsPicturesTheGameEndsForEveryPlayer) {
  // Code and segment are those that were merely counted above, so the place named in the last
  // field goes before both.
  EXPECT_THAT(handle({UncaughtError::Kind::Error, 3768, "any", "AnimationLibrary::addImage"}, 4),
              ElementsAre("TERMINATION"));
}

TEST_F(ErrorPolicyTest, AnErrorInEveryFrameIsReportedOnce) {
  const UncaughtError first = {UncaughtError::Kind::Error, 5, "no pack", "PackLoader"};
  // Differs from the first in its message alone, and still counts as a new error.
  const UncaughtError second = {UncaughtError::Kind::Error, 5, "no puzzle", "PackLoader"};
  handle(first);
  EXPECT_THAT(handle(second), ElementsAre("UncaughtError"));
  const std::string text = Console::instance().text();
  // The second error came in between, so remembering just the latest one would not be enough to
  // keep this silent.
  EXPECT_THAT(handle(first), IsEmpty());
  EXPECT_THAT(handle(second), IsEmpty());
  EXPECT_EQ(Console::instance().text(), text);
}

}  // namespace tarso
