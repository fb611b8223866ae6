#pragma once

#include "game/hints/HintStatus.h"
#include "game/hints/HintSystem.h"

namespace tarso {

/// The hint of jigsaws: once in a puzzle, the pieces at its edge get their borders.
class HintSystemJigsaw : public HintSystem {
 public:
  /// The edition's kind.
  static std::shared_ptr<HintSystemJigsaw> instantiate(engine::Sprite& hud,
                                                       const GameInitData& launch,
                                                       GameModel& model);
  using HintSystem::HintSystem;

  engine::Signal<> revealEdgesSignal;

  const HintStatus& hintStatus() const override { return status_; }

  /// In an earlier launch of this puzzle.
  void setEdgesRevealed();

 protected:
  std::string getHintImageName() const override { return "RevealEdgesButton"; }
  std::string getFreeHintImageName() const override { return "HintButton"; }
  std::shared_ptr<HintMenu> createHintMenu() override;
  bool canShowHintButtonNow() const override;

  void revealEdges();

 private:
  HintStatusJigsaw status_;
};

/// Of the word editions.
class HintSystemJigsaw_Classic : public HintSystemJigsaw {
 public:
  using HintSystemJigsaw::HintSystemJigsaw;

 protected:
  void handleHintPress() override;
  bool shouldShowShareButton() const override { return false; }
};

}  // namespace tarso
