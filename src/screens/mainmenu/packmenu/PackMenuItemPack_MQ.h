#pragma once

#include "screens/mainmenu/packmenu/PackMenuItemPack.h"

namespace tarso {

class ImageLoader;

/// The jigsaw edition's card for a pack: a strip of its pictures between its name and what it is
/// about. A veil lies on it while it waits for a level of the player.
class PackMenuItemPack_MQ : public PackMenuItemPack {
 public:
  using PackMenuItemPack::PackMenuItemPack;
  ~PackMenuItemPack_MQ() override;

  double getHeight() const override { return height_; }
  /// The veil leaves after a moment.
  void showDelayedUnlockPresentation() override;
  void destroy() override;

 protected:
  void drawBackground() override;
  std::shared_ptr<engine::DisplayObject> createIcon() const override { return nullptr; }
  void drawTexts(double /*roomEnd*/) override {}  // they decide how high the card is
  double drawRightHandSide() override;
  bool shouldShowNewSpinny() const override;

 private:
  /// Answers how high it is.
  double addLine(const std::string& text, double size, double y);
  void drawStrip();
  void showStrip(const std::shared_ptr<engine::Texture>& texture);
  void drawRing(double share);
  void drawVeil();
  void drawLevelBox();
  bool waitsForLevel() const;

  double height_ = 0;
  double stripY_ = 0;
  bool isPresented_ = false;  ///< open already, but still below its veil
  std::shared_ptr<ImageLoader> loader_;
  std::shared_ptr<engine::Texture> strip_;  // once it has arrived
};

}  // namespace tarso
