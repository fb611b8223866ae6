/*
 * Finds the volumes at which the game plays a sound by comparing the file's name with the
 * constants in Sounds. A name that matches none of them gets 1 for both, as recorded.
 */
#include "tools/assets/sound/Volume.h"

#include <algorithm>

#include "sound/Sounds.h"

namespace assets {

using tarso::Sounds;

Volume volumeInGame(const std::string& file) {
  if (file == Sounds::PICK_UP_PIECE) return {Sounds::PICK_UP_PIECE_VOL, Sounds::PICK_UP_PIECE_VOL};
  if (file == Sounds::DROP_PIECE) return {Sounds::DROP_PIECE_VOL, Sounds::DROP_PIECE_VOL};
  if (file == Sounds::REFUSAL) return {1, Sounds::ERROR_VOL};
  if (file == Sounds::SHOW_HINT_2) return {1, Sounds::SHOW_EDGES_VOL};
  const auto& tones = Sounds::RISING_TONES;
  if (std::find(tones.begin(), tones.end(), file) != tones.end())
    return {Sounds::RISING_TONES_VOL, Sounds::RISING_TONES_VOL};
  return {};
}

}  // namespace assets
