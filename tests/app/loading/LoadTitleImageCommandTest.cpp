/*
 * Two queues in turn are given the one shared LoadTitleImageCommand. The first completes when the
 * jobs have run, giving (0, 1); the second finds the picture loaded and completes within start(),
 * giving (1, 1).
 */
#include "app/commands/CommandQueue.h"
#include "app/loading/LoadTitleImageCommand.h"
#include "resources/ImageLoader.h"
#include "tests/app/loading/LoadingFixture.h"

namespace tarso {
namespace {

TEST_F(LoadingFixture, TheTitleIsLoadedByTheFirstQueueAndThereForAllOthers) {
  deliver("images/title_@2.png", picture);
  const auto run = [] {
    int completed = 0;
    const auto queue = engine::make<CommandQueue>();
    queue->push(engine::share(&LoadTitleImageCommand::instance()));
    queue->completed.add([&completed] { ++completed; });
    queue->start();
    // Has to be read before finishAll(), or both numbers would be the same.
    const int atOnce = completed;
    engine::Jobs::instance().finishAll();
    queue->destroy();
    return std::pair(atOnce, completed);
  };
  EXPECT_EQ(std::pair(0, 1), run());
  EXPECT_EQ(std::pair(1, 1), run());
  EXPECT_TRUE(LoadTitleImageCommand::instance().imageLoader().getAsset("title"));
}

}  // namespace
}  // namespace tarso
