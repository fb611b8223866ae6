#pragma once

#include "game/builders/StartingLayoutGenerator.h"

namespace tarso {

/// Of many layouts it takes the one that a phone held upright shows largest, and puts it in the
/// middle of the play area.
class UprightLayoutGenerator : public StartingLayoutGenerator {
 public:
  using StartingLayoutGenerator::StartingLayoutGenerator;

  bool applyRandomStartingLayout() override;
};

}  // namespace tarso
