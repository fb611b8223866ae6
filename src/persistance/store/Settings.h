#pragma once

#include "persistance/store/PersistentData.h"

namespace tarso {

class TimestampValue;

/// The player's settings that follow him to other devices.
class Settings : public PersistentData {
 public:
  static Settings& instance();

  bool remindersEnabled() const;
  void setRemindersEnabled(bool on);

  /// Jigsaws give their pieces a few at a time.
  bool portionControlEnabled() const;
  void setPortionControlEnabled(bool on);

  std::string language() const;  ///< one of Languages
  void setLanguage(const std::string& name);

  Settings() : PersistentData("settings") {}

 protected:
  void init() override;

 private:
  std::shared_ptr<TimestampValue> reminders_;
  std::shared_ptr<TimestampValue> portionControl_;
  std::shared_ptr<TimestampValue> language_;
};

}  // namespace tarso
