/*
 * Keeps scheduled notifications as a JSON list in a store, and shows them with notify-send while
 * the game is in the background. setInBackground() starts a timer, whose showDue() picks what fell
 * due since its last run. A click comes back through the output of notify-send and is told by
 * `selecting`, then `selected`.
 */
#include "engine/device/Notifications.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/KeyValueStore.h"
#include "engine/data/Timers.h"
#include "engine/device/Program.h"

namespace engine {
namespace {

constexpr const char* SCHEDULED = "scheduled";
constexpr const char* AUTHORISED = "authorised";
constexpr double WATCH_INTERVAL = 1000;  // milliseconds

std::shared_ptr<KeyValueStore> store() { return KeyValueStore::open("device_notifications"); }

Json toJson(const Notification& notification) {
  return {{"id", notification.id},     {"title", notification.title},
          {"body", notification.body}, {"payload", notification.payload},
          {"time", notification.time}, {"sound", notification.sound},
          {"icon", notification.icon}, {"count", notification.count}};
}

// The values fill Notification by position, so their order must be that of its fields.
Notification fromJson(const Json& json) {
  return {toWhole(member(json, "id")),    toText(member(json, "title")),
          toText(member(json, "body")),   toText(member(json, "payload")),
          toNumber(member(json, "time")), toText(member(json, "sound")),
          toText(member(json, "icon")),   toWhole(member(json, "count"))};
}

}  // namespace

Notifications& Notifications::instance() { return service<Notifications>(); }

Authorisation Notifications::authorisation() const {
  return isTruthy(store()->get(AUTHORISED)) ? Authorisation::Authorised
                                            : Authorisation::NotDetermined;
}

void Notifications::requestAuthorisation() {
  store()->set(AUTHORISED, true);
  store()->flush();
  Jobs::instance().post(this, [this] { authorisationChanged.dispatch(); });
}

void Notifications::schedule(const Notification& notification) {
  Json list = store()->get(SCHEDULED);
  // Nothing scheduled yet, or a value of another kind, begins a new list.
  if (!list.is_array()) list = Json::array();
  list.push_back(toJson(notification));
  store()->set(SCHEDULED, std::move(list));
}

void Notifications::cancelAll() { store()->remove(SCHEDULED); }

std::vector<Notification> Notifications::scheduled() const {
  return storedAfter(Time::instance().wallMilliseconds());
}

// Past notifications stay in the store until cancelAll(); here they are passed over.
std::vector<Notification> Notifications::storedAfter(double time) const {
  std::vector<Notification> later;
  const Json list = store()->get(SCHEDULED);
  for (const Json& json : list) {
    Notification notification = fromJson(json);
    if (notification.time > time) later.push_back(std::move(notification));
  }
  return later;
}

void Notifications::setInBackground(bool isInBackground) {
  // Comes first in both cases, so that being told twice of the background leaves one timer, not
  // two.
  Timers::instance().cancel(watch_);
  if (!isInBackground) return;
  // What fell due while the game was in front is not shown afterwards.
  shown_ = Time::instance().wallMilliseconds();
  watch_ = Timers::instance().every(WATCH_INTERVAL, this, &Notifications::showDue);
}

void Notifications::showDue() {
  const double now = Time::instance().wallMilliseconds();
  // Takes the times after the last run up to and including now. With shown_ at 5000 and now at
  // 6000, one due at 6000 is shown, and the next run begins after 6000, so it isn't shown twice.
  for (const Notification& notification : storedAfter(std::exchange(shown_, now))) {
    if (notification.time <= now) show(notification);
  }
}

void Notifications::show(const Notification& notification) {
  // The action makes notify-send wait and print "default" when it is chosen. After "--" a title
  // that begins with a dash is still text.
  std::vector<std::string> words = {"notify-send", "--action=default=OK", "--"};
  // Without a title the body moves up into its place, as notify-send needs a summary.
  if (!notification.title.empty()) words.push_back(notification.title);
  words.push_back(notification.body);
  runProgram(words, ProgramOutput::Read,
             {this, [this, payload = notification.payload](const ProgramResult& result) {
                if (!result.output.starts_with("default")) return;
                selecting.dispatch();
                selected.dispatch(payload);
              }});
}

}  // namespace engine
