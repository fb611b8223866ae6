/*
 * Shows a collection as a row with a ring for the completed share, and with a mosaic of pack
 * pictures if the entry names none. A counter shared by these rows hands out the pictures in the
 * order of construction. The ring is computed in each draw, and an unlocked pack causes one.
 */
#include "screens/mainmenu/packmenu/PackMenuItemCollection.h"

#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/BackgroundNames.h"
#include "persistance/UserData.h"
#include "ui/CollectionPercentCompleteRing.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

namespace {
constexpr int ICONS = 4;
constexpr double ICON_SCALE = 0.47;
constexpr double ICON_GAP = 2;
constexpr double RING_FROM_RIGHT = 45;
}  // namespace

PackMenuItemCollection::PackMenuItemCollection(const MenuEntry& entry)
    : PackMenuItem({.type = PackMenuTypes::COLLECTION,
                    .text1 = entry.text1,
                    .text2 = entry.text2,
                    .icon = entry.icon}),
      entry_(entry),
      firstIcon_(nextIconIndex) {
  // Read into firstIcon_ before it moves on, so a redraw shows the same four. Rows with a picture
  // of their own use up none.
  if (entry.icon.empty()) nextIconIndex += ICONS;
}

void PackMenuItemCollection::init() {
  PackMenuItem::init();
  // Packs that are open count in the share that the player has completed.
  UserData::gameProgress().unlockPackSignal.add(this, [this] { draw(); });
}

std::shared_ptr<engine::DisplayObject> PackMenuItemCollection::createIcon() const {
  const int pictures = BackgroundNames::getNumBgs();
  // Without any pictures the remainder below would divide by zero.
  if (!entry_.icon.empty() || pictures == 0) return PackMenuItem::createIcon();
  const auto mosaic = engine::make<Sprite>();
  for (int i = 0; i < ICONS; ++i) {
    // With 6 pictures the row that starts at 4 shows 5, 6, 1 and 2.
    const int number = (firstIcon_ + i) % pictures + 1;
    const auto icon =
        mosaic->addChild(Atlases::mcMenu().createImage("PackIcon_" + std::to_string(number)));
    icon->setScale(ICON_SCALE);
    icon->setPosition(i % 2 * (icon->width() + ICON_GAP), i / 2 * (icon->height() + ICON_GAP));
  }
  return mosaic;
}

double PackMenuItemCollection::drawRightHandSide() {
  const auto ring = drawing()->addChild(engine::make<CollectionPercentCompleteRing>(
      PackUtils::instance().getCollectionCompleteness(entry_.collectionId), ITEM_HEIGHT));
  ring->setX(getWidth() - RING_FROM_RIGHT);
  // Measured in the drawing's coordinates, in which the texts are placed too.
  return ring->bounds(drawing().get()).left();
}

}  // namespace tarso
