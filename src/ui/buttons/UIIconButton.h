#pragma once

#include <optional>
#include <string>

#include "ui/buttons/UIButtonBase.h"

namespace tarso {

/// A button with an icon in its middle and no label.
class UIIconButton : public UIButtonBase {
 public:
  explicit UIIconButton(const std::string& iconName, double buttonWidth = 252,
                        double buttonHeight = HEIGHT, engine::Colour buttonColour = 0x333333,
                        std::optional<engine::Colour> iconColour = std::nullopt);

 protected:
  void init() override;
  void updateAlignment() override;

 private:
  const std::optional<engine::Colour> iconColour_;
};

}  // namespace tarso
