/*
 * Asks the main menu of each edition for names, headers, icons and archives, and walks its entries
 * for missing texts. menuOf() switches the edition and returns the menu made for it, while
 * archives() reduces a list of entries to their ids. Edition and debug flag are global, so
 * TearDown() puts both back.
 */
#include <gmock/gmock.h>

#include "appconfig/AppConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"
#include "debug/Debug.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"

namespace tarso {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

struct MainMenuTest : testing::Test {
  void TearDown() override {
    menuOf("KT");
    Debug::SHOW_BONUS_ARCHIVE = false;
  }

  static const MainMenu& menuOf(const char* edition) {
    // Comes before instance(), as the menu depends on the edition and a kept one would belong to
    // the edition before.
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    return MainMenu::instance();
  }
};

std::vector<std::string> archives(const MainMenu& menu, int latestYear, int year, int month) {
  std::vector<std::string> ids;
  // Months are passed as 1 to 12 but the calendar counts from 0, so June, 6, becomes 5. The 15th
  // keeps the date away from the ends of the month, where a shift of some hours could change it.
  for (const MenuEntry& entry :
       menu.getArchivePackData(latestYear, engine::millisecondsOf({year, month - 1, 15}))) {
    ids.push_back(entry.collectionId);
  }
  return ids;
}

TEST_F(MainMenuTest, PacksAreNamedByTheirPlaceAmongTheirKind) {
  struct Pack {
    const char *edition, *id, *name, *header;
  };
  // A header follows from the family alone, a name needs a known pack: trv_b01_06 lies beyond the
  // last of its group, trv_b01_05, and has a header but no name. A null header means that none is
  // checked.
  for (const Pack& pack : {
           Pack{"KT", "trv_b01_00", "STARTER PACK", "THEMED PACK"},
           Pack{"KT", "trv_b02_03", "PLANET EARTH 2", "THEMED PACK"},
           Pack{"KT", "trv_b01_06", "", "THEMED PACK"},
           Pack{"KT", "trv_jigsaw_02", "JIGSAW PACK 2", ""},
           Pack{"KT", "trv_dp2015_01", "SHOWCASE PACK 1", ""},
           Pack{"KT", "other", "", ""},
           Pack{"LQX", "p0", "STARTER PACK", ""},
           Pack{"LQX", "p1", "CLASSIC PACK 1", ""},
           Pack{"LQX", "gd002_001", "LEILA MARCH", "GUEST DESIGNER PACK"},
           Pack{"LQX", "gd999_001", "", "GUEST DESIGNER PACK"},
           Pack{"MQ", "mq_destination_fra", "FRANCE", nullptr},
       }) {
    SCOPED_TRACE(pack.id);
    EXPECT_EQ(menuOf(pack.edition).getPackName(pack.id), pack.name);
    if (pack.header) {
      // menuOf() has just set the edition, so instance() is still the right menu.
      EXPECT_EQ(MainMenu::instance().getPackHeader(pack.id), pack.header);
    }
  }
}

TEST_F(MainMenuTest, IconsFollowTheBackgroundsOfTheEdition) {
  EXPECT_EQ(menuOf("KT").getPackIconAtlasReference("trv_b01_05", 5), "PackIcon_1");
  // An unknown pack comes with the index -1 and must give an empty reference.
  EXPECT_EQ(menuOf("KT").getPackIconAtlasReference("unknown", -1), "");
  EXPECT_EQ(menuOf("LQX").getPackIconAtlasReference("gd002_001", 40), "gd002");
  EXPECT_EQ(menuOf("MQ").getPackIconAtlasReference("mq_classic_01", 1), "") << "has no backgrounds";
}

TEST_F(MainMenuTest, AYearsArchiveOpensInItsFirstMonths) {
  const MainMenu& menu = menuOf("MQ");
  // The same latest year gives different lists as the date moves: nothing in January 2018, the
  // archive of 2018 in February 2018, and those of 2019 and 2018 in January 2019. The newest year
  // stands first.
  EXPECT_THAT(archives(menu, 2019, 2019, 1),
              ElementsAre("collection_archive_packs_2019", "collection_archive_packs_2018"));
  EXPECT_THAT(archives(menu, 2019, 2018, 1), IsEmpty());
  EXPECT_THAT(archives(menu, 2019, 2018, 2), ElementsAre("collection_archive_packs_2018"));

  Debug::SHOW_BONUS_ARCHIVE = true;
  // With the flag set there are three entries in the middle of June 2020; by the middle of July
  // the bonus archive of that year stands second, right after the newest year.
  EXPECT_EQ(archives(menu, 2020, 2020, 6).size(), 3u);
  EXPECT_EQ(archives(menu, 2020, 2020, 7)[1], "collection_archive_bonus_packs_2020");

  EXPECT_THAT(menu.getCollectionContentsPrefixes("collection_archive_packs_2019"),
              ElementsAre("mq_daily_2019"));
  EXPECT_THAT(menu.getCollectionContentsPrefixes("collection_archive_bonus_packs_2021"), IsEmpty());
}

void expectTexts(const MainMenu& menu, const MenuEntry& entry) {
  EXPECT_THAT(entry.text1 + entry.text2, Not(HasSubstr("<")));
  if (!entry.collectionId.empty()) {
    // An entry that names a collection must lead somewhere, as a collection without prefixes would
    // have nothing to show.
    EXPECT_THAT(menu.getCollectionContentsPrefixes(entry.collectionId), Not(IsEmpty()))
        << entry.collectionId;
  }
  // Goes down through all levels and ends at entries without contents.
  for (const MenuEntry& inner : entry.contents) expectTexts(menu, inner);
}

TEST_F(MainMenuTest, NoEditionLacksATextOrAName) {
  for (const char* edition : {"KT", "LQX", "MQ"}) {
    const MainMenu& menu = menuOf(edition);
    expectTexts(menu, menu.root());
    for (const MenuEntry& year : menu.getArchivePackData(2024, engine::millisecondsOf({2025}))) {
      expectTexts(menu, year);
    }
    for (const std::string& packId : PackIds::instance().packIds()) {
      EXPECT_THAT(menu.getPackName(packId), AllOf(Not(IsEmpty()), Not(HasSubstr("<")))) << packId;
      EXPECT_THAT(menu.getPackHeader(packId), Not(HasSubstr("<"))) << packId;
      // edition is a plain pointer, and comparing it with a std::string compares the letters, not
      // the addresses.
      if (edition == std::string("MQ")) {
        EXPECT_THAT(menu.getPackOrBundleCaption(packId), Not(HasSubstr("<"))) << packId;
      }
    }
  }
}

}  // namespace tarso
