#pragma once

#include <string>

#include "engine/display/Sprite.h"

namespace tarso {

struct PackPuzzleReference;

/// How far the player is with the challenge of one region: a crown once it is won.
class FrameCrownView : public engine::Sprite {
 public:
  static constexpr double HEIGHT = 25;

  FrameCrownView(std::string regionId, bool isLocked)
      : regionId(std::move(regionId)), isLocked_(isLocked) {}

  const std::string regionId;

  /// One of PuzzleCompleteStatus. A challenge that was begun again counts as begun.
  static int getStatus(const PackPuzzleReference& challenge);
  /// Of the library "Common".
  static const char* getSymbol(int status, bool isLocked = false);

 protected:
  void init() override;

 private:
  const bool isLocked_;
};

}  // namespace tarso
