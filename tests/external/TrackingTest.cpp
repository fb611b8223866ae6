#include "appconfig/PlatformConfig.h"
#include "external/Tracking.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class RecordingPlatform : public TrackingPlatform {
 public:
  void start(const TrackingParameters& /*config*/) override {}
  bool isSupported() const override { return true; }
  void logScreenView(const std::string& name) override { log += "view " + name + ","; }
  void logEvent(const std::string& name, const TrackingParameters& parameters) override {
    log += "event " + name + std::to_string(parameters.size()) + ",";
  }
  void logError(const std::string& type, const std::string& message) override {
    log += "error " + type + message;
  }
  std::string log;
};

class TrackingTest : public engine::TemporaryFiles {};

TEST_F(TrackingTest, TellsWhateverPlatformThereIs) {
  Tracking& tracking = Tracking::instance();
  tracking.logEvent("nobody hears this");
  const auto platform = engine::make<RecordingPlatform>();
  tracking.platform = platform;
  tracking.logScreenView("s_game");
  tracking.logEvent("use_hint", {{"puzzle", "p0_01"}});
  tracking.logError("coins_invalid", "");
  EXPECT_EQ(platform->log, "view s_game,event use_hint1,error coins_invalid");
}

TEST_F(TrackingTest, TheSimulatorHasNoPlatform) {
  PlatformConfig::IS_SIMULATOR = true;
  Tracking::instance().start();
  EXPECT_EQ(Tracking::instance().platform, nullptr);
  PlatformConfig::IS_SIMULATOR = false;
  Tracking::instance().start();
  EXPECT_NE(Tracking::instance().platform, nullptr);
}

}  // namespace
}  // namespace tarso
