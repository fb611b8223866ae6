#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace tarso {

class GameInitData;
class TutorialToolTip;

/// What the first puzzles explain, each a little. TutorialLevels tells which explains what.
class Tutorial : public engine::Object {
 public:
  static Tutorial& instance();

  /// At the counter in the header, for the results of the puzzle that earns the first coins.
  virtual std::shared_ptr<TutorialToolTip> createCurrencyTooltip() { return nullptr; }
  /// For the start of a puzzle that has something to explain; else null.
  virtual std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData& /*launch*/) {
    return nullptr;
  }
  /// Else the column of hint buttons waits until its own tooltip comes.
  virtual bool shouldShowHintButtonsAtStart(const GameInitData& /*launch*/) { return true; }
};

/// Of the word editions.
class Tutorial_classic : public Tutorial {
 public:
  std::shared_ptr<TutorialToolTip> createCurrencyTooltip() override;
  std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData& launch) override;
};

}  // namespace tarso
