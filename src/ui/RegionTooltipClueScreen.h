#pragma once

#include <vector>

#include "ui/RegionTooltip.h"

namespace tarso {

/// The tooltip of the card that shows where a puzzle's picture is from: a box of fixed width to the
/// right of the point, with a tab that shows how the puzzle is played.
class RegionTooltipClueScreen : public RegionTooltip {
 public:
  static constexpr double WIDTH = 148;

  /// Types of GameModeTypes; without any there is no tab.
  explicit RegionTooltipClueScreen(const std::string& regionCode,
                                   std::vector<std::string> gameModeTypes = {})
      : RegionTooltip(regionCode), gameModeTypes_(std::move(gameModeTypes)) {}

 protected:
  void init() override;
  void drawSpike() override;
  std::shared_ptr<RegionTextView> getRegionTextView() const override;
  void resizeAndPostitionBg() override;
  void positionText() override;

  double getVerticalPadding() const override { return 12; }
  double getSpikeSize() const override { return 20; }

 private:
  void drawModes();

  const std::vector<std::string> gameModeTypes_;
};

}  // namespace tarso
