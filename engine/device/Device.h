#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace engine {

/// Facts about the device and its system, and the few settings that the game asks of it.
class Device : public Object {
 public:
  static Device& instance();

  /// Name and version: "Linux 6.1.0".
  virtual std::string operatingSystem() const;
  /// Makes this process believe in another system, also after all services were dropped; empty for
  /// the real one.
  static void setOperatingSystem(const std::string& description);

  /// The player's language as phones name it: "de", "pt", "zh-Hans".
  virtual std::string language() const;

  /// How it is held: "default", "rotatedLeft", "rotatedRight" or "upsideDown". A turn by half
  /// changes the size of nothing, so it is told apart from a resize.
  const std::string& orientation() const { return orientation_; }
  void setOrientation(const std::string& orientation);
  Signal<const std::string&> orientationChanged;

  /// Games come from a store here, which also shows what players think of them.
  virtual bool hasStore() const { return false; }

  // What some phones need to be told again and again. Nothing where the system sees to it.

  /// The screen turns with the device, and gestures at its edges are the system's at once.
  virtual void resetDisplaySettings() {}
  /// Shows the picture again that old systems lose while the game is in the background.
  virtual void mendBlackScreen() {}

  /// Opens what the system lets the player set for this game; false where there is no such page.
  virtual bool openSettings() { return false; }

 private:
  std::string orientation_ = "default";
};

}  // namespace engine
