#include "services/adverts/AdMobPlatform.h"

namespace tarso {

using engine::AdvertKind;
using engine::Adverts;
using Event = engine::AdvertUnit::Event;

AdMobPlatform::AdMobPlatform(std::string accountId, std::string interstitialUnitId,
                             std::string rewardedVideoUnitId)
    : accountId_(std::move(accountId)),
      interstitialUnitId_(std::move(interstitialUnitId)),
      rewardedVideoUnitId_(std::move(rewardedVideoUnitId)) {}

void AdMobPlatform::init() {
  IAdvertPlatform::init();
  Adverts& adverts = Adverts::instance();
  if (!adverts.isSupported(PLATFORM)) return;
  adverts.started.add(this, &AdMobPlatform::onStarted);
  adverts.start(PLATFORM, accountId_, {});
}

void AdMobPlatform::onStarted(const std::string& network) {
  if (network != PLATFORM || interstitial_) return;
  Adverts& adverts = Adverts::instance();
  if (!rewardedVideoUnitId_.empty()) {
    video_ = adverts.unit(PLATFORM, AdvertKind::Rewarded, rewardedVideoUnitId_);
    video_->happened.add(this, &AdMobPlatform::onHappened, true);
  }
  interstitial_ = adverts.unit(PLATFORM, AdvertKind::Interstitial, interstitialUnitId_);
  interstitial_->happened.add(this, &AdMobPlatform::onHappened, false);
}

void AdMobPlatform::cacheVideo(bool newRequest) {
  if (video_ && (newRequest || !video_->isLoaded())) video_->load();
}

void AdMobPlatform::cacheInterstitial() {
  if (interstitial_ && !interstitial_->isLoaded() && !interstitial_->isLoading()) {
    interstitial_->load();
  }
}

void AdMobPlatform::onHappened(bool isRewarded, Event event) {
  // After an error another video is loaded, so one that fails to load would be asked for endlessly.
  const bool isError = event == Event::LoadFailed && !isRewarded;
  if (isError) happened.dispatch({AdvertPlatformEvent::ERROR, {}});
  if (event == Event::Opened) happened.dispatch({AdvertPlatformEvent::START, {}});
  if (event == Event::Closed && isRewarded) happened.dispatch({AdvertPlatformEvent::REWARD, {}});
  if (event == Event::Closed || event == Event::ShowFailed) {
    happened.dispatch({AdvertPlatformEvent::CLOSED, {}});
  }
}

}  // namespace tarso
