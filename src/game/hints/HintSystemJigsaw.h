#pragma once

#include "game/hints/HintStatus.h"
#include "game/hints/HintSystem.h"

namespace tarso {

class HintMenu_ClassicJigsaw;
class JigsawCountdown;

/// The column of a jigsaw. Its one hint, once in a puzzle: the pieces at the picture's edge get
/// their borders. Above it stand the buttons that turn and mirror the selected piece, and badges of
/// other game modes. A timed jigsaw has a countdown as well.
class HintSystemJigsaw : public HintSystem {
 public:
  /// The edition's kind.
  static std::shared_ptr<HintSystemJigsaw> instantiate(engine::Sprite& hud,
                                                       const GameInitData& launch,
                                                       GameModel& model);
  using HintSystem::HintSystem;
  ~HintSystemJigsaw() override;

  engine::Signal<> revealEdgesSignal;
  // Of the selected piece, if there is one.
  engine::Signal<> rotateSignal;
  engine::Signal<> flipSignal;

  const HintStatus& hintStatus() const override { return status_; }

  /// In an earlier launch of this puzzle.
  void setEdgesRevealed();
  void setOnionSkinRevealed();

  /// Whether enough of the picture's edge is in play.
  void setEdgesAvailable(bool available) { edgesAvailable_ = available; }
  bool edgesAvailable() const { return edgesAvailable_; }

  /// Null unless the puzzle is played against the time.
  JigsawCountdown* countdown() const { return countdown_.get(); }
  /// For a player who goes on after his time was up.
  void playVideoThenRefillTimerFromContinue();

  void onResize() override;
  void onPuzzleComplete() override;
  void destroy() override;

 protected:
  void initButtons() override;
  bool shouldShowFreeSkipButton() const override { return false; }
  std::string getHintImageName() const override { return "RevealEdgesButton"; }
  std::string getFreeHintImageName() const override { return "HintButton"; }
  std::shared_ptr<HintMenu> createHintMenu() override;
  std::shared_ptr<HintMenu> listenTo(const std::shared_ptr<HintMenu_ClassicJigsaw>& menu);
  void enterButtonsNormal(double delay = 0) override;
  bool canShowHintButtonNow() const override;
  void playVideoThen(const engine::Callback<>& grant) override;

  const HintStatusJigsaw& jigsawStatus() const { return status_; }
  void revealEdges();

 private:
  void initModeButtons();
  void addModeButton(const std::string& icon, engine::Colour colour, engine::Signal<>* pressed);

  HintStatusJigsaw status_;
  bool edgesAvailable_ = false;
  std::shared_ptr<JigsawCountdown> countdown_;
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
