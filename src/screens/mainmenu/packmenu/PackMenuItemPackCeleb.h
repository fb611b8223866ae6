#pragma once

#include "screens/mainmenu/packmenu/PackMenuItemPack.h"

namespace tarso {

/// A guest designer's pack: a larger portrait, and in a list of such packs room below it, into
/// which the row about the designer reaches.
class PackMenuItemPackCeleb : public PackMenuItemPack {
 public:
  using PackMenuItemPack::PackMenuItemPack;

  double getHeight() const override;

 protected:
  void init() override;
  void placeIcon(engine::DisplayObject& icon) const override;
};

}  // namespace tarso
