#include "sound/Music.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Services.h"
#include "engine/sound/SoundPlayer.h"
#include "persistance/store/SettingsLocal.h"

namespace tarso {

using engine::SoundPlayer;

Music& Music::instance() { return engine::service<Music>(); }

bool Music::isMuted() const { return !SettingsLocal::instance().musicEnabled(); }

void Music::muteMusic(bool muted) { SettingsLocal::instance().setMusicEnabled(!muted); }

std::vector<std::string> Music::getMusicList() {
  if (AppConfig::APP_TYPE == CommonConfig::LQX) {
    return {"music/music_valley_min.mp3", "music/music_apollo.mp3", "music/music_apollo.mp3"};
  }
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    return {"music/music_awakening.mp3", "music/music_worship.mp3", "music/music_majestic.mp3",
            "music/music_artisan.mp3", "music/music_harvest.mp3"};
  }
  return {"music/music_welcome.mp3", "music/music_mountain2.mp3", "music/music_glass.mp3",
          "music/muisc_choir.mp3",   "music/music_orbit.mp3",     "music/music_spirits.mp3",
          "music/music_sunset.mp3"};
}

void Music::playMusicTrackAt(int index) {
  const std::vector<std::string> tracks = getMusicList();
  currentTrack_ = tracks[index % tracks.size()];
}

void Music::playTimerMusic() {
  if (isMuted()) return;
  timerMusic_ = engine::make<SoundPlayer>("music/music_blitz.mp3");
  timerMusic_->play(SoundPlayer::WITHOUT_END);
}

void Music::stopTimerMusic() { timerMusic_ = nullptr; }

void Music::muteTimerMusic() {
  if (timerMusic_) timerMusic_->setVolume(0);
}

void Music::unmuteTimerMusic() {
  if (timerMusic_) timerMusic_->setVolume(1);
}

void Music::pauseAllSounds() {
  if (!timerMusic_ || !timerMusic_->isPlaying()) return;
  timerMusic_->pause();
  pausedWhilePlaying_ = true;
}

void Music::resumeAllSounds() {
  const bool resumes = std::exchange(pausedWhilePlaying_, false);
  if (resumes && timerMusic_) timerMusic_->play(SoundPlayer::WITHOUT_END);
}

}  // namespace tarso
