/*
 * Checks that a JobQueue runs its jobs one after another, apart from the jobs of Jobs, and that
 * finish() or closing the services waits for them.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/JobQueue.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

TEST(JobQueue, WorksInOrderAlsoAfterAnError) {
  Services::dropAll();
  const int errors = UncaughtErrors::count();
  std::vector<int> done;
  const auto queue = make<JobQueue>();
  for (int i = 0; i < 20; ++i) {
    queue->run([&done, i] {
      // The jobs take 0, 500 and 1000 microseconds in turn, so they would overtake each other if
      // they ran side by side and done would not be sorted.
      std::this_thread::sleep_for(std::chrono::microseconds(i % 3 * 500));
      done.push_back(i);
      if (i == 5) throw Error("no room");
    });
  }
  queue->finish();
  ASSERT_EQ(done.size(), 20u);
  EXPECT_TRUE(std::is_sorted(done.begin(), done.end()));
  Jobs::instance().finishAll();
  EXPECT_EQ(UncaughtErrors::count(), errors + 1);
}

TEST(JobQueue, IsNotHeldUpByOtherJobs) {
  Services::dropAll();
  std::mutex held;
  std::unique_lock hold(held);
  // The jobs block on the held mutex to keep the threads of Jobs busy. It must be unlocked before
  // finishAll, which would otherwise wait forever.
  for (int i = 0; i < 8; ++i) Jobs::instance().run([&held] { std::lock_guard wait(held); });
  bool done = false;
  const auto queue = make<JobQueue>();
  queue->run([&done] { done = true; });
  queue->finish();
  EXPECT_TRUE(done);
  hold.unlock();
  Jobs::instance().finishAll();
}

TEST(JobQueue, FinishesItsWorkWhenTheProgramCloses) {
  Services::dropAll();
  int done = 0;
  for (int i = 0; i < 3; ++i) {
    service<JobQueue>().run([&done] {
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
      ++done;
    });
  }
  Services::dropAll();
  EXPECT_EQ(done, 3);
}

}  // namespace
}  // namespace engine
