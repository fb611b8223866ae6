#include <sstream>

#include "app/App.h"
#include "app/Bootstrap.h"
#include "engine/base/Error.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/device/Invocations.h"
#include "engine/device/ScriptedAdverts.h"
#include "engine/device/ScriptedGameServices.h"
#include "main/GameDriver.h"
#include "main/Start.h"
#include "screens/dialogs/PopupDialogs.h"
#include "server/ServedHttp.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

/// The first puzzle, the way to the title, and the daily shuffle, which needs the server. Its
/// request follows that for the news, and a silent server takes a minute for each.
constexpr char EVENING[] = R"(
  tap "TAP TO BEGIN"
  wait 2
  play
  wait 4
  tap 160 300
  wait 2
  key back
  wait 2
  key back
  wait 2
  tap "FREE DAILY SHUFFLE"
  wait 121
)";
constexpr char FAILS[] = "expect \"OOPS...\"";
constexpr char COMES[] = "expect \"TAP TO CONTINUE\"";

struct Manners {
  const char* server;
  engine::Conduct services;
  double patience;  ///< seconds until the first screen
  const char* shuffle;
};

std::ostream& operator<<(std::ostream& out, const Manners& manners) {
  return out << manners.server;
}

/// A game that nothing outside of it helps.
struct BadServicesTest : engine::TemporaryFiles, testing::WithParamInterface<Manners> {
  void TearDown() override {
    engine::Services::dropAll();
    engine::UncaughtErrors::setReceiver({});
  }
};
INSTANTIATE_TEST_SUITE_P(Manners, BadServicesTest,
                         testing::Values(Manners{"failing", {.refuses = true}, 3, FAILS},
                                         Manners{"damaged", {}, 3, FAILS},
                                         Manners{"late 5", {.delay = 5000}, 30, COMES},
                                         Manners{"silent", {.isSilent = true}, 30, FAILS}));

TEST_P(BadServicesTest, TheGameStartsAndIsPlayedAllTheSame) {
  const int errors = engine::UncaughtErrors::count();
  const engine::Conduct& conduct = GetParam().services;
  prepare({}, true);
  engine::Files::setRoots({PACKAGES "/package", folder, folder, folder});
  engine::Files::stored().write("savedgames/tarso_data_00001", "damaged");
  engine::provide<engine::Http, ServedHttp>(engine::make<engine::ScriptedHttp>());
  engine::provide<engine::GameServices, engine::ScriptedGameServices>()->conduct = conduct;
  engine::provide<engine::SavedGames, engine::ScriptedSavedGames>()->conduct = conduct;
  engine::provide<engine::Adverts, engine::ScriptedAdverts>()->manners->conduct = conduct;
  engine::provide<Dialogs, PopupDialogs>();
  engine::provide<Shell, App>();
  const auto bootstrap = engine::provide<AppMain, Bootstrap>();
  GameDriver driver(std::cout);
  ASSERT_TRUE(driver.execute(std::string("server ") + GetParam().server));
  engine::Invocations::instance().start("");
  bootstrap->launch();
  driver.wait(GetParam().patience);
  std::istringstream evening(std::string(EVENING) + GetParam().shuffle);
  EXPECT_TRUE(driver.run(evening));
  EXPECT_EQ(engine::UncaughtErrors::count(), errors);
}

}  // namespace
}  // namespace tarso
