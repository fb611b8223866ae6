/*
 * Checks how Jobs runs work on other threads and brings the answers back to the main thread. A
 * test starts jobs, then calls finishAll, during which the answers are delivered, or drops the
 * services. The listeners can therefore write to heard without a lock.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

class Listener : public Object {
 public:
  explicit Listener(std::vector<std::string>& heard) : heard_(heard) {}
  void hear(int bound, std::string answer) { heard_.push_back(std::to_string(bound) + answer); }

 private:
  std::vector<std::string>& heard_;
};

class JobsTest : public testing::Test {
 protected:
  JobsTest() { Services::dropAll(); }
  ~JobsTest() override { Services::dropAll(); }

  std::vector<std::string> heard;
};

void pause(int milliseconds) {
  std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
}

TEST_F(JobsTest, AnswersArriveOnTheMainThreadInTheOrderOfTheirStart) {
  const auto listener = make<Listener>(heard);
  const auto here = std::this_thread::get_id();
  for (int i = 0; i < 8; ++i) {
    Jobs::instance().run(
        [i, here] {
          // Jobs 0 and 4 take 20 milliseconds and the others 1, so they end out of order while the
          // answers must still come as 0 to 7.
          pause(i % 4 == 0 ? 20 : 1);
          return std::string(std::this_thread::get_id() == here ? "main" : "worker");
        },
        listener.get(), &Listener::hear, i);
  }
  // Even answers that are ready wait until the main thread asks for them.
  EXPECT_TRUE(heard.empty());
  Jobs::instance().finishAll();
  EXPECT_EQ(heard, (std::vector<std::string>{"0worker", "1worker", "2worker", "3worker", "4worker",
                                             "5worker", "6worker", "7worker"}));
}

TEST_F(JobsTest, FinishingWaitsForWhatTheAnswersStart) {
  Jobs::instance().run([] { return 1; },
                       [this](int first) {
                         // Started from within an answer, so finishAll must look for new jobs
                         // after delivering: 1 is answered, then 1 + 1 = 2.
                         Jobs::instance().run(
                             [first] { return first + 1; },
                             [this](int second) { heard.push_back(std::to_string(second)); });
                       });
  Jobs::instance().finishAll();
  EXPECT_EQ(heard, std::vector<std::string>{"2"});
}

TEST_F(JobsTest, ADeadListenerIsNotCalledAndAFailedJobIsReported) {
  auto listener = make<Listener>(heard);
  Jobs::instance().run([] { return std::string(); }, listener.get(), &Listener::hear, 1);
  // The job has been started but its answer not delivered, so the answer finds its listener gone
  // and is dropped.
  listener.reset();
  std::vector<std::string> errors;
  UncaughtErrors::setReceiver([&](const UncaughtError& error) { errors.push_back(error.message); });
  Jobs::instance().run([]() -> int { throw Error("bad work"); },
                       [this] { heard.push_back("answered"); });
  Jobs::instance().finishAll();
  // The receiver refers to the local errors, so it must be taken away before the test ends.
  UncaughtErrors::setReceiver({});
  EXPECT_TRUE(heard.empty());
  EXPECT_EQ(errors, std::vector<std::string>{"bad work"});
}

TEST_F(JobsTest, WorkIsFinishedWhenTheProgramCloses) {
  // Atomic because the jobs count on worker threads.
  std::atomic<int> done = 0;
  for (int i = 0; i < 20; ++i) {
    Jobs::instance().run([&done] {
      pause(1);
      ++done;
    });
  }
  Services::dropAll();
  EXPECT_EQ(done, 20);
}

}  // namespace
}  // namespace engine
