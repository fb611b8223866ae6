#include "sound/Sounds.h"

#include "engine/base/Services.h"
#include "engine/sound/SoundEffect.h"
#include "persistance/store/SettingsLocal.h"

namespace tarso {

Sounds& Sounds::instance() { return engine::service<Sounds>(); }

engine::SoundEffect& Sounds::effect(const std::string& file) {
  auto& effect = effects_[file];
  if (!effect) effect = engine::make<engine::SoundEffect>(file);
  return *effect;
}

void Sounds::playSound(const std::string& file, double volume) {
  if (file.empty() || isSfxMuted()) return;
  instance().effect(file).play(volume);
}

bool Sounds::isSfxMuted() { return !SettingsLocal::instance().soundEnabled(); }

void Sounds::muteSfx(bool muted) { SettingsLocal::instance().setSoundEnabled(!muted); }

void Sounds::preload(engine::Callback<> done) {
  const std::vector<std::string> files = getList();
  const auto missing = std::make_shared<std::size_t>(files.size());
  for (const std::string& file : files) {
    instance().effects_.erase(file);  // one that is loaded already would not tell so again
    instance().effect(file).loaded.add([missing, done] {
      if (--*missing == 0) done();
    });
  }
}

std::vector<std::string> Sounds::getList() {
  std::vector<std::string> files = {FORWARD,    AFFIRM,           CONFIRM,          BACK,
                                    OPEN_HINTS, SUCCESS,          REFUSAL,          PICK_UP_PIECE,
                                    DROP_PIECE, HINT_REVEAL_WORD, HINT_REVEAL_CLUE, SHOW_HINT_2,
                                    GET_COIN,   FINISH,           BLITZ_SUCCESS,    BLITZ_TIME_UP};
  files.insert(files.end(), RISING_TONES.begin(), RISING_TONES.end());
  return files;
}

}  // namespace tarso
