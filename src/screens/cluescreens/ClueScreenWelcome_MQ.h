#pragma once

#include "screens/cluescreens/ClueScreenWelcome.h"

namespace tarso {

/// The title on the menu's ground, through which the player comes to the first jigsaw.
class ClueScreenWelcome_MQ : public ClueScreenWelcome {
 public:
  /// Without a picture the name of the game stands there.
  explicit ClueScreenWelcome_MQ(std::shared_ptr<engine::Texture> titleTexture)
      : ClueScreenWelcome(true), titleTexture_(std::move(titleTexture)) {}

 protected:
  void init() override;
  double tapDelay() const override { return 1; }
  std::shared_ptr<engine::DisplayObject> createCircle(double /*radius*/) override {
    return nullptr;
  }
  std::shared_ptr<engine::DisplayObject> createClueContent() const override;
  void onBackgroundPress() override;
  void onLeft() override {}  // the ground takes longer
  void onResize() override;

 private:
  void buildBackground();

  const std::shared_ptr<engine::Texture> titleTexture_;
  std::shared_ptr<engine::Sprite> background_;
};

}  // namespace tarso
