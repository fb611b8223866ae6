#pragma once

#include "ui/buttons/UIButtonBase.h"

namespace tarso {

class PriceBoxLevel;

/// A button of the jigsaw edition's menus: a small line above its label, and perhaps the level that
/// it asks for. In landscape it is narrower and has no icon.
class MainMenuStaticButton : public UIButtonBase {
 public:
  static constexpr double ITEM_HEIGHT = 50;

  explicit MainMenuStaticButton(std::shared_ptr<ButtonData> buttonData);

  int requiredLevel = 0;
  void drawLevelRequirement(int level);
  /// The level is only told: variants may keep the player out.
  virtual bool isLocked() const { return false; }

 protected:
  void setupItemSpacing() override;
  void drawLabels() override;
  bool shouldDrawIcon() const override { return !isNarrow_; }
  const MyMovieCreator& getIconAtlas() const override;
  void updateAlignment() override;

 private:
  const bool isNarrow_;
  std::shared_ptr<engine::TextField> header_;  // or none
  std::shared_ptr<PriceBoxLevel> levelBox_;    // or none
};

}  // namespace tarso
