/*
 * Keeps three settings, each as a TimestampValue under its own key, which the getters and setters
 * use directly. They need init to have run, because it creates these values and registers them
 * with the store.
 */
#include "persistance/store/Settings.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/device/Device.h"
#include "locaisation/Lang.h"
#include "persistance/store/values/TimestampValue.h"

namespace tarso {

Settings& Settings::instance() { return engine::service<Settings>(); }

void Settings::init() {
  PersistentData::init();
  reminders_ = std::make_shared<TimestampValue>(1);
  portionControl_ = std::make_shared<TimestampValue>(1);
  // The default follows the device's language as it is when init runs.
  language_ = std::make_shared<TimestampValue>(
      Lang::getLanugageFromCapabilitiesLangCode(engine::Device::instance().language()));
  addDataValue("settings_reminders", reminders_);
  addDataValue("settings_portion_control", portionControl_);
  addDataValue("settings_language", language_);
}

// Only the number 1 counts as on, so a stored text or any other number reads as off.
bool Settings::remindersEnabled() const { return reminders_->getValue() == 1; }
void Settings::setRemindersEnabled(bool on) { reminders_->setValue(on ? 1 : 0); }

bool Settings::portionControlEnabled() const { return portionControl_->getValue() == 1; }
void Settings::setPortionControlEnabled(bool on) { portionControl_->setValue(on ? 1 : 0); }

std::string Settings::language() const { return engine::toText(language_->getValue()); }
void Settings::setLanguage(const std::string& name) { language_->setValue(name); }

}  // namespace tarso
