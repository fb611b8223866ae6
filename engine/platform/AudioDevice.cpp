#include "engine/platform/AudioDevice.h"

#include <SDL.h>

namespace engine {
namespace {

constexpr int FRAMES_AT_ONCE = 512;  // 12 ms from a touch to its sound

}  // namespace

std::unique_ptr<AudioDevice> AudioDevice::open(Fill fill) {
  std::unique_ptr<AudioDevice> device(new AudioDevice(std::move(fill)));
  return device->device_ ? std::move(device) : nullptr;
}

AudioDevice::AudioDevice(Fill fill) : fill_(std::move(fill)) {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
  SDL_AudioSpec wanted = {};
  wanted.freq = FRAMES_A_SECOND;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = FRAMES_AT_ONCE;
  wanted.userdata = this;
  wanted.callback = [](void* self, Uint8* bytes, int size) {
    const auto count = static_cast<std::size_t>(size) / sizeof(float);
    static_cast<AudioDevice*>(self)->fill_({reinterpret_cast<float*>(bytes), count});
  };
  device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (device_)
    SDL_PauseAudioDevice(device_, 0);
  else
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

AudioDevice::~AudioDevice() {
  if (!device_) return;
  SDL_CloseAudioDevice(device_);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace engine
