#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"

namespace engine {
class SoundEffect;
}

namespace tarso {

/// Short sounds, kept ready so that each starts at once, over those that still play. Silent while
/// the player has switched effects off.
///
///     Sounds::playSound(Sounds::FORWARD);
class Sounds : public engine::Object {
 public:
  // What the interface answers to a press.
  static constexpr const char* FORWARD = "sounds/ping1.mp3";
  static constexpr const char* AFFIRM = "sounds/ping2.mp3";
  static constexpr const char* CONFIRM = "sounds/ping3.mp3";
  static constexpr const char* BACK = "sounds/ping4low.mp3";
  static constexpr const char* OPEN_HINTS = "sounds/ping6octave.mp3";
  static constexpr const char* SUCCESS = "sounds/extras.mp3";
  static constexpr const char* REFUSAL = "sounds/error3.mp3";

  // What happens in a puzzle.
  static constexpr const char* PICK_UP_PIECE = "sounds/tile_pickup2.mp3";
  static constexpr const char* DROP_PIECE = "sounds/tile_drop.mp3";
  static constexpr const char* HINT_REVEAL_WORD = "sounds/notification.mp3";
  static constexpr const char* HINT_REVEAL_CLUE = "sounds/hint1.mp3";
  static constexpr const char* SHOW_HINT_2 = "sounds/hint2.mp3";
  static constexpr const char* GET_COIN = "sounds/coinSingleOrig.mp3";
  static constexpr const char* FINISH = "sounds/angelPad.mp3";
  static constexpr const char* BLITZ_SUCCESS = "sounds/blitzSuccess.mp3";
  static constexpr const char* BLITZ_TIME_UP = "sounds/blitzTimeup.mp3";
  /// Each a little higher than the one before.
  static constexpr std::array RISING_TONES = {
      "sounds/rising1.mp3", "sounds/rising2.mp3", "sounds/rising3.mp3", "sounds/rising4.mp3",
      "sounds/rising5.mp3", "sounds/rising6.mp3", "sounds/rising7.mp3", "sounds/rising8.mp3"};

  static constexpr double PICK_UP_PIECE_VOL = 0.2;
  static constexpr double DROP_PIECE_VOL = 0.3;
  static constexpr double RISING_TONES_VOL = 0.6;
  static constexpr double SHOW_EDGES_VOL = 1.5;  ///< for SHOW_HINT_2, when a jigsaw shows its edges
  static constexpr double ERROR_VOL = 2;

  /// 1 is as loud as recorded, 2 the loudest. An empty name plays nothing.
  static void playSound(const std::string& file, double volume = 1);

  static bool isSfxMuted();
  /// Stores the player's choice. What sounds already is heard to its end.
  static void muteSfx(bool muted);

  /// Loads every sound, then calls back, also when some are missing.
  static void preload(engine::Callback<> done);

  static std::vector<std::string> getList();

 private:
  static Sounds& instance();
  engine::SoundEffect& effect(const std::string& file);

  std::map<std::string, std::shared_ptr<engine::SoundEffect>> effects_;
};

}  // namespace tarso
