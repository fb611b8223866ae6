#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace tarso {

class GameInitData;
class TutorialToolTip;

/// What the first puzzles explain, each a little.
class Tutorial : public engine::Object {
 public:
  static Tutorial& instance();

  /// For the start of a puzzle that has something to explain; else null.
  virtual std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData& /*launch*/) {
    return nullptr;
  }
};

}  // namespace tarso
