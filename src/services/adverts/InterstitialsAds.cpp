#include "services/adverts/InterstitialsAds.h"

#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/device/Adverts.h"
#include "ports/AppMain.h"
#include "services/adverts/AdMobPlatform.h"
#include "services/adverts/IDFAAuthorisation.h"

namespace tarso {

using engine::Adverts;
using Event = engine::AdvertUnit::Event;

namespace {
constexpr double LOAD_INTERVAL = 10000;  // milliseconds
}  // namespace

InterstitialsAds& InterstitialsAds::instance() { return engine::service<InterstitialsAds>(); }

void InterstitialsAds::init(const InterstitialsAdsConfig& config) {
  config_ = config;
  Adverts& adverts = Adverts::instance();
  if (!config.enabled || !adverts.isSupported(AdMobPlatform::PLATFORM)) return;
  adverts.started.add(this, &InterstitialsAds::onStarted);
  adverts.start(AdMobPlatform::PLATFORM, config.accountId, config.userId);
}

void InterstitialsAds::onStarted(const std::string& network) {
  if (network != AdMobPlatform::PLATFORM || advert_) return;
  advert_ = Adverts::instance().unit(network, engine::AdvertKind::Interstitial, config_.unitId);
  advert_->happened.add(this, [this](Event event) {
    if (event == Event::Closed || event == Event::ShowFailed) onOver();
    if (event == Event::LoadFailed) loadAgain();
  });
  advert_->load();
}

void InterstitialsAds::onOver() {
  AppMain::instance().resumeRendering();
  std::exchange(dismissed_, {})();
  loadAgain();
}

void InterstitialsAds::loadAgain() {
  const double now = engine::Time::instance().processMilliseconds();
  if (now - loadTime_ <= LOAD_INTERVAL) return;
  loadTime_ = now;
  if (!advert_->isLoaded()) advert_->load();
}

bool InterstitialsAds::hasInterstitial() {
  if (!advert_) return false;
  if (!advert_->isLoaded()) loadAgain();
  return advert_->isLoaded();
}

void InterstitialsAds::showInterstitial(const engine::Callback<>& dismissed) {
  IDFAAuthorisation::checkAuthorisation({this, [this, dismissed] {
                                           if (!hasInterstitial()) return;
                                           dismissed_ = dismissed;
                                           if (!advert_->show()) onOver();
                                         }});
}

}  // namespace tarso
