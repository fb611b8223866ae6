#include <gtest/gtest.h>

#include "app/commands/AsyncCommand.h"
#include "engine/base/Services.h"
#include "ports/AppMain.h"

namespace tarso {

struct FailingCommand : AsyncCommand {
  void execute() override { fail("no server"); }
};

TEST(AsyncCommandTest, AFailureWaitsForThePlayerToComeBack) {
  engine::Services::dropAll();
  std::string told;
  const auto make = [&told] {
    auto command = engine::make<FailingCommand>();
    command->failed.add([&told](const std::string& reason) { told += reason + " "; });
    return command;
  };
  const auto present = make(), suspended = make(), ended = make();
  present->execute();
  EXPECT_EQ("no server ", std::exchange(told, {}));

  AppMain& app = AppMain::instance();
  app.inSuspend = true;
  suspended->execute();
  ended->execute();
  ended->destroy();
  EXPECT_EQ("", told);
  app.inSuspend = false;
  app.stageActivated.dispatch();
  app.stageActivated.dispatch();
  EXPECT_EQ("no server ", told);
}

}  // namespace tarso
