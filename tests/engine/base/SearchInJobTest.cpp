/*
 * Runs a search on another thread with services of its own, and checks that the same seed and time
 * give the same numbers again.
 */
#include <gtest/gtest.h>

#include <future>

#include "engine/base/SearchInJob.h"
#include "engine/base/Services.h"

namespace engine {
namespace {

TEST(SearchInJob, RepeatsItselfAndLeavesTheMainThreadAlone) {
  const auto run = [] {
    Services::dropAll();
    Random::instance().seed(7);
    Time::instance().set(5);
    const SearchInJob services;
    const auto search = [&] {
      return services.run([] {
        Stopwatch watch;
        watch.milliseconds();
        return random() + watch.milliseconds();  // 20 when time is moved by hand
      });
    };
    const double found = std::async(std::launch::async, search).get();
    // The stopwatch adds 20 and the random number less than 1, so the sum stays below 21.
    EXPECT_GE(found, 20);
    EXPECT_LT(found, 21);
    return std::pair(found, random());
  };
  EXPECT_EQ(run(), run());
}

}  // namespace
}  // namespace engine
