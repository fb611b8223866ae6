#pragma once

#include <string>
#include <vector>

#include "screens/TextEnterScreen.h"

namespace tarso {

class EditorWizardClueUI;

/// Asks for a puzzle's clue, which may become a mystery clue here. What it answers is the clue as
/// puzzles hold it, see MysteryClueUtils.
class EditorWizardCluePage : public TextEnterScreen {
 public:
  /// The clue is given as the puzzle holds it.
  EditorWizardCluePage(std::string clue, std::string returnKeyLabel, bool allowedToBeBlank);

  /// The clues of a whole pack, one a puzzle, which an admin pasted once. They last until the game
  /// ends.
  static inline std::vector<std::string> QUICK_BULK_EDIT_CLUE_LIST;

 protected:
  void handleAdded() override;
  void drawContent() override;
  void onResize() override;
  bool shouldAutoCorrect() const override { return true; }
  void handleInputUpdated() override;
  void handleOkPress() override;
  bool isAcceptable() const override;

 private:
  std::string typedClue() const;

  const std::string clue_;
  std::shared_ptr<EditorWizardClueUI> chooser_;
  bool hasSeenInstructions_ = false;
};

}  // namespace tarso
