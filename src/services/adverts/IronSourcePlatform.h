#pragma once

#include <memory>

#include "engine/device/Adverts.h"
#include "services/adverts/IAdvertPlatform.h"

namespace tarso {

/// A service that offers the adverts of many networks. It loads rewarded videos by itself.
class IronSourcePlatform : public IAdvertPlatform {
 public:
  static constexpr const char* PLATFORM = "ironsource";
  static constexpr int ALLOWED_ERRORS = 5;     ///< failed shows before the platform gives up
  static constexpr double RETRY_DELAY = 3000;  ///< milliseconds, at first

  std::string platform() const override { return PLATFORM; }
  bool hasRewardedVideo() const override { return video_->isLoaded(); }
  bool showRewardedVideo() override;
  void cacheVideo(bool /*newRequest*/) override {}
  bool hasInterstitial() const override { return interstitial_->isLoaded(); }
  bool showInterstitial() override;
  void cacheInterstitial() override;

  IronSourcePlatform(const std::string& appKey, const std::string& userId);

 protected:
  void init() override;

 private:
  void onHappened(bool isRewarded, engine::AdvertUnit::Event event);
  void countFailure();

  const std::shared_ptr<engine::AdvertUnit> video_;
  const std::shared_ptr<engine::AdvertUnit> interstitial_;
  int failures_ = 0;
  double retryDelay_ = RETRY_DELAY;
};

}  // namespace tarso
