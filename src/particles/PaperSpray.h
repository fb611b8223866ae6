#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// Strips of paper that fly apart from behind a disc about its own zero point, once the disc
/// gathers. Gone within a second of that.
class PaperSpray : public engine::Sprite {
 public:
  explicit PaperSpray(double discRadius) : discRadius_(discRadius) {}

 protected:
  void init() override;

 private:
  void throwStrip(double angle);

  const double discRadius_;
};

}  // namespace tarso
