#include "sound/Music.h"

#include "engine/base/Services.h"
#include "engine/sound/SoundPlayer.h"
#include "persistance/store/SettingsLocal.h"

namespace tarso {

using engine::SoundPlayer;

Music& Music::instance() { return engine::service<Music>(); }

bool Music::isMuted() const { return !SettingsLocal::instance().musicEnabled(); }

void Music::muteMusic(bool muted) { SettingsLocal::instance().setMusicEnabled(!muted); }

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
