#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// Tells testers that the game speaks to the staging server. Lies in the middle of the upper edge
/// and takes no touches.
class StagingLabel : public engine::Sprite {
 protected:
  void init() override;

 private:
  void layOut();
};

}  // namespace tarso
