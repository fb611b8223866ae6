#pragma once

#include <string>

#include "engine/display/Sprite.h"

namespace tarso {

class HintButton;

/// Makes a mystery clue of the clue that is being typed: a button at the right edge, which is there
/// while letters could be hidden, and the choice of how to hide them.
class EditorWizardClueUI : public engine::Sprite {
 public:
  /// With the clue as MysteryClueUtils encodes it.
  engine::Signal<const std::string&> mysteryCreatedSignal;

  /// In capitals.
  void updateClue(const std::string& clue);

  /// That hyphens are no way to hide letters.
  void showInstructions();
  /// Whether the clue looks as if letters were hidden by hand.
  static bool needsInstructions(const std::string& clue);

  void onResize();

 protected:
  void init() override;

 private:
  void handlePress();
  void chooseStyle();
  void hideButtons();
  void unhideButtons();
  void createMystery(const char* style);

  std::string clue_;
  std::shared_ptr<engine::Sprite> buttonHolder_;
  std::shared_ptr<HintButton> button_;
};

}  // namespace tarso
