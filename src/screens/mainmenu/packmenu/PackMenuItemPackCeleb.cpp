/*
 * Makes the row 100 high instead of 60 when it carries no tag, for the designer's row reaches into
 * it and shares its paper. With a tag it keeps the usual height and may darken alone.
 */
#include "screens/mainmenu/packmenu/PackMenuItemPackCeleb.h"

#include "screens/mainmenu/packmenu/PackMenuItemCelebInfo.h"

namespace tarso {

namespace {
constexpr double PORTRAIT_SCALE = 1.2;
}

double PackMenuItemPackCeleb::getHeight() const {
  return ITEM_HEIGHT + (content().featureType.empty() ? PackMenuItemCelebInfo::OVERLAP : 0);
}

void PackMenuItemPackCeleb::init() {
  hilightWhenOver = !content().featureType.empty();  // then it stands alone
  PackMenuItemPack::init();
}

void PackMenuItemPackCeleb::placeIcon(engine::DisplayObject& icon) const {
  // Scaled first, since the margin is worked out from the picture's height.
  icon.setScale(PORTRAIT_SCALE);
  PackMenuItemPack::placeIcon(icon);
}

}  // namespace tarso
