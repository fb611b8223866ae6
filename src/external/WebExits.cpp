/*
 * Opens web pages by looking up their address under a key, and hands settings and rating requests
 * to the device. Exits that go through openForGood() also leave a lasting mark in the player's
 * extras, by which invitations can be held back. The mailing list and Facebook marks are the ones
 * FeedDayMaker reads when it chooses a promo.
 */
#include "external/WebExits.h"

#include <regex>

#include "appconfig/URLs.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/device/Browser.h"
#include "engine/device/Device.h"
#include "engine/device/StorePrompt.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"

namespace tarso {

namespace {

void openPage(const char* page) { engine::Browser::instance().open(URLs::instance().getURL(page)); }

void openForGood(const char* page, const char* invitation) {
  UserData::extras().setExtraData(invitation, 1);
  // Saved before the browser opens, so the mark is already stored when the player leaves the game.
  UserData::instance().saveUserData();
  openPage(page);
}

}  // namespace

WebExits& WebExits::instance() { return engine::service<WebExits>(); }

void WebExits::gotoSupportPage() { openPage("SUPPORT_URL_DROID"); }
void WebExits::gotoTermsPage() { openPage("TERMS_URL"); }
void WebExits::gotoPrivacyPage() { openPage("PRIVACY_URL"); }
void WebExits::gotoWebsite() { openPage("TARSO_PUZZLES_URL"); }
void WebExits::gotoRatingsPage() { openPage("RATE_URL_DROID"); }
void WebExits::goToBetaQuestionnaire() { openPage("BETA_QUESTIONNAIRE_URL"); }
void WebExits::gotoSettings() { engine::Device::instance().openSettings(); }

void WebExits::gotoDeveloperPage() {
  openForGood("DEVELOPER_URL_DROID", UserExtras::DONT_SHOW_MORE_GAMES);
}
void WebExits::gotoMailingListSignupPage() {
  openForGood("SUBSCRIBE_URL", UserExtras::DONT_SHOW_MAILINGLIST);
}
void WebExits::gotoFacebookPage() {
  openForGood("FACEBOOK_URL", UserExtras::DONT_SHOW_FACEBOOK_LIKE);
}
void WebExits::gotoTwitterPage() {
  openForGood("TWITTER_URL", UserExtras::DONT_SHOW_TWITTER_FOLLOW);
}
void WebExits::rateAppLegacy() { openForGood("RATE_URL_DROID", UserExtras::DONT_SHOW_RATINGS); }

bool WebExits::nativeRaterSupported() const {
  return engine::StorePrompt::instance().isSupported();
}

void WebExits::rateAppNative() {
  // Leaving here also keeps maybeShowingNativeRater unset where no prompt can appear.
  if (!nativeRaterSupported()) return;
  engine::StorePrompt::instance().requestReview();
  maybeShowingNativeRater = true;
}

int WebExits::iOSVersion() {
  const std::string system = engine::Device::instance().operatingSystem();
  std::smatch version;
  // Needs at least one dotted part and captures the digits before the first dot: "17.4.1" gives
  // 17, whereas a bare "14" doesn't match and gives 0.
  const bool isFound = std::regex_search(system, version, std::regex(R"((\d+)(\.\d+){1,2})"));
  return isFound ? engine::toWhole(version[1].str()) : 0;
}

}  // namespace tarso
