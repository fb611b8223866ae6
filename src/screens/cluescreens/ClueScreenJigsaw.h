#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

/// Says that a jigsaw follows, and what it shows.
class ClueScreenJigsaw : public ClueScreen {
 public:
  /// The picture, if there is one, is the ground of the disc in editions whose theme asks for it.
  ClueScreenJigsaw(ClueData clueData, std::shared_ptr<engine::Texture> clueBgTexture);

 protected:
  std::string clueLabel() const override;
  std::shared_ptr<engine::DisplayObject> createCircle(double radius) override;

 private:
  const std::shared_ptr<engine::Texture> clueBgTexture_;
};

}  // namespace tarso
