#pragma once

#include "external/Tracking.h"

namespace tarso {

/// The service that finds out which advert brought a player. It is told of nothing that he does.
class TrackingAppsFlyer : public TrackingPlatform {
 public:
  /// Asks for the identifier by which adverts know the device, if the player was never asked.
  void start(const TrackingParameters& config) override;
  bool isSupported() const override { return true; }
  void logScreenView(const std::string& /*name*/) override {}
  void logEvent(const std::string& /*name*/, const TrackingParameters& /*parameters*/) override {}
  void logError(const std::string& /*type*/, const std::string& /*message*/) override {}
};

}  // namespace tarso
