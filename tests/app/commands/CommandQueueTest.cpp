#include <gmock/gmock.h>

#include "app/commands/CommandQueue.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "ports/AppMain.h"

namespace tarso {

using testing::ElementsAre;

struct TestCommand : AsyncCommand {
  explicit TestCommand(bool instant = false) : instant(instant) {}
  void execute() override {
    ++executed;
    if (instant) completed.dispatch();
  }
  void stop() override { ++stopped; }
  void destroy() override { ++destroyed; }

  const bool instant;
  int executed = 0, stopped = 0, destroyed = 0;
};

struct CommandQueueTest : testing::Test {
  void SetUp() override {
    engine::Services::dropAll();
    queue = engine::make<CommandQueue>();
    queue->progress.add([this](double value) { progress.push_back(value); });
    queue->completed.add([this] { ++completed; });
    queue->failed.add([this] { ++failed; });
  }

  std::shared_ptr<TestCommand> push(bool instant = false) {
    auto command = engine::make<TestCommand>(instant);
    queue->push(command);
    return command;
  }

  void suspend() {
    queue->pause();
    AppMain::instance().inSuspend = true;
  }
  void activate() {
    AppMain::instance().inSuspend = false;
    queue->commandQueueResume();
    AppMain::instance().stageActivated.dispatch();
  }

  std::shared_ptr<CommandQueue> queue;
  std::vector<double> progress;
  int completed = 0, failed = 0;
};

TEST_F(CommandQueueTest, InstantCommandsFinishInsideStart) {
  for (int i = 0; i < 4; ++i) push(true);
  queue->start();
  EXPECT_THAT(progress, ElementsAre(0.25, 0.5, 0.75, 1));
  EXPECT_EQ(completed, 1);
}

TEST_F(CommandQueueTest, WithoutCommandsItNeverCompletes) {
  queue->start();
  EXPECT_EQ(completed, 0);
}

TEST_F(CommandQueueTest, APausedCommandIsExecutedAgainAndCountsOnce) {
  const auto first = push(), second = push();
  queue->start();
  suspend();
  EXPECT_EQ(first->stopped, 1);
  activate();
  EXPECT_EQ(first->executed, 2);
  EXPECT_THAT(progress, ElementsAre(0.5, 0.5));

  first->completed.dispatch();
  first->completed.dispatch();  // of the first execution, which went on
  EXPECT_EQ(second->executed, 1);
  EXPECT_EQ(completed, 0);
  second->completed.dispatch();
  EXPECT_EQ(completed, 1);
}

TEST_F(CommandQueueTest, TheNextCommandWaitsForTheGameToBeInFront) {
  const auto first = push(), second = push();
  queue->start();
  suspend();
  first->completed.dispatch();
  EXPECT_EQ(second->executed, 0);
  activate();
  EXPECT_EQ(second->executed, 1);
  second->completed.dispatch();
  EXPECT_EQ(completed, 1);
}

TEST_F(CommandQueueTest, AFailureIsToldInFrontAndMayStillTurnOutWell) {
  const auto first = push(), second = push();
  queue->start();
  AppMain::instance().inSuspend = true;
  first->failed.dispatch("no reason");
  first->failed.dispatch("no reason");
  EXPECT_EQ(failed, 0);
  AppMain::instance().inSuspend = false;
  AppMain::instance().stageActivated.dispatch();
  EXPECT_EQ(failed, 1);
  EXPECT_EQ(second->executed, 0);

  first->completed.dispatch();
  EXPECT_EQ(second->executed, 1);
}

TEST_F(CommandQueueTest, DestroyingDropsWhatWaitsAndReachesEveryCommand) {
  const auto first = push(), second = push();
  queue->start();
  suspend();
  first->completed.dispatch();
  queue->destroy();
  activate();
  EXPECT_EQ(first->destroyed, 2);
  EXPECT_EQ(second->destroyed, 1);
  EXPECT_EQ(second->executed, 0);
}

TEST_F(CommandQueueTest, FailsWithACommandThatThrows) {
  struct Broken : AsyncCommand {
    void execute() override { throw engine::Error("broken"); }
  };
  const int errors = engine::UncaughtErrors::count();
  queue->push(engine::make<Broken>());
  queue->start();
  EXPECT_EQ(failed, 1);
  EXPECT_EQ(engine::UncaughtErrors::count(), errors + 1);
}

TEST_F(CommandQueueTest, WhatFollowsACommandIsNotItsFailure) {
  push(true);
  queue->completed.add([] { throw engine::Error("the next screen"); });
  EXPECT_THROW(queue->start(), engine::Error);
  EXPECT_EQ(failed, 0);
}

}  // namespace tarso
