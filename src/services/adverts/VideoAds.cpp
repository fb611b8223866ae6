#include "services/adverts/VideoAds.h"

#include <algorithm>

#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "services/adverts/AdMobPlatform.h"
#include "services/adverts/IDFAAuthorisation.h"
#include "services/adverts/IronSourcePlatform.h"

namespace tarso {

using engine::Callback;
using engine::Timers;

namespace {

// Milliseconds.
constexpr double VIDEO_TIMEOUT = 10000;
constexpr double STOP_DELAY = 250;
constexpr double CLOSE_DELAY = 750;
constexpr double CACHE_DELAY = 500;

double processTime() { return engine::Time::instance().processMilliseconds(); }

}  // namespace

VideoAds& VideoAds::instance() { return engine::service<VideoAds>(); }

void VideoAds::init(const VideoAdsConfig& config) { config_ = config; }

// Platforms and their turns.

std::string VideoAds::currentName() const {
  const auto& names = config_.platformList;
  return platform_ < names.size() ? names[platform_] : "";
}

IAdvertPlatform* VideoAds::current() {
  if (!enabled()) return nullptr;
  const std::string name = currentName();
  for (const auto& platform : platforms_) {
    if (platform->platform() == name) return platform.get();
  }
  const auto made = create(name);
  if (!made) return nullptr;
  made->happened.add(this, &VideoAds::onHappened, name);
  platforms_.push_back(made);
  return made.get();
}

std::shared_ptr<IAdvertPlatform> VideoAds::create(const std::string& name) const {
  if (name == IronSourcePlatform::PLATFORM) {
    return engine::make<IronSourcePlatform>(config_.ironSource_appKey, config_.userId);
  }
  if (name == AdMobPlatform::PLATFORM) {
    return engine::make<AdMobPlatform>(config_.admob_accountId, config_.admob_interstitial_unitId,
                                       config_.admob_rewardedvideo_unitId);
  }
  return nullptr;
}

void VideoAds::advance() {
  if (config_.platformList.size() < 2) return;
  platform_ = (platform_ + 1) % config_.platformList.size();
  platformSwitchTime_ = processTime();
}

void VideoAds::nextPlatform() {
  advance();
  Timers::instance().after(CACHE_DELAY, this, [this] {
    IAdvertPlatform* platform = current();
    if (platform && !platform->hasRewardedVideo()) platform->cacheVideo(false);
  });
}

// What is there.

bool VideoAds::hasRewardedVideo() { return hasAny(&IAdvertPlatform::hasRewardedVideo); }
bool VideoAds::hasInterstitial() { return hasAny(&IAdvertPlatform::hasInterstitial); }

bool VideoAds::hasAny(Query query) {
  if (!enabled()) return false;
  current();
  const bool isThere = std::any_of(platforms_.begin(), platforms_.end(),
                                   [&](const auto& platform) { return (*platform.*query)(); });
  const double longest = config_.platformMaxNoAdInterval;
  if (!isThere && longest > 0 && processTime() - platformSwitchTime_ > longest) nextPlatform();
  return isThere;
}

void VideoAds::cacheVideo(bool newRequest) {
  if (IAdvertPlatform* platform = current()) platform->cacheVideo(newRequest);
}

void VideoAds::cacheInterstitial() {
  if (IAdvertPlatform* platform = current()) platform->cacheInterstitial();
}

// Showing.

void VideoAds::showRewardedVideo(const Callback<>& started, const Callback<>& rewarded,
                                 const Callback<>& closed) {
  request({this, [=, this] {
             if (!hasRewardedVideo()) return;
             started_ = started;
             rewarded_ = rewarded;
             closed_ = closed;
             show(&IAdvertPlatform::hasRewardedVideo, &IAdvertPlatform::showRewardedVideo);
           }});
}

void VideoAds::showInterstitial(const Callback<>& started, const Callback<>& closed) {
  request({this, [=, this] {
             if (!hasInterstitial()) return;
             started_ = started;
             closed_ = closed;
             show(&IAdvertPlatform::hasInterstitial, &IAdvertPlatform::showInterstitial);
           }});
}

void VideoAds::request(const Callback<>& allowed) {
  const int request = ++request_;
  IDFAAuthorisation::checkAuthorisation({this, [=, this] {
                                           if (request != request_) return;
                                           finishLast();
                                           allowed();
                                         }});
}

void VideoAds::clearCallbacks() {
  ++request_;
  started_ = rewarded_ = closed_ = {};
}

void VideoAds::show(Query query, Show show) {
  Timers::instance().cancel(startTimer_);
  startTimer_ = Timers::instance().after(VIDEO_TIMEOUT, this, &VideoAds::onStartTimeout);
  if (findPlatform(query) && (current()->*show)()) return;
  logged.dispatch("error", currentName(), "Failed to start video");
  onClosed(currentName());
}

bool VideoAds::findPlatform(Query query) {
  for (std::size_t tried = 0; tried < config_.platformList.size(); ++tried) {
    const IAdvertPlatform* platform = current();
    if (platform && (platform->*query)()) return true;
    advance();
  }
  return false;
}

void VideoAds::onStartTimeout() {
  logged.dispatch("startTimeout", currentName(),
                  "Failed to start video within reasonable time period");
  if (IAdvertPlatform* platform = current()) platform->dismissRewardedVideo();
}

void VideoAds::onHappened(const std::string& platform, const AdvertPlatformEvent& event) {
  if (event.type == AdvertPlatformEvent::REWARD) return std::exchange(rewarded_, {})();
  if (event.type == AdvertPlatformEvent::CLOSED) return onClosed(platform);
  logged.dispatch(event.type, platform, event.details);
  if (event.type == AdvertPlatformEvent::START) {
    Timers::instance().cancel(startTimer_);
    startSignal.dispatch();
    std::exchange(started_, {})();
  } else if (event.type == AdvertPlatformEvent::ERROR) {
    nextPlatform();
  } else if (event.type == AdvertPlatformEvent::FAILED_TO_START) {
    startFailedSignal.dispatch();
  }
}

void VideoAds::onClosed(const std::string& platform) {
  Timers::instance().cancel(startTimer_);
  logged.dispatch("close", platform, "");
  // A platform may report the same end twice.
  for (const int timer : {stopTimer_, closeTimer_}) Timers::instance().cancel(timer);
  stopTimer_ = Timers::instance().after(STOP_DELAY, this, &VideoAds::giveScreenBack);
  closeTimer_ = Timers::instance().after(CLOSE_DELAY, this, &VideoAds::endLast);
}

/// What the last advert still has to tell would later seem to be about the next one.
void VideoAds::finishLast() {
  if (stopTimer_) giveScreenBack();
  if (closeTimer_) endLast();
}

void VideoAds::giveScreenBack() {
  Timers::instance().cancel(std::exchange(stopTimer_, 0));
  stopSignal.dispatch();
}

void VideoAds::endLast() {
  Timers::instance().cancel(std::exchange(closeTimer_, 0));
  nextPlatform();
  std::exchange(closed_, {})();
}

}  // namespace tarso
