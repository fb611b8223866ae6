#pragma once

#include "game/tutorial/TutorialToolTipClassic.h"

namespace tarso {

/// A small bubble under the coin counter: a tap on it leads to where there are more coins. Its text
/// must be short enough for one line.
class UpsellTooltip : public TutorialToolTipClassic {
 public:
  static constexpr double WIDTH = 120;
  static constexpr double HEIGHT = 40;

  /// With `overridePosition` its owner places it; else it goes below the header, at the right edge.
  explicit UpsellTooltip(const std::string& text, bool overridePosition = false);

  engine::Signal<> pressed;  ///< and the coins screen is open

 protected:
  void draw() override;
  void drawBg() override;
  void drawSpike() override;
  void onResizeBg() override {}
  void updatePosition() override;

  double getFontSize() const override { return 16; }
  std::shared_ptr<engine::Image> getTipUpAsset() const override;

 private:
  void openCoinsScreen();

  const bool overridePosition_;
};

}  // namespace tarso
