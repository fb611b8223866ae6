#pragma once

#include "engine/base/Listener.h"

namespace tarso {

/// Adverts that cover the screen.
class VideoAds : public engine::Object {
 public:
  static VideoAds& instance();

  virtual bool enabled() const { return false; }
  virtual bool hasInterstitial() { return false; }
  virtual void cacheInterstitial() {}  ///< loads one for later

  /// `closed` also follows an advert that fails to open. Neither is called when there is none after
  /// all.
  virtual void showInterstitial(const engine::Callback<>& /*started*/,
                                const engine::Callback<>& /*closed*/) {}
  virtual void clearCallbacks() {}
};

}  // namespace tarso
