#pragma once

#include <optional>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace tarso {

/// Decides whether an advert may cover the screen at a break in play, and shows it. Nothing of it
/// is stored: the first break after each start may have one.
class VideoAdsModel : public engine::Object {
 public:
  static VideoAdsModel& instance();

  /// Tells that noAdsVIP() may answer otherwise.
  engine::Signal<> statusChange;

  /// The player is free of adverts now.
  virtual bool noAdsVIP() const;

  void cacheInterstitial();

  /// `closed` is told once whether an advert was shown: at once when there is none, else when it
  /// ends. `force` disregards the pack and the time since the last advert.
  bool showInterstitial(const engine::Callback<bool>& closed = {}, bool force = false);

  /// After a video that the player chose to see, which counts like an advert.
  void resetInterstitialTimer();
  /// When the next advert may come; long ago when none has been shown.
  double getTimoutDate() const;

  /// How many were allowed since the start, shown or not.
  int interstitialCount() const { return interstitialCount_; }

 protected:
  virtual bool shouldShowInterstitial(bool ignorePackAndTime) const;
  /// Milliseconds.
  virtual double getMinTimeBetweenAds() const;

 private:
  bool showUnderCover(const engine::Callback<bool>& closed);
  void finish();

  std::optional<double> timeOfLast_;
  int interstitialCount_ = 0;
  engine::Callback<bool> closed_;
};

class VideoAdsModel_MQ : public VideoAdsModel {
 public:
  bool noAdsVIP() const override { return false; }

 protected:
  /// Beginners see none.
  bool shouldShowInterstitial(bool ignorePackAndTime) const override;
  double getMinTimeBetweenAds() const override;
};

}  // namespace tarso
