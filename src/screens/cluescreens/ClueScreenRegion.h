#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

class SpinningGlobe;

/// Shows where in the world a jigsaw's picture is from.
class ClueScreenRegion : public ClueScreen {
 public:
  /// The texture is the map that SpinningGlobe needs.
  ClueScreenRegion(ClueData clueData, std::shared_ptr<engine::Texture> globeTexture);

 protected:
  double largeRadius() const override;
  engine::Point holderCentre() const override;
  std::shared_ptr<engine::DisplayObject> createCircle(double radius) override;
  std::shared_ptr<engine::DisplayObject> createNumber() const override { return nullptr; }
  std::shared_ptr<engine::DisplayObject> createClueContent() const override;
  void tweenMainContent() override;
  void onResize() override;

 private:
  const std::shared_ptr<engine::Texture> globeTexture_;
  std::shared_ptr<SpinningGlobe> globe_;
};

}  // namespace tarso
