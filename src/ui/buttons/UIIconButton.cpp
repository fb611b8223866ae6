/*
 * Reuses the base button with an empty label and centres the icon alone. Tinting has to follow
 * UIButtonBase::init(), which creates icon_, while updateAlignment() is called from inside that
 * init(), once the icon has been drawn.
 */
#include "ui/buttons/UIIconButton.h"

#include "engine/display/Image.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

namespace {
std::shared_ptr<ButtonData> onlyIcon(const std::string& iconName) {
  const auto data = ButtonData::fromLabel("");
  data->iconName = iconName;
  return data;
}
}  // namespace

UIIconButton::UIIconButton(const std::string& iconName, double buttonWidth, double buttonHeight,
                           engine::Colour buttonColour, std::optional<engine::Colour> iconColour)
    : UIButtonBase(onlyIcon(iconName), buttonWidth, buttonHeight, buttonColour),
      iconColour_(iconColour) {}

void UIIconButton::init() {
  UIButtonBase::init();
  if (iconColour_) icon_->setColour(*iconColour_);
}

void UIIconButton::updateAlignment() { icon_->setX((buttonWidth() - icon_->width()) / 2); }

}  // namespace tarso
