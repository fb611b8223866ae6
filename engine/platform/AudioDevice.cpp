/*
 * Opens the default sound output through SDL and lets a callback on SDL's audio thread fill its
 * buffers. The constructor leaves device_ at 0 on failure, which open() turns into null. An open
 * device keeps SDL's audio subsystem started until the destructor has closed it.
 */
#include "engine/platform/AudioDevice.h"

#include <SDL.h>

namespace engine {
namespace {

constexpr int FRAMES_AT_ONCE = 1024;  // 23 ms from a touch to its sound

void ignoreMessage(const char*, int, const char*, int, const char*, ...) {}

/// Where there is no sound card ALSA writes a page of complaints, though a quiet game is no error.
void quietenAlsa() {
  void* alsa = SDL_LoadObject("libasound.so.2");
  void* setHandler = alsa ? SDL_LoadFunction(alsa, "snd_lib_error_set_handler") : nullptr;
  using SetHandler = int (*)(decltype(&ignoreMessage));
  if (setHandler) reinterpret_cast<SetHandler>(setHandler)(&ignoreMessage);
}

}  // namespace

std::unique_ptr<AudioDevice> AudioDevice::open(Fill fill) {
  std::unique_ptr<AudioDevice> device(new AudioDevice(std::move(fill)));
  return device->device_ ? std::move(device) : nullptr;
}

AudioDevice::AudioDevice(Fill fill) : fill_(std::move(fill)) {
  quietenAlsa();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
  SDL_AudioSpec wanted = {};
  wanted.freq = FRAMES_A_SECOND;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = FRAMES_AT_ONCE;
  wanted.userdata = this;
  wanted.callback = [](void* self, Uint8* bytes, int size) {
    // SDL gives bytes, the span counts floats: 1024 frames of 2 channels are 8192 bytes, so 2048
    // samples.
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
  // Closing comes first, since it ends the callback that uses fill_ through the plain pointer in
  // userdata.
  SDL_CloseAudioDevice(device_);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace engine
