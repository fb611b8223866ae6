#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// The picture behind menus and settings. It covers the game area and follows its changes.
class MenuGround : public engine::Sprite {
 protected:
  void init() override;

 private:
  void draw();
};

}  // namespace tarso
