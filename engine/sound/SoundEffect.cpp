/*
 * Decodes a whole sound once in a job and shares the samples among all its voices. Each play makes
 * a new voice with its own position, which is why a sound can overlap itself. Requests that come
 * before the samples do are kept as volumes and played on arrival.
 */
#include "engine/sound/SoundEffect.h"

#include <algorithm>

#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Mp3Stream.h"

namespace engine {
namespace {

class EffectVoice : public Voice {
 public:
  explicit EffectVoice(std::shared_ptr<const std::vector<float>> samples)
      : samples_(std::move(samples)) {}

  std::size_t read(std::span<float> samples) override {
    const std::size_t count = std::min(samples.size(), samples_->size() - position_);
    std::copy_n(samples_->begin() + static_cast<std::ptrdiff_t>(position_), count, samples.begin());
    position_ += count;
    return count;
  }

 private:
  const std::shared_ptr<const std::vector<float>> samples_;
  std::size_t position_ = 0;
};

// Null when the file cannot be read or opened as MP3; play() then stays silent.
std::shared_ptr<const std::vector<float>> decode(const std::string& file) {
  auto bytes = Files::packaged().readBytes(file);
  const auto stream = bytes ? Mp3Stream::open(std::move(*bytes)) : nullptr;
  return stream ? std::make_shared<const std::vector<float>>(stream->readAll()) : nullptr;
}

}  // namespace

void SoundEffect::init() {
  Jobs::instance().run([file = file_] { return decode(file); }, this, &SoundEffect::onLoaded);
}

void SoundEffect::onLoaded(Samples samples) {
  samples_ = std::move(samples);
  // Must be cleared before the waiting volumes are played, or play() would put them back in the
  // queue.
  isLoading_ = false;
  for (const double volume : std::exchange(waiting_, {})) play(volume);
  loaded.dispatch(samples_ != nullptr);
}

void SoundEffect::play(double volume) {
  if (isLoading_) waiting_.push_back(volume);
  // Also the way out while loading, when the volume was just queued and there are no samples yet.
  if (!samples_) return;
  const auto voice = std::make_shared<EffectVoice>(samples_);
  voice->volume = static_cast<float>(volume);
  Mixer::instance().start(voice);
  Mixer::instance().notePlayed(file_, volume);
}

}  // namespace engine
