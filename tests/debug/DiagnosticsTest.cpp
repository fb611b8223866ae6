/*
 * Lets Diagnostics share its data with a scripted share sheet and reads the text that arrived
 * there. The stores and the console are filled beforehand, as the text is put together from what
 * they hold at that moment.
 */
#include <gmock/gmock.h>

#include "appconfig/PlatformConfig.h"
#include "debug/Console.h"
#include "debug/Diagnostics.h"
#include "engine/device/ScriptedDevice.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using testing::HasSubstr;
using testing::Not;

struct DiagnosticsTest : engine::TemporaryFiles {
  // The flag is static and would silence sharing in later tests.
  void TearDown() override { PlatformConfig::IS_SIMULATOR = false; }

  std::string shared() {
    Diagnostics::emailAllData();
    // An empty string means that nothing was ever shared.
    return sheet->shared.empty() ? "" : sheet->shared.back().text;
  }

  const std::shared_ptr<engine::ScriptedShareSheet> sheet =
      engine::provide<engine::ShareSheet, engine::ScriptedShareSheet>();
};

TEST_F(DiagnosticsTest, HoldsTheConsoleAndWhatTheStoresHold) {
  StoreSpecialCodes::instance().addConsumedCode("tinsely", 1);
  // With nothing in the console its heading is left out too; once it holds a line, the section
  // appears ahead of the special codes.
  EXPECT_THAT(shared(), AllOf(HasSubstr("AppVersion: 4.5.6\n"), HasSubstr("tinsely"),
                              Not(HasSubstr("CONSOLE TEXT"))));
  Console::instance().debug("hello");
  EXPECT_THAT(shared(), HasSubstr("CONSOLE TEXT -----------\nhello\r\n\n--------- SPECIAL"));
}

TEST_F(DiagnosticsTest, ADesktopOfTheMakersSharesNothing) {
  PlatformConfig::IS_SIMULATOR = true;
  EXPECT_EQ(shared(), "");
}

}  // namespace tarso
