#pragma once

#include "screens/mainmenu/packmenu/PackMenuItem.h"

namespace tarso {

class PackData;
class PackProgress;

/// A pack: what it costs while it is locked, then how many of its puzzles are solved.
class PackMenuItemPack : public PackMenuItem {
 public:
  /// The row of the running edition. What the content lacks comes from the pack: its names and its
  /// picture.
  static std::shared_ptr<PackMenuItemPack> getPackMenuItemPack(
      const std::shared_ptr<PackData>& pack, Content content = {});

  PackMenuItemPack(std::shared_ptr<PackData> pack, Content content)
      : PackMenuItem(std::move(content)), pack_(std::move(pack)) {}

  const std::shared_ptr<PackData>& packData() const { return pack_; }

  /// When the pack is unlocked the row shows it, and with this comes into sight.
  void redrawAndHighlightOnUnlock() { showsUnlock_ = true; }
  /// A new level has just opened the pack, and the player comes to see it.
  virtual void showDelayedUnlockPresentation() {}

 protected:
  void init() override;
  double drawRightHandSide() override;
  bool shouldShowNewSpinny() const override;

  /// Or nothing.
  std::shared_ptr<PackProgress> progress() const;
  bool isLocked() const;
  /// The row shows whether the pack is locked, and has to change with it.
  void noteLocked() { looksLocked_ = isLocked(); }

 private:
  double drawCoinBox();
  double drawCount(int completed);

  const std::shared_ptr<PackData> pack_;
  bool looksLocked_ = false;
  bool showsUnlock_ = false;
};

}  // namespace tarso
