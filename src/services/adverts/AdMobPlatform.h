#pragma once

#include <memory>

#include "engine/device/Adverts.h"
#include "services/adverts/IAdvertPlatform.h"

namespace tarso {

/// A single network. Until it has started there are no adverts.
class AdMobPlatform : public IAdvertPlatform {
 public:
  static constexpr const char* PLATFORM = "admob";

  std::string platform() const override { return PLATFORM; }
  bool hasRewardedVideo() const override { return video_ && video_->isLoaded(); }
  bool showRewardedVideo() override { return hasRewardedVideo() && video_->show(); }
  void cacheVideo(bool newRequest) override;
  bool hasInterstitial() const override { return interstitial_ && interstitial_->isLoaded(); }
  bool showInterstitial() override { return hasInterstitial() && interstitial_->show(); }
  void cacheInterstitial() override;

  /// Without the id of a rewarded unit there are no rewarded videos.
  AdMobPlatform(std::string accountId, std::string interstitialUnitId,
                std::string rewardedVideoUnitId);

 protected:
  void init() override;

 private:
  void onStarted(const std::string& network);
  void onHappened(bool isRewarded, engine::AdvertUnit::Event event);

  const std::string accountId_, interstitialUnitId_, rewardedVideoUnitId_;
  std::shared_ptr<engine::AdvertUnit> video_;
  std::shared_ptr<engine::AdvertUnit> interstitial_;
};

}  // namespace tarso
