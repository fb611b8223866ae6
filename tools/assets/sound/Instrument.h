#pragma once

#include <span>
#include <string>
#include <vector>

#include "tools/assets/sound/Recording.h"

namespace assets {

struct Stroke {
  double hertz = 440;
  double seconds = 0;   // how long it is held; what is struck or plucked rings on by itself
  double strength = 1;  // 0 to 1; weak strokes are duller too
  double side = 0;      // -1 is left, 1 is right
  double ring = 1;      // rings this many times as long as usual
};

/// Something to strike, pluck or rub. It sounds as the sum of its natural tones, each of which dies
/// away at the pace of the material, and of a little noise where it is touched.
struct Instrument {
  struct Tone {
    double ratio;  // to the pitch of the note
    double level;
  };
  struct Noise {
    double level = 0;
    double ratio = 1;    // its middle, to the pitch of the note
    double seconds = 0;  // until it has fallen by 60 dB
  };

  std::string name;
  double volume = 1;  // makes all instruments equally loud
  std::vector<Tone> tones;
  double ring = 1;         // seconds until a tone of 440 Hz has fallen by 60 dB
  double damping = 0;      // 1: every octave higher rings half as long; 0: all ring alike
  double softness = 4000;  // the touch wakes few tones above this many hertz
  double rise = 0.002;     // seconds
  double release = 0;      // seconds; for what sounds as long as it is rubbed
  Noise noise = {};

  /// Adds one stroke, from the first frame on; what is longer than `onto` is cut off.
  void play(const Stroke& stroke, std::span<Frame> onto) const;

 private:
  void addTones(const Stroke& stroke, std::span<Frame> onto) const;
  double touchAt(double time, double held) const;
  void addNoise(const Stroke& stroke, std::span<Frame> onto) const;
};

}  // namespace assets
