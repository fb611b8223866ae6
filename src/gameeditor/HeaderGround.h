#pragma once

#include "engine/display/Quad.h"

namespace tarso {

/// Lies between the jigsaw edition's header, which has only signs at the corners, and a page that
/// fills the screen: else neither could be read.
class HeaderGround : public engine::Quad {
 public:
  HeaderGround();

 protected:
  void init() override;

 private:
  void onResize();
};

}  // namespace tarso
