#pragma once

#include <string>
#include <vector>

namespace tarso {

/// An entry of a menu. Each type reads only some of the fields.
struct MenuEntry {
  std::string type;  ///< one of PackMenuTypes

  std::string text1;  ///< first line of the caption, as shown
  std::string text2;
  std::string icon;  ///< an atlas symbol

  // Collections: a row that opens a menu of its own.
  std::string collectionId;
  std::vector<MenuEntry> contents;
  bool requiresUnlockedContents = false;  ///< hidden until one of its packs is unlocked

  // Packs: a single one, or all whose ids begin alike.
  std::string id;
  std::string startingWith;
  bool ownedAtTop = false;  ///< the unlocked ones before the locked ones
  bool onlyUnlocked = false;

  // Links: where the page is on each platform; empty where there is none.
  std::string linkIos;
  std::string linkDroid;
  std::string linkAmazon;

  double size = 0;  ///< of a spacer, in points
};

}  // namespace tarso
