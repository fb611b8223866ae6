#include "appconfig/menus/MainMenu_KT.h"

#include <array>

#include "appconfig/menus/PackMenuTypes.h"
#include "appconfig/packs/PackIds_KT.h"
#include "utils/NumberUtils.h"

namespace tarso {

using Types = PackMenuTypes;

namespace {

/// Packs come in groups with one of each theme. Empty for an id without a theme.
std::string themedPackName(const std::string& packId) {
  constexpr int GROUPS = 6;
  constexpr std::array THEMES = {"ANIMALS", "TRAVEL", "PLANET EARTH", "HUMANITY", "SCIENCE"};
  if (packId == PackIds_KT::TRV_STARTER) return "STARTER PACK";
  for (int group = 1; group <= GROUPS; ++group) {
    const std::string ids = PackIds_KT::PREFIX_KTQ_THEMED + NumberUtils::zeroPad(group, 2) + "_0";
    for (std::size_t theme = 0; theme < THEMES.size(); ++theme) {
      if (packId != ids + std::to_string(theme + 1)) continue;
      return std::string(THEMES[theme]) + " " + std::to_string(group);
    }
  }
  return {};
}

}  // namespace

MenuEntry MainMenu_KT::root() const {
  MenuEntry original = linkTo("lqx", Types::EXTERNAL_LINK);
  original.text1 = "PLAY THE ORIGINAL";
  original.text2 = "TARSO WORD PUZZLE";
  original.icon = "Icon_CrossPromo";

  const auto packs = [](const char* collectionId, const char* text, const char* prefix,
                        bool ownedAtTop) {
    return MenuEntry{.type = Types::COLLECTION,
                     .text2 = text,
                     .collectionId = collectionId,
                     .contents = {{.type = Types::ALL_PACKS_STARTING_WITH,
                                   .startingWith = prefix,
                                   .ownedAtTop = ownedAtTop}}};
  };
  return {.type = Types::TITLE,
          .contents = {
              {.type = Types::NEWS},
              {.type = Types::DAILY_SHUFFLE},
              {.type = Types::UNRATED_PUZZLES},
              {.type = Types::PLAY_NOW_PACK},
              {.type = Types::COLLECTION,
               .text2 = "PUZZLE PACKS",
               .collectionId = COLLECTION_PUZZLE_PACKS,
               .contents = {packs(COLLECTION_THEMED_PACKS, "THEMED PACKS",
                                  PackIds_KT::PREFIX_KTQ_THEMED, true),
                            packs(COLLECTION_SHOWCASE_PACKS, "SHOWCASE PACKS",
                                  PackIds_KT::PREFIX_KTQ_SHOWCASE, false),
                            packs(COLLECTION_JIGSAW_PACKS, "JIGSAW PACKS",
                                  PackIds_KT::PREFIX_KTQ_JIGSAW, false)}},
              {.type = Types::CREATE_PUZZLE},
              {.type = Types::ENTER_PUZZLE_CODE},
              {.type = Types::JOIN_MAILING_LIST},
              original,
              {.type = Types::CROSS_PROMO_APP_MQ},
              {.type = Types::CROSS_PROMO_APP_ZR},
          }};
}

std::vector<std::string> MainMenu_KT::getCollectionContentsPrefixes(
    const std::string& collectionId) const {
  const char* themed = PackIds_KT::PREFIX_KTQ_THEMED;
  const char* showcase = PackIds_KT::PREFIX_KTQ_SHOWCASE;
  const char* jigsaw = PackIds_KT::PREFIX_KTQ_JIGSAW;
  if (collectionId == COLLECTION_PUZZLE_PACKS) return {themed, showcase, jigsaw};
  if (collectionId == COLLECTION_THEMED_PACKS) return {themed};
  if (collectionId == COLLECTION_SHOWCASE_PACKS) return {showcase};
  if (collectionId == COLLECTION_JIGSAW_PACKS) return {jigsaw};
  return {};
}

std::string MainMenu_KT::getPackName(const std::string& packId) const {
  const std::string& prefix = PackIds::getPrefix(packId);
  const int number = PackIds::instance().getIndexWithinPacksOfSamePrefix(packId) + 1;
  if (prefix == PackIds_KT::PREFIX_KTQ_THEMED) return themedPackName(packId);
  if (prefix == PackIds_KT::PREFIX_KTQ_JIGSAW) return "JIGSAW PACK " + std::to_string(number);
  if (prefix == PackIds_KT::PREFIX_KTQ_SHOWCASE) return "SHOWCASE PACK " + std::to_string(number);
  return {};
}

std::string MainMenu_KT::getPackHeader(const std::string& packId) const {
  return PackIds::getPrefix(packId) == PackIds_KT::PREFIX_KTQ_THEMED ? "THEMED PACK" : "";
}

}  // namespace tarso
