#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// The menu's ground with the title, for as long as there is no menu.
class PlainMenu : public engine::Sprite {
 protected:
  void init() override;

 private:
  void layOut();
};

}  // namespace tarso
