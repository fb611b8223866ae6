/*
 * Passes screen views, events and errors on to one platform, which start() creates; calls that
 * come before it are dropped.
 */
#include "external/Tracking.h"

#include "appconfig/PlatformConfig.h"
#include "appconfig/ServiceConfig.h"
#include "engine/base/Services.h"
#include "external/TrackingAppsFlyer.h"

namespace tarso {

Tracking& Tracking::instance() { return engine::service<Tracking>(); }

void Tracking::start() {
  // On a simulator the platform stays null, so the log methods do nothing there for the whole run.
  if (PlatformConfig::IS_SIMULATOR) return;
  const ServiceConfig& settings = ServiceConfig::instance();
  // Must be set before it is started, and from here on the log methods reach it.
  platform = engine::make<TrackingAppsFlyer>();
  platform->start(
      {{"devKey", settings.get("APPSFLYER_DEV_KEY")}, {"appId", settings.get("APPSFLYER_APP_ID")}});
}

void Tracking::logEvent(const std::string& name, const Parameters& parameters) {
  if (platform) platform->logEvent(name, parameters);
}

void Tracking::logScreenView(const std::string& name) {
  if (platform) platform->logScreenView(name);
}

void Tracking::logError(const std::string& type, const std::string& message) {
  if (platform) platform->logError(type, message);
}

}  // namespace tarso
