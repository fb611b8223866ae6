#include "models/economy/VideoAdsModel.h"

#include <algorithm>

#include "app/PackLoader.h"
#include "appconfig/BusinessModelConfig.h"
#include "appconfig/Edition.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/packs/PackIds.h"
#include "debug/Debug.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "persistance/store/StoreNoAdDays.h"
#include "ports/AppMain.h"
#include "ports/BusyOverlay.h"
#include "services/adverts/VideoAds.h"

namespace tarso {

namespace {

constexpr double GAP = BusinessModelConfig::MIN_TIME_BETWEEN_INTERSTITIALS;
constexpr double EARLY_GAP = BusinessModelConfig::MIN_TIME_BETWEEN_INTERSTITIALS_EARLY;

double now() { return engine::Time::instance().wallMilliseconds(); }

bool isCurrentPack(const std::string& packId) {
  const auto pack = PackLoader::instance().currentPackData();
  return pack && pack->id == packId;
}

}  // namespace

VideoAdsModel& VideoAdsModel::instance() {
  return engine::service<VideoAdsModel>(
      &constructByEdition<VideoAdsModel, VideoAdsModel, VideoAdsModel, VideoAdsModel_MQ>);
}

bool VideoAdsModel::noAdsVIP() const { return StoreNoAdDays::instance().hasTimeRemaining(); }

void VideoAdsModel::cacheInterstitial() {
  VideoAds& adverts = VideoAds::instance();
  if (adverts.enabled() && !adverts.hasInterstitial()) adverts.cacheInterstitial();
}

bool VideoAdsModel::shouldShowInterstitial(bool ignorePackAndTime) const {
  if (noAdsVIP()) return false;
  if (ignorePackAndTime) return true;
  if (isCurrentPack(PackIds::instance().starterPackId())) return false;
  return !timeOfLast_ || Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS ||
         now() - *timeOfLast_ >= getMinTimeBetweenAds();
}

double VideoAdsModel::getMinTimeBetweenAds() const {
  const PackIds& packs = PackIds::instance();
  const bool isEarly =
      isCurrentPack(packs.starterPackId()) || isCurrentPack(packs.getFirstPackAfterStarter());
  return isEarly ? EARLY_GAP : GAP;
}

bool VideoAdsModel::showInterstitial(const engine::Callback<bool>& closed, bool force) {
  if (shouldShowInterstitial(force)) {
    ++interstitialCount_;
    if (showUnderCover(closed)) return true;
  }
  if (closed) {
    VideoAds::instance().clearCallbacks();
    closed(false);
  }
  return false;
}

bool VideoAdsModel::showUnderCover(const engine::Callback<bool>& closed) {
  const bool isImitated = PlatformConfig::IS_SIMULATOR;
  if (!isImitated && !VideoAds::instance().hasInterstitial()) return false;
  closed_ = closed;
  // A touch ends the wait for an advert that neither shows nor closes.
  BusyOverlay::instance().show({.showBlackScreen = true}, {this, &VideoAdsModel::finish});
  if (!isImitated) VideoAds::instance().showInterstitial({}, {this, &VideoAdsModel::finish});
  resetInterstitialTimer();
  return true;
}

void VideoAdsModel::finish() {
  BusyOverlay::instance().hide();
  const engine::Callback<bool> closed = std::exchange(closed_, {});
  if (!closed) return;
  AppMain::instance().resumeRendering();
  VideoAds::instance().clearCallbacks();  // first, since the caller may show another advert
  closed(true);
}

void VideoAdsModel::resetInterstitialTimer() { timeOfLast_ = now(); }

double VideoAdsModel::getTimoutDate() const {
  return timeOfLast_ ? *timeOfLast_ + GAP : now() - 2 * GAP;
}

bool VideoAdsModel_MQ::shouldShowInterstitial(bool ignorePackAndTime) const {
  return LevelModel::instance().getLevel() > 1 &&
         VideoAdsModel::shouldShowInterstitial(ignorePackAndTime);
}

double VideoAdsModel_MQ::getMinTimeBetweenAds() const {
  const double progress = std::clamp((LevelModel::instance().getLevel() - 2) / 2.0, 0.0, 1.0);
  return GAP + (EARLY_GAP - GAP) * (1 - progress);
}

}  // namespace tarso
