#pragma once

#include "engine/base/Object.h"
#include "persistance/IUserData.h"

namespace tarso {

/// The jigsaw edition keeps no user record: its stores write every change themselves.
class NoUserData : public engine::Object, public IUserData {
 public:
  int coins() const override { return 0; }
  bool completeDailyPuzzle(const std::string&) override { return false; }
  int getNumCompletedDailyPuzzles() const override { return 0; }
  void clearUserData() override {}
  bool loadUserData() override { return true; }
  bool loadFromICloud() override { return true; }
  bool saveUserData(bool) override { return true; }
  std::string getUserDataToString() override { return {}; }
};

}  // namespace tarso
