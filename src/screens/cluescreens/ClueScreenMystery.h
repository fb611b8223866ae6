#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

/// For a clue of which some letters are hidden.
class ClueScreenMystery : public ClueScreen {
 public:
  explicit ClueScreenMystery(ClueData clueData) : ClueScreen(std::move(clueData)) {}

 protected:
  std::string clueLabel() const override;
};

}  // namespace tarso
