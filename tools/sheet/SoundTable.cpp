#include "tools/sheet/SoundTable.h"

#include <mpg123.h>

#include <algorithm>
#include <cmath>
#include <iomanip>
#include <memory>
#include <ostream>
#include <set>
#include <stdexcept>
#include <vector>

namespace {

struct Sound {
  long rate = 0;
  std::vector<float> samples;  // both channels mixed
};

Sound decode(const std::filesystem::path& file) {
  const std::unique_ptr<mpg123_handle, decltype(&mpg123_delete)> decoder(
      mpg123_new(nullptr, nullptr), mpg123_delete);
  mpg123_param(decoder.get(), MPG123_ADD_FLAGS, MPG123_FORCE_FLOAT | MPG123_MONO_MIX, 0);
  if (mpg123_open(decoder.get(), file.c_str()) != MPG123_OK)
    throw std::runtime_error("cannot read " + file.string());
  long rate = 0;
  int channels = 0, encoding = 0;
  mpg123_getformat(decoder.get(), &rate, &channels, &encoding);
  Sound sound{rate, {}};
  std::vector<float> buffer(4096);
  int result = MPG123_OK;
  while (result == MPG123_OK) {
    std::size_t bytes = 0;
    result = mpg123_read(decoder.get(), buffer.data(), buffer.size() * sizeof(float), &bytes);
    sound.samples.insert(sound.samples.end(), buffer.begin(),
                         buffer.begin() + std::ptrdiff_t(bytes / sizeof(float)));
  }
  return sound;
}

double decibels(double level) { return 20 * std::log10(std::max(level, 1e-5)); }

double loudestTenth(const Sound& sound) {
  const std::size_t window = std::size_t(sound.rate / 10);
  double power = 0, loudest = 0;
  for (std::size_t index = 0; index < sound.samples.size(); ++index) {
    power += sound.samples[index] * sound.samples[index];
    if (index >= window) power -= sound.samples[index - window] * sound.samples[index - window];
    loudest = std::max(loudest, power / double(window));
  }
  return std::sqrt(loudest);
}

}  // namespace

void writeSoundTable(const std::filesystem::path& package, std::ostream& out) {
  std::set<std::filesystem::path> files;
  for (const char* folder : {"sounds", "music", "platform"}) {
    for (const auto& entry : std::filesystem::directory_iterator(package / folder)) {
      if (entry.path().extension() == ".mp3") files.insert(entry.path());
    }
  }
  out << std::left << std::setw(28) << "sound" << std::right << std::setw(9) << "seconds"
      << std::setw(9) << "peak dB" << std::setw(9) << "loud dB" << '\n'
      << std::fixed;
  for (const std::filesystem::path& file : files) {
    const Sound sound = decode(file);
    double peak = 0;
    for (const float sample : sound.samples) peak = std::max(peak, double(std::abs(sample)));
    out << std::left << std::setw(28) << std::filesystem::relative(file, package).string()
        << std::right << std::setprecision(2) << std::setw(9)
        << double(sound.samples.size()) / double(sound.rate) << std::setprecision(1) << std::setw(9)
        << decibels(peak) << std::setw(9) << decibels(loudestTenth(sound)) << '\n';
  }
}
