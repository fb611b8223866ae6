#pragma once

#include "screens/share/ShareScreenBase.h"

namespace tarso {

/// Shares a player's puzzle by its code and its link.
class ShareUGCScreen : public ShareScreenBase {
 public:
  ShareUGCScreen(BoardSource source, SharedPuzzle puzzle);

  /// From now on this, or the challenge, is what PopupManager opens to share a puzzle.
  static void provide();

 protected:
  void draw() override;
  std::string getPreviewHeaderLabel() const override;
  double getPreviewFooterHeight() const override { return 34; }
  void drawFooterPreviewContent(engine::Sprite& footer) const override;
  bool previewIsFooterDifferentToScreenshot() const override { return true; }
  void drawFooterScreenshotContent(engine::Sprite& footer) const override;

  std::string getShareMessage() const override;
  std::string getShareLink() const override { return puzzle_.link; }
  void shareCompleteHandler(const std::string& activityType) override;
  void handleShare() override;

  void addFurtherButtons() override;
  double getButtonHeight() const override;

  /// The message, with places for the code and the hashtag.
  virtual std::string getMessageKey() const { return "SHARE_UGC_PLAYED"; }

  const SharedPuzzle& puzzle() const { return puzzle_; }
  /// Whether the player has done something to hand the puzzle on.
  bool isPassedOn() const { return isPassedOn_; }
  void copyLink();

 private:
  const SharedPuzzle puzzle_;
  bool isPassedOn_ = false;
};

}  // namespace tarso
