/*
 * Sums the playing voices and passes the result through the limiter. A timer drives the mixing
 * until a device opens; from then on the device asks for samples itself. One mutex covers the
 * voices, the shared buffer and the limiter, so voices can be started and stopped while another
 * thread mixes.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>

#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/platform/AudioDevice.h"

namespace engine {
namespace {

constexpr int UNHEARD_STEP = 20;           // milliseconds
constexpr std::size_t MOST_PLAYED = 1000;  // remembered when nobody asks

}  // namespace

Mixer& Mixer::instance() { return service<Mixer>(); }

Mixer::Mixer() : jobs_(share(&Jobs::instance())) {}

Mixer::~Mixer() = default;

void Mixer::init() {
  unheardTimer_ = Timers::instance().every(UNHEARD_STEP, this, &Mixer::playUnheard);
}

bool Mixer::openDevice() {
  if (!device_) device_ = AudioDevice::open([this](std::span<float> samples) { mix(samples); });
  if (device_) Timers::instance().cancel(unheardTimer_);
  return device_ != nullptr;
}

void Mixer::playUnheard() {
  std::vector<float> samples(2 * AudioDevice::FRAMES_A_SECOND / 1000 * UNHEARD_STEP);
  mix(samples);
}

void Mixer::mix(std::span<float> samples) {
  std::fill(samples.begin(), samples.end(), 0.0F);
  const std::lock_guard lock(mutex_);
  buffer_.resize(samples.size());
  std::erase_if(voices_, [&](const std::shared_ptr<Voice>& voice) {
    // A voice that ends exactly with the buffer stays for one more round, and goes when it then
    // reads 0 samples.
    const std::size_t count = voice->read(buffer_);
    const float volume = voice->volume;
    for (std::size_t i = 0; i < count; ++i) samples[i] += buffer_[i] * volume;
    if (count == samples.size()) return false;
    // Posted rather than called, because a callback that starts or stops a voice would need the
    // mutex held here. The job's copy of the pointer keeps the voice alive after its removal.
    jobs_->post([voice] { voice->ended(); });
    return true;
  });
  limiter_.apply(samples);
}

void Mixer::start(std::shared_ptr<Voice> voice) {
  const std::lock_guard lock(mutex_);
  voices_.push_back(std::move(voice));
}

bool Mixer::stop(const Voice& voice) {
  const std::lock_guard lock(mutex_);
  // No read is under way once the lock is held, so the caller may change the voice as soon as this
  // returns.
  return std::erase_if(voices_, [&](const auto& other) { return other.get() == &voice; }) > 0;
}

bool Mixer::isPlaying(const Voice& voice) const {
  const std::lock_guard lock(mutex_);
  return std::any_of(voices_.begin(), voices_.end(),
                     [&](const auto& other) { return other.get() == &voice; });
}

std::vector<Mixer::Played> Mixer::takePlayed() { return std::exchange(played_, {}); }

void Mixer::notePlayed(const std::string& file, double volume) {
  if (played_.size() == MOST_PLAYED) played_.erase(played_.begin());
  played_.push_back({file, volume});
}

}  // namespace engine
