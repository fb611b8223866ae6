#pragma once

#include <vector>

#include "engine/display/Sprite.h"

namespace tarso {

class AdminButton;

/// Holds the buttons of one tool: their boxes in the lower layer, beside whatever else the tool
/// shows, and their labels in the upper one.
class AdminButtonHolder : public engine::Sprite {
 public:
  void addButton(const std::shared_ptr<AdminButton>& button);

  const std::shared_ptr<engine::Sprite>& layer1() const { return layer1_; }
  const std::shared_ptr<engine::Sprite>& layer2() const { return layer2_; }

 protected:
  void init() override;

 private:
  std::vector<std::shared_ptr<AdminButton>> buttons_;
  std::shared_ptr<engine::Sprite> layer1_;
  std::shared_ptr<engine::Sprite> layer2_;
};

}  // namespace tarso
