#pragma once

#include <string>
#include <vector>

#include "engine/base/Services.h"
#include "engine/device/Browser.h"
#include "engine/device/Notifications.h"
#include "engine/device/PhotoLibrary.h"
#include "engine/device/ShareSheet.h"
#include "engine/device/StorePrompt.h"

namespace engine {

/// Notes the addresses that would have been opened.
class ScriptedBrowser : public Browser {
 public:
  std::vector<std::string> opened;

 protected:
  void show(const std::string& address) override { opened.push_back(address); }
};

/// Notes what is shared, and stays open until it is ended.
class ScriptedShareSheet : public ShareSheet {
 public:
  std::vector<ShareContent> shared;
  void share(const ShareContent& content) override;

  enum class End { Completed, Cancelled, Failed };
  /// As the player or the device does; false when no sheet is open. The program is the one that was
  /// chosen.
  bool end(End way, const std::string& program = "mail");

 private:
  bool isOpen_ = false;
};

/// The player picks the file `photo`, or nothing while that is empty.
class ScriptedPhotoLibrary : public PhotoLibrary {
 public:
  std::string photo;
  void pick() override;
};

class ScriptedStorePrompt : public StorePrompt {
 public:
  int requests = 0;
  bool isSupported() const override { return true; }
  void requestReview() override { ++requests; }
};

/// Notes what falls due in the background.
class ScriptedNotifications : public Notifications {
 public:
  std::vector<Notification> shown;

 protected:
  void show(const Notification& notification) override { shown.push_back(notification); }
};

/// Puts all of these in place of the device's own, so that a test or a scripted run neither opens
/// nor asks anything outside. What is kept in files needs no such stand-in, and adverts there are
/// none.
struct ScriptedDevice {
  const std::shared_ptr<ScriptedBrowser> browser = provide<Browser, ScriptedBrowser>();
  const std::shared_ptr<ScriptedShareSheet> shareSheet = provide<ShareSheet, ScriptedShareSheet>();
  const std::shared_ptr<ScriptedPhotoLibrary> photoLibrary =
      provide<PhotoLibrary, ScriptedPhotoLibrary>();
  const std::shared_ptr<ScriptedStorePrompt> storePrompt =
      provide<StorePrompt, ScriptedStorePrompt>();
  const std::shared_ptr<ScriptedNotifications> notifications =
      provide<Notifications, ScriptedNotifications>();
};

}  // namespace engine
