#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace tarso {

struct AdvertPlatformEvent {
  static constexpr const char* START = "start";    ///< the advert is on the screen
  static constexpr const char* REWARD = "reward";  ///< the player has earned what was promised
  static constexpr const char* CLOSED = "closed";  ///< it is gone, or failed to show
  static constexpr const char* ERROR = "error";    ///< the platform is failing
  static constexpr const char* FAILED_TO_START = "failedToStart";
  static constexpr const char* ABORT = "abort";  ///< the advert was cut short

  std::string type;
  std::string details;
};

/// One outside service that has adverts.
class IAdvertPlatform : public engine::Object {
 public:
  virtual std::string platform() const = 0;  ///< its name

  virtual bool hasRewardedVideo() const = 0;
  /// False when none was started. All else is told by `happened`, and CLOSED always comes last.
  virtual bool showRewardedVideo() = 0;
  virtual void cacheVideo(bool newRequest = true) = 0;
  /// Gives up a video that has not started.
  virtual void dismissRewardedVideo() {}

  virtual bool hasInterstitial() const = 0;
  virtual bool showInterstitial() = 0;
  virtual void cacheInterstitial() = 0;

  engine::Signal<const AdvertPlatformEvent&> happened;
};

}  // namespace tarso
