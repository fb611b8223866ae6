#pragma once

#include <memory>
#include <string>
#include <vector>

#include "appconfig/menus/MenuEntry.h"
#include "screens/mainmenu/packmenu/PackMenuItem.h"

namespace tarso {

class PackMenuIcons;
class PackMenuItemCollection;
class PackMenuItemPack;

/// The rows of one menu, made from its entries as the player's progress is now. Entries that have
/// nothing to show make none.
class PackMenuRows {
 public:
  /// The icons are those of the jigsaw edition, or nothing.
  explicit PackMenuRows(std::shared_ptr<PackMenuIcons> packMenuIcons)
      : packMenuIcons_(std::move(packMenuIcons)) {}

  void add(const MenuEntry& entry);

  const std::vector<std::shared_ptr<engine::Sprite>>& all() const { return all_; }
  const std::vector<std::shared_ptr<PackMenuItemCollection>>& collections() const {
    return collections_;
  }

  /// A pack that was unlocked elsewhere, to be shown to the player; or nothing.
  const std::shared_ptr<PackMenuItemPack>& toPresent() const { return toPresent_; }

  /// The player may scroll that much less far than the rows reach.
  double unreachedHeight(double gap) const;

 private:
  using Content = PackMenuItem::Content;

  template <class Row>
  std::shared_ptr<Row> put(std::shared_ptr<Row> row);

  void addAction(const std::string& type, const char* text, const char* icon);
  void addUnratedPuzzles();
  void addMailingList();
  void addLink(const MenuEntry& entry, const char* featureType = PackMenuItem::FEATURE_AD);

  /// Null for a pack that players don't see.
  std::shared_ptr<PackMenuItemPack> addPack(const std::string& packId, Content content = {},
                                            bool generateIfNeeded = false);
  void addPlayNowPack();
  void addFeaturedPack();
  void addPacksStartingWith(const MenuEntry& entry);
  void addLockedPacksStartingWith(const std::string& prefix);
  void addArchivePacksStartingWith(const std::string& prefix);
  void addGuestsPack(const std::string& packId);
  void addArchives(MenuEntry entry);
  void addCollection(const MenuEntry& entry);

  const std::shared_ptr<PackMenuIcons> packMenuIcons_;
  std::vector<std::shared_ptr<engine::Sprite>> all_;
  std::vector<std::shared_ptr<PackMenuItemCollection>> collections_;
  std::shared_ptr<PackMenuItemPack> toPresent_;
  int teasers_ = 0;  // locked packs at the end, most of which are only to be guessed
};

}  // namespace tarso
