#pragma once

#include <string>

#include "engine/display/Sprite.h"

namespace engine {
class Quad;
}

namespace tarso {

class RegionTextView;

/// A white box with the name of a region. Its spike's tip is its zero point, to be placed on the
/// point of the map.
class RegionTooltip : public engine::Sprite {
 public:
  explicit RegionTooltip(std::string regionCode) : regionCode_(std::move(regionCode)) {}

 protected:
  void init() override;

  // The steps of drawing.
  virtual void drawSpike();
  virtual std::shared_ptr<RegionTextView> getRegionTextView() const;
  virtual void resizeAndPostitionBg();
  virtual void positionText();

  virtual double getHorizontalPadding() const { return 10; }
  virtual double getVerticalPadding() const { return 10; }
  virtual double getSpikeSize() const { return 10; }  ///< of the square that stands on its corner

  const std::string& regionCode() const { return regionCode_; }
  /// From the zero point up to the middle of the spike, where the box ends.
  double spikeHeight() const;

  std::shared_ptr<engine::Quad> bg_;
  std::shared_ptr<engine::Sprite> spike_;
  std::shared_ptr<RegionTextView> regionTextView_;

 private:
  const std::string regionCode_;
};

}  // namespace tarso
