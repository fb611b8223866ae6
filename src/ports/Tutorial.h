#pragma once

#include <memory>

#include "engine/base/Services.h"

namespace tarso {

class GameInitData;
class TutorialToolTip;

/// What the first puzzles explain, each a little.
class Tutorial : public engine::Object {
 public:
  static Tutorial& instance() { return engine::service<Tutorial>(); }

  /// The place in the starter pack of the puzzle whose end explains coins. Before it none are
  /// shown.
  virtual int getLevelCurrency() const { return 1; }

  /// For the start of a puzzle that has something to explain; else null.
  virtual std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData& /*launch*/) {
    return nullptr;
  }
};

}  // namespace tarso
