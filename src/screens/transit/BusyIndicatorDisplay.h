#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// The busy symbol at work, drawn for the present size of the screen.
class BusyIndicatorDisplay : public engine::Sprite {
 public:
  struct Options {
    bool showBackground = true;   ///< the menu's
    bool center = true;           ///< else the symbol stands around the zero point
    bool inverse = false;         ///< for the other kind of ground
    double verticalCenter = 0.5;  ///< fraction of the height
  };
  explicit BusyIndicatorDisplay(const Options& options) : options_(options) {}

 protected:
  void init() override;

 private:
  const Options options_;
};

}  // namespace tarso
