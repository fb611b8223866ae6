#include "services/adverts/IronSourcePlatform.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/data/Timers.h"
#include "ports/AppMain.h"

namespace tarso {

using engine::AdvertKind;
using engine::Adverts;
using Event = engine::AdvertUnit::Event;

IronSourcePlatform::IronSourcePlatform(const std::string& appKey, const std::string& userId)
    : video_(Adverts::instance().unit(PLATFORM, AdvertKind::Rewarded)),
      interstitial_(Adverts::instance().unit(PLATFORM, AdvertKind::Interstitial)) {
  Adverts::instance().start(PLATFORM, appKey, userId);
}

void IronSourcePlatform::init() {
  IAdvertPlatform::init();
  video_->happened.add(this, &IronSourcePlatform::onHappened, true);
  interstitial_->happened.add(this, &IronSourcePlatform::onHappened, false);
  AppMain::instance().stageActivated.add(this, [] { Adverts::instance().resume(); });
  AppMain::instance().stageDeactivated.add(this, [] { Adverts::instance().pause(); });
}

bool IronSourcePlatform::showRewardedVideo() { return hasRewardedVideo() && video_->show(); }
bool IronSourcePlatform::showInterstitial() { return hasInterstitial() && interstitial_->show(); }

void IronSourcePlatform::cacheInterstitial() {
  if (!hasInterstitial()) interstitial_->load();
}

void IronSourcePlatform::onHappened(bool isRewarded, Event event) {
  if (event == Event::Opened) happened.dispatch({AdvertPlatformEvent::START, {}});
  if (event == Event::ShowFailed) countFailure();
  if (event == Event::Closed && isRewarded) happened.dispatch({AdvertPlatformEvent::REWARD, {}});
  if (event == Event::Closed || event == Event::ShowFailed) {
    happened.dispatch({AdvertPlatformEvent::CLOSED, {}});
  }
}

void IronSourcePlatform::countFailure() {
  if (++failures_ > ALLOWED_ERRORS) {
    failures_ = 0;
    return happened.dispatch({AdvertPlatformEvent::ERROR, {}});
  }
  engine::Timers::instance().after(retryDelay_, this, [this] { cacheVideo(false); });
  const double seconds = retryDelay_ / 1000;
  constexpr double LONGEST = std::numeric_limits<int>::max();
  retryDelay_ = std::min(std::trunc(0.5 * seconds * seconds * 1000), LONGEST);
}

}  // namespace tarso
