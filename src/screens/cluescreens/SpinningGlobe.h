#pragma once

#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/display/Sprite.h"

namespace engine {
class Texture;
}

namespace tarso {

class RegionTooltipClueScreen;

/// The map of the world behind a round window, around its zero point. It spins until the region is
/// in the middle, and names it.
class SpinningGlobe : public engine::Sprite {
 public:
  /// The map's left and right edge must join. It is shown at its own size, as high as the globe.
  SpinningGlobe(std::shared_ptr<engine::Texture> sourceTexture, std::string regionCode,
                std::vector<std::string> gameModeTypes);

  /// Without the animation the region is there at once. Called back when its name begins to appear.
  void enter(bool animate, const engine::Callback<>& callback = {});

  double globeSize() const;

 protected:
  void init() override;

 private:
  /// Where the strip of maps stands when a point lies in focus; a fraction of the map's width.
  double stripAt(double fraction) const;
  void spin(std::size_t step);
  void settle();
  void showTooltip();

  const std::shared_ptr<engine::Texture> map_;
  const std::string regionCode_;
  const std::vector<std::string> gameModeTypes_;
  engine::Callback<> callback_;
  std::shared_ptr<engine::Sprite> strip_;
  std::shared_ptr<RegionTooltipClueScreen> tooltip_;
};

}  // namespace tarso
