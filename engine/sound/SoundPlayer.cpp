/*
 * Streams one file through a single voice that is handed to the mixer and taken back. The voice
 * keeps its place in the stream while it is out of the mixer, so playing again resumes there.
 * Everything but the volume is changed only after the voice was stopped, because the mixer reads
 * it on another thread.
 */
#include "engine/sound/SoundPlayer.h"

#include "engine/data/Files.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Mp3Stream.h"

namespace engine {

class SoundPlayer::Voice : public engine::Voice {
 public:
  explicit Voice(std::unique_ptr<Mp3Stream> stream) : stream_(std::move(stream)) {}

  std::size_t read(std::span<float> samples) override {
    std::size_t count = stream_->read(samples);
    while (count < samples.size()) {
      // Rewound before the repeats are checked, so that a finished sound begins at the start next
      // time. With 2 repeats it is heard three times; a negative number is never counted down and
      // goes on without end.
      stream_->rewind();
      if (repeats == 0) break;
      if (repeats > 0) --repeats;
      const std::size_t more = stream_->read(samples.subspan(count));
      if (more == 0) break;  // damaged: not even one sample
      count += more;
    }
    return count;
  }

  void rewind() { stream_->rewind(); }

  int repeats = 0;

 private:
  const std::unique_ptr<Mp3Stream> stream_;
};

void SoundPlayer::init() {
  mixer_ = share(&Mixer::instance());
  auto bytes = Files::packaged().readBytes(file_);
  auto stream = bytes ? Mp3Stream::open(std::move(*bytes)) : nullptr;
  if (!stream) return;
  voice_ = std::make_shared<Voice>(std::move(stream));
  voice_->ended = Callback<>(this, &SoundPlayer::onEnded);
}

SoundPlayer::~SoundPlayer() { pause(); }

bool SoundPlayer::play(int repeats) {
  if (!voice_) return false;
  // Keeps the mixer from reading or counting down the repeats while they are set, and from holding
  // the voice twice.
  pause();
  voice_->repeats = repeats;
  mixer_->start(voice_);
  mixer_->notePlayed(file_, voice_->volume);
  return true;
}

void SoundPlayer::pause() {
  if (voice_) mixer_->stop(*voice_);
}

void SoundPlayer::seekToStart() {
  if (!voice_) return;
  const bool wasPlaying = mixer_->stop(*voice_);
  voice_->rewind();
  if (wasPlaying) mixer_->start(voice_);
}

void SoundPlayer::setVolume(double volume) {
  if (voice_) voice_->volume = static_cast<float>(volume);
}

bool SoundPlayer::isPlaying() const { return voice_ && mixer_->isPlaying(*voice_); }

void SoundPlayer::onEnded() {
  if (!isPlaying()) ended.dispatch();  // it may have been started again meanwhile
}

}  // namespace engine
