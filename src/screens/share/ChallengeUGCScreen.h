#pragma once

#include "screens/share/ShareUGCScreen.h"

namespace tarso {

/// Challenges friends to a puzzle that the player has just made. There is no way back, and he
/// leaves only after he was offered the code, without which nobody finds the puzzle again.
class ChallengeUGCScreen : public ShareUGCScreen {
 public:
  using ShareUGCScreen::ShareUGCScreen;

  engine::Signal<> doneSignal;  ///< the player wants to go on

 protected:
  void init() override;
  std::string getHeaderText() const override;
  bool backEnabled() const override { return false; }
  std::string getMessageKey() const override { return "SHARE_UGC_OWNED"; }
  std::string getFinishedLabel() const override;
  void handleFinished() override;

 private:
  void offerCode();
  void copyCode();
};

}  // namespace tarso
