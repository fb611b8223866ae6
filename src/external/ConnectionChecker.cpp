#include "external/ConnectionChecker.h"

#include <array>

#include "appconfig/URLs.h"
#include "engine/base/Services.h"
#include "engine/data/Http.h"
#include "engine/data/Timers.h"
#include "engine/device/Browser.h"
#include "locaisation/Lang.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "ports/Dialogs.h"

namespace tarso {

using engine::Http;
using engine::Timers;

namespace {

/// Our own: what the player wants online needs them, and the game's built-in one is always there.
constexpr std::array ADDRESSES = {"TARSO_DATA_SERVER", "TARSO_UGC_DATA_SERVER",
                                  "TARSO_ASSETS_SERVER"};
constexpr double PATIENCE = 20000;
constexpr int LONGEST_PAUSE = 20;

}  // namespace

ConnectionChecker& ConnectionChecker::instance() { return engine::service<ConnectionChecker>(); }

void ConnectionChecker::initConnectionChecker() {
  if (isStarted_ || StoreSpecialCodes::instance().isInternetCheckerOff()) return;
  isStarted_ = true;
  Http::instance().networkChanged.add(this, &ConnectionChecker::probe);
  probe();
}

/// Takes the place of whatever probe runs or waits, so that there is never more than one.
void ConnectionChecker::probe() {
  if (probe_) probe_->close();
  Timers::instance().cancel(timer_);
  timer_ = Timers::instance().after(PATIENCE, this, &ConnectionChecker::onUnavailable);
  probe_ = Http::instance().probe(URLs::instance().getURL(ADDRESSES[nextAddress_]));
  probe_->finished.add(this, &ConnectionChecker::onReply);
  nextAddress_ = (nextAddress_ + 1) % ADDRESSES.size();
}

void ConnectionChecker::onReply(const engine::HttpReply& reply) {
  if (!reply.arrived()) return onUnavailable();
  Timers::instance().cancel(timer_);
  retrySeconds_ = 1;
  isConnected_ = true;
  connected.dispatch();
}

void ConnectionChecker::onUnavailable() {
  probe_->close();
  Timers::instance().cancel(timer_);
  timer_ = Timers::instance().after(retrySeconds_ * 1000, this, &ConnectionChecker::probe);
  retrySeconds_ = retrySeconds_ < LONGEST_PAUSE ? retrySeconds_ + 1 : 1;
  isConnected_ = false;
  disconnected.dispatch();
}

bool ConnectionChecker::checkInternetConnection() {
  if (!isStarted_ || StoreSpecialCodes::instance().isInternetCheckerOff()) return true;
  if (!isConnected_ && !probe_->isOpen()) probe();
  return isConnected_;
}

void ConnectionChecker::checkInternetThen(const engine::Callback<>& callback) {
  checkInternetConnection() ? callback() : genericInternetFailure();
}

void ConnectionChecker::checkInternetThenGotoUrl(const std::string& url) {
  checkInternetThen([url] { engine::Browser::instance().open(url); });
}

void ConnectionChecker::genericInternetFailure() {
  Dialogs::instance().showDialog(Lang::t("ERROR_GENERIC_TITLE"), Lang::t("ERROR_INTERNET_BODY"));
}

}  // namespace tarso
