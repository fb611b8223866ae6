#pragma once

#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "services/adverts/IAdvertPlatform.h"

namespace tarso {

struct VideoAdsConfig {
  bool enabled = true;
  std::string userId;  ///< by which platforms know the player
  std::string admob_accountId;
  std::string admob_interstitial_unitId;
  std::string admob_rewardedvideo_unitId;
  std::string ironSource_appKey;
  /// Milliseconds without any advert after which the next platform has its turn; 0: never.
  double platformMaxNoAdInterval = 120000;
  std::vector<std::string> platformList;  ///< in the order of preference
};

/// Adverts that cover the screen, from one platform after another.
class VideoAds : public engine::Object {
 public:
  static VideoAds& instance();

  /// Until then there are none. A platform is started when the first advert is asked for.
  void init(const VideoAdsConfig& config);
  virtual bool enabled() const { return config_.enabled; }

  virtual bool hasRewardedVideo();
  virtual void cacheVideo(bool newRequest = true);  ///< loads one for later
  virtual bool hasInterstitial();
  virtual void cacheInterstitial();

  /// `closed` also follows an advert that fails to open. None is called when there is no advert
  /// after all, so whoever waits must have another way out.
  virtual void showRewardedVideo(const engine::Callback<>& started,
                                 const engine::Callback<>& rewarded,
                                 const engine::Callback<>& closed);
  virtual void showInterstitial(const engine::Callback<>& started,
                                const engine::Callback<>& closed);
  /// An advert that still waits for the player's answer about the identifier isn't shown then.
  virtual void clearCallbacks();
  /// Somebody waits for an advert to close.
  virtual bool isAwaited() const { return static_cast<bool>(closed_); }

  engine::Signal<> startSignal;  ///< an advert is on the screen
  engine::Signal<> stopSignal;   ///< the screen is the game's again
  engine::Signal<> startFailedSignal;

  /// What platforms do: the event, the platform's name, and a message or nothing.
  engine::Signal<const std::string&, const std::string&, const std::string&> logged;

  VideoAds() { config_.enabled = false; }

 protected:
  using Object::init;

 private:
  using Query = bool (IAdvertPlatform::*)() const;
  using Show = bool (IAdvertPlatform::*)();

  bool hasAny(Query query);
  void request(const engine::Callback<>& allowed);
  void show(Query query, Show show);
  bool findPlatform(Query query);

  std::string currentName() const;
  IAdvertPlatform* current();
  std::shared_ptr<IAdvertPlatform> create(const std::string& name) const;
  void advance();
  void nextPlatform();

  void onHappened(const std::string& platform, const AdvertPlatformEvent& event);
  void onClosed(const std::string& platform);
  void finishLast();
  void giveScreenBack();
  void endLast();
  void onStartTimeout();

  VideoAdsConfig config_;
  std::vector<std::shared_ptr<IAdvertPlatform>> platforms_;  // those that were started
  std::size_t platform_ = 0;                                 // of the list, whose turn it is
  double platformSwitchTime_ = 0;
  int startTimer_ = 0;
  int stopTimer_ = 0, closeTimer_ = 0;  // after an advert has closed, else 0
  int request_ = 0;                     // the latest; earlier ones are void
  engine::Callback<> started_, rewarded_, closed_;
};

}  // namespace tarso
