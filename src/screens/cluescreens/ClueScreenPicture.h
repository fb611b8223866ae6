/*
 * Declares the clue card whose content is a picture on its own disc, using the base card's timing
 * for the change.
 */
#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

/// A picture in place of the words.
class ClueScreenPicture : public ClueScreen {
 public:
  explicit ClueScreenPicture(ClueData clueData) : ClueScreen(std::move(clueData)) {}

 protected:
  // The label goes above, since the disc holds no text.
  std::string textAboveCircle() const override;
  std::shared_ptr<engine::DisplayObject> createCircle(double radius) override;
  std::shared_ptr<engine::DisplayObject> createClueContent() const override;
  void tweenMainContent() override;
  // Adds a fade to the base tween, so both end together.
  engine::Tween& growCircle(double diameter) override;
};

}  // namespace tarso
