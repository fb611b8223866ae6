#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace engine {
class AdvertUnit;
}

namespace tarso {

struct InterstitialsAdsConfig {
  bool enabled = true;
  std::string userId;
  std::string accountId;
  std::string unitId;
};

/// Adverts of one network beside those of VideoAds, for a player who asks for a hint while no
/// rewarded video is there.
class InterstitialsAds : public engine::Object {
 public:
  static InterstitialsAds& instance();

  void init(const InterstitialsAdsConfig& config);

  /// When there is none, one is asked for, at most every ten seconds.
  virtual bool hasInterstitial();
  /// `dismissed` also follows an advert that fails to open, but not when there is none after all.
  virtual void showInterstitial(const engine::Callback<>& dismissed);

 protected:
  using Object::init;

 private:
  void onStarted(const std::string& network);
  void onOver();
  void loadAgain();

  InterstitialsAdsConfig config_;
  std::shared_ptr<engine::AdvertUnit> advert_;
  engine::Callback<> dismissed_;
  double loadTime_ = 0;  // of the last request
};

}  // namespace tarso
