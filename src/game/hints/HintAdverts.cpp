/*
 * Runs the advert that stands between a player and a reward, and calls the grant whichever way it
 * goes. A rewarded video comes first, an interstitial second, and with neither the grant runs at
 * once.
 */
#include "game/hints/HintAdverts.h"

#include "appconfig/PlatformConfig.h"
#include "engine/device/Adverts.h"
#include "models/economy/VideoAdsModel.h"
#include "ports/AppMain.h"
#include "ports/BusyOverlay.h"
#include "services/adverts/AdMobPlatform.h"
#include "services/adverts/InterstitialsAds.h"
#include "services/adverts/IronSourcePlatform.h"
#include "services/adverts/VideoAds.h"

namespace tarso {

bool HintAdverts::areDue() {
  const engine::Adverts& device = engine::Adverts::instance();
  return !VideoAdsModel::instance().noAdsVIP() &&
         (device.isSupported(AdMobPlatform::PLATFORM) ||
          device.isSupported(IronSourcePlatform::PLATFORM));
}

bool HintAdverts::isAnyReady() {
  return PlatformConfig::IS_SIMULATOR || VideoAds::instance().hasRewardedVideo() ||
         InterstitialsAds::instance().hasInterstitial();
}

// The grant may run before this returns, so callers must have their own state in order first.
void HintAdverts::showThen(const engine::Callback<>& grant) {
  VideoAds& videos = VideoAds::instance();
  VideoAdsModel& adverts = VideoAdsModel::instance();
  const engine::Callback<> closed([grant] {
    BusyOverlay::instance().hide();
    grant();
  });
  // A touch drops the video's callbacks before it grants, so that a video closing late doesn't
  // grant a second time.
  const engine::Callback<> touched([closed] {
    AppMain::instance().resumeRendering();
    VideoAds::instance().clearCallbacks();
    closed();
  });
  if (adverts.noAdsVIP()) return closed();
  const bool hasVideo = videos.hasRewardedVideo();
  // On a simulator without a video, the overlay is all there is, and the touch on it gives the
  // grant.
  if (PlatformConfig::IS_SIMULATOR || hasVideo) {
    BusyOverlay::instance().show({.showBlackScreen = true}, touched);
    if (hasVideo) videos.showRewardedVideo({}, {}, closed);
    adverts.resetInterstitialTimer();
  } else if (InterstitialsAds::instance().hasInterstitial()) {
    InterstitialsAds::instance().showInterstitial(closed);
  } else {
    closed();
  }
}

}  // namespace tarso
