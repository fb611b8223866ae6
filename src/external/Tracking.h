#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/Object.h"

namespace tarso {

/// Texts by name.
using TrackingParameters = std::map<std::string, std::string>;

/// A service that is told how the game is played.
class TrackingPlatform : public engine::Object {
 public:
  virtual void start(const TrackingParameters& config) = 0;
  virtual bool isSupported() const = 0;
  virtual void logScreenView(const std::string& name) = 0;
  virtual void logEvent(const std::string& name, const TrackingParameters& parameters) = 0;
  virtual void logError(const std::string& type, const std::string& message) = 0;
};

/// What the makers learn of how the game is played. Until there is a platform that is nothing.
class Tracking : public engine::Object {
 public:
  static Tracking& instance();

  using Parameters = TrackingParameters;

  /// Chooses the platform of this build.
  virtual void start();
  std::shared_ptr<TrackingPlatform> platform;

  virtual void logEvent(const std::string& name, const Parameters& parameters = {});
  virtual void logScreenView(const std::string& name);
  virtual void logError(const std::string& type, const std::string& message);
};

}  // namespace tarso
