#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// The admin switch, which opens the developers' screens and buttons. Off at every start and stored
/// nowhere.
class DevBuild : public engine::Object {
 public:
  static DevBuild& instance();

  bool adminMode() const { return adminMode_; }
  void setAdminMode(bool on) { adminMode_ = on; }
  void toggleAdminMode() { adminMode_ = !adminMode_; }
  void setToDefaultAdminMode() { adminMode_ = false; }

  virtual bool shouldUsePuzzleSelectDev() const { return adminMode_; }
  virtual bool shouldUseGameViewDev() const { return adminMode_; }
  bool shouldUseNewsDev() const { return adminMode_; }

 private:
  bool adminMode_ = false;
};

/// The jigsaw edition has no admin screens for choosing and editing puzzles.
class DevBuild_MQ : public DevBuild {
 public:
  bool shouldUsePuzzleSelectDev() const override { return false; }
  bool shouldUseGameViewDev() const override { return false; }
};

}  // namespace tarso
