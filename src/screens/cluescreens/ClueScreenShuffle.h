#pragma once

#include "game/GameTypes.h"
#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

class HintButton;

/// For a puzzle that was drawn by chance. The clue waits for the word spinner, and a button asks
/// for another puzzle.
class ClueScreenShuffle : public ClueScreen {
 public:
  /// The type of the clue is one of GameTypes.
  explicit ClueScreenShuffle(ClueData clueData, bool useInverseColour = false,
                             std::string clueType = GameTypes::NORMAL_CLUE,
                             bool showShuffleButton = true);

  engine::Signal<> shuffleSignal;  ///< the player wants another one

  /// The spinner has stopped: here is the clue.
  void enterFromShuffle();
  /// Takes the clue away, and leaves it for the cover before the next puzzle.
  void exitForShuffle();

  void destroy() override;

 protected:
  void init() override;
  State initialState() const override { return State::Shuffling; }
  std::string clueLabel() const override;
  void onBackgroundPress() override;
  void onResize() override;

 private:
  void onShufflePress();

  const std::string clueType_;
  const bool showShuffleButton_;
  std::shared_ptr<HintButton> button_;  // or none
};

}  // namespace tarso
