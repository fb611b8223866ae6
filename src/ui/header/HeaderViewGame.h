#pragma once

#include <optional>

#include "engine/geometry/Point.h"
#include "ui/header/HeaderView.h"

namespace engine {
class Texture;
}

namespace tarso {

/// Above a puzzle: its clue, as a text or as a small round picture.
class HeaderViewGame : public HeaderView {
 public:
  HeaderViewGame(bool textTouchable, bool showRHS, bool inverse = false);

  /// The edition's.
  static std::shared_ptr<HeaderViewGame> instantiate(bool textTouchable, bool showRHS,
                                                     bool challengeHeader = false);

  /// In place of the one before; none takes it away.
  void setImage(const std::shared_ptr<engine::Texture>& sourceTexture);
  const std::shared_ptr<engine::Texture>& getSourceTexture() const { return sourceTexture_; }

  /// Shows the clue that was hidden, and no picture any more. From a point of the screen a light
  /// flies to the title first.
  void revealText(const std::string& revealedText,
                  std::optional<engine::Point> globalPoint = std::nullopt);

  std::shared_ptr<HeaderView> cloneForPopop() const override;
  void onResize() override;

 protected:
  void init() override;
  void hideForPopupWithHeader() override;
  void handlePopupWithoutHeader() override;
  void unhideAfterPopup() override;

 private:
  void flyOrb(const std::string& revealedText, engine::Point from);
  void showRevealed(const std::string& revealedText);

  std::shared_ptr<engine::Texture> sourceTexture_;
  std::shared_ptr<engine::Sprite> picture_;
};

}  // namespace tarso
