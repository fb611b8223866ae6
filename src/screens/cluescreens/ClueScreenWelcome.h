#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

/// The game's name, before its very first puzzle.
class ClueScreenWelcome : public ClueScreen {
 public:
  /// The edition's. The jigsaw edition shows the picture, if there is one.
  static std::shared_ptr<ClueScreenWelcome> instatntiate(
      const std::shared_ptr<engine::Texture>& titleTexture = nullptr);

  explicit ClueScreenWelcome(bool useInverseColour = false) : ClueScreen({}, useInverseColour) {}

 protected:
  void init() override;
  std::string tapText() const override;
  engine::Point holderCentre() const override;
  std::shared_ptr<engine::DisplayObject> createClueContent() const override;
};

}  // namespace tarso
