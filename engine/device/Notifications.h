#pragma once

#include <string>
#include <vector>

#include "engine/device/Authorisation.h"
#include "engine/device/KeptSignal.h"

namespace engine {

struct Notification {
  int id = 0;
  std::string title;
  std::string body;
  std::string payload;  ///< comes back when the player opens the notification
  double time = 0;      ///< milliseconds since 1970
  std::string sound;
  std::string icon;
  int count = 0;  ///< on the badge
};

/// Messages that the system shows at a given time, also when the game is closed. A desktop keeps
/// them in a store, and shows those that fall due while the game runs in the background.
class Notifications : public Object {
 public:
  static Notifications& instance();

  virtual bool isSupported() const { return true; }

  virtual Authorisation authorisation() const;
  /// The answer is told by authorisationChanged.
  virtual void requestAuthorisation();
  Signal<> authorisationChanged;

  virtual void schedule(const Notification& notification);
  virtual void cancelAll();
  /// Those that lie ahead, in the order of their scheduling.
  std::vector<Notification> scheduled() const;

  virtual void setBadge(int /*count*/) {}

  /// To be told when the game leaves the front and comes back, by whoever hears of it.
  void setInBackground(bool isInBackground);

  /// The payload of a notification that the player opened.
  KeptSignal<std::string> selected;
  /// Before each of them.
  Signal<> selecting;

 protected:
  virtual void show(const Notification& notification);

 private:
  std::vector<Notification> storedAfter(double time) const;
  void showDue();

  int watch_ = 0;     // a timer, in the background
  double shown_ = 0;  // all until then were shown or came in time
};

}  // namespace engine
