#pragma once

#include "screens/share/ShareScreenBase.h"

namespace tarso {

/// Asks a friend who may know an answer, with a picture of the board as the player has it. It
/// closes once it was sent.
class AskFriendScreen : public ShareScreenBase {
 public:
  using ShareScreenBase::ShareScreenBase;

  /// From now on this, or the one for picture clues, is what PopupManager opens to ask a friend.
  static void provide();

 protected:
  void draw() override;
  std::string getHeaderText() const override { return "ASK A FRIEND"; }
  std::string getShareMessage() const override;
  void shareCompleteHandler(const std::string& activityType) override;
};

}  // namespace tarso
