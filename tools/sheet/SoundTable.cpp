/*
 * Finds the MP3 files of a package, decodes each into stereo frames and prints a row of
 * measurements at the game's volumes. The decoder is set to one output format, so length and
 * loudness are worked out alike for every file. A file that can't be opened ends the table with an
 * exception.
 */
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

#include "tools/assets/sound/Loudness.h"

using namespace assets;

namespace {

std::vector<Frame> decode(const std::filesystem::path& file) {
  const std::unique_ptr<mpg123_handle, decltype(&mpg123_delete)> decoder(
      mpg123_new(nullptr, nullptr), mpg123_delete);
  // The output is read straight into frames below, so it must be stereo floats whatever the file
  // holds. The fixed rate makes the number of frames / RATE the length in seconds.
  mpg123_param(decoder.get(), MPG123_ADD_FLAGS, MPG123_FORCE_FLOAT | MPG123_FORCE_STEREO, 0);
  mpg123_param(decoder.get(), MPG123_FORCE_RATE, Recording::RATE, 0);
  if (mpg123_open(decoder.get(), file.c_str()) != MPG123_OK)
    throw std::runtime_error("cannot read " + file.string());
  long rate = 0;
  int channels = 0, encoding = 0;
  // The values go unused, but the call is needed: it takes note of the format, which mpg123_read
  // would otherwise report instead of MPG123_OK, ending the loop at once.
  mpg123_getformat(decoder.get(), &rate, &channels, &encoding);
  std::vector<Frame> frames, buffer(4096);
  int result = MPG123_OK;
  while (result == MPG123_OK) {
    std::size_t bytes = 0;
    result = mpg123_read(decoder.get(), buffer.data(), buffer.size() * sizeof(Frame), &bytes);
    // The last read may deliver frames along with MPG123_DONE, so they are added before the result
    // is tested.
    frames.insert(frames.end(), buffer.begin(),
                  buffer.begin() + std::ptrdiff_t(bytes / sizeof(Frame)));
  }
  return frames;
}

// The floor of 1e-5 puts silence at -100 dB, as the logarithm of 0 is minus infinity.
double decibels(double level) { return 20 * std::log10(std::max(level, 1e-5)); }

}  // namespace

void writeSoundTable(const std::filesystem::path& package, std::ostream& out) {
  // A set, for sorted rows: a directory is listed in no particular order.
  std::set<std::filesystem::path> files;
  for (const char* folder : {"sounds", "music", "platform"}) {
    for (const auto& entry : std::filesystem::directory_iterator(package / folder)) {
      if (entry.path().extension() == ".mp3") files.insert(entry.path());
    }
  }
  // The last heading is set one wider than its column because its line break counts as a
  // character.
  out << std::left << std::setw(28) << "sound" << std::right << std::setw(9) << "seconds"
      << std::setw(9) << "peak dB" << std::setw(9) << "game dB" << std::setw(10) << "phone dB\n"
      << std::fixed;
  for (const std::filesystem::path& file : files) {
    const std::string name = std::filesystem::relative(file, package).string();
    const Volume volume = volumeInGame(name);
    const std::vector<Frame> frames = decode(file);
    float peak = 0;
    for (const Frame& frame : frames)
      peak = std::max({peak, std::abs(frame.left), std::abs(frame.right)});
    // A factor on the samples is a sum in decibels: a volume of 0.5 adds about -6.
    const double usual = decibels(volume.usual);
    out << std::left << std::setw(28) << name << std::right << std::setprecision(2) << std::setw(9)
        << double(frames.size()) / Recording::RATE << std::setprecision(1) << std::setw(9)
        << decibels(peak * volume.loudest) << std::setw(9) << loudnessOf(frames) + usual
        << std::setw(9) << loudnessOnPhone(frames) + usual << '\n';
  }
}
