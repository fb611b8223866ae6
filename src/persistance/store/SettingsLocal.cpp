/*
 * Keeps two switches in a key-value store of its own, without the merging of the other stores.
 * Both go through isOn and set and differ only in their key.
 */
#include "persistance/store/SettingsLocal.h"

#include "engine/base/Services.h"
#include "engine/data/KeyValueStore.h"

namespace tarso {

namespace {

constexpr char SOUND[] = "settingslocal_sound_local";
constexpr char MUSIC[] = "settingslocal_music_local";

}  // namespace

SettingsLocal& SettingsLocal::instance() { return engine::service<SettingsLocal>(); }

SettingsLocal::SettingsLocal() : store_(engine::KeyValueStore::open("settingslocal")) {}

// A key that was never written reads as on; once written, only 1 does.
bool SettingsLocal::isOn(const char* key) const {
  return !store_->contains(key) || store_->get(key) == 1;
}

void SettingsLocal::set(const char* key, bool on) {
  store_->set(key, on ? 1 : 0);
  // Flushed with each change, as nothing else in this class does it later.
  store_->flush();
}

bool SettingsLocal::soundEnabled() const { return isOn(SOUND); }
void SettingsLocal::setSoundEnabled(bool on) { set(SOUND, on); }
bool SettingsLocal::musicEnabled() const { return isOn(MUSIC); }
void SettingsLocal::setMusicEnabled(bool on) { set(MUSIC, on); }

}  // namespace tarso
