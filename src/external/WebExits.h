#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// The ways out of the game to web pages, the store and the device's settings. None looks whether
/// there is a connection: ConnectionChecker::checkInternetThen() does.
class WebExits : public engine::Object {
 public:
  static WebExits& instance();

  void gotoSupportPage();
  void gotoTermsPage();
  void gotoPrivacyPage();
  void gotoWebsite();
  void gotoRatingsPage();
  void goToBetaQuestionnaire();
  void gotoSettings();  ///< those of the device for this game, where it has any

  // The player isn't invited there again.
  void gotoDeveloperPage();
  void gotoMailingListSignupPage();
  void gotoFacebookPage();
  void gotoTwitterPage();
  void rateAppLegacy();

  /// The store can ask for a rating inside the game.
  bool nativeRaterSupported() const;
  /// Does nothing where it can't.
  void rateAppNative();
  /// The store was asked to, though it may have shown nothing. The game view clears it, and shows
  /// no advert then.
  bool maybeShowingNativeRater = false;

  /// The first number of the system's version, 0 when it names none.
  static int iOSVersion();
};

}  // namespace tarso
