#pragma once

#include <string>

#include "engine/base/Services.h"

namespace tarso {

/// Names of the pictures behind the board.
class Backgrounds : public engine::Object {
 public:
  static Backgrounds& instance() { return engine::service<Backgrounds>(); }

  virtual std::string getDefaultJigsawTexture(bool large) const {
    return large ? "BG_0_LARGE" : "BG_0";
  }
  /// Counts round the edition's list of that kind.
  virtual std::string getBgTextureByIndex(int /*index*/, bool /*large*/ = false,
                                          bool /*tiled*/ = false) const {
    return "defaultBg";
  }
};

}  // namespace tarso
