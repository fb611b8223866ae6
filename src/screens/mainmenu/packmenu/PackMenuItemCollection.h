#pragma once

#include "appconfig/menus/MenuEntry.h"
#include "screens/mainmenu/packmenu/PackMenuItem.h"

namespace tarso {

/// A collection of packs, which opens a menu of its own. Unless it has a picture, it shows those of
/// four packs.
class PackMenuItemCollection : public PackMenuItem {
 public:
  explicit PackMenuItemCollection(const MenuEntry& entry);

  /// Its place among the collections of its screen.
  int collectionIndex = 0;
  const MenuEntry& entry() const { return entry_; }

  /// The pack pictures with which the next row begins, so that neighbours show different ones.
  static inline int nextIconIndex = 0;

 protected:
  void init() override;
  std::shared_ptr<engine::DisplayObject> createIcon() const override;
  double drawRightHandSide() override;

 private:
  const MenuEntry entry_;
  const int firstIcon_;
};

}  // namespace tarso
