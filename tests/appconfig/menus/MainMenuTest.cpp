#include <gmock/gmock.h>

#include "appconfig/AppConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "debug/Debug.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"
#include "locaisation/Lang.h"

namespace tarso {

using testing::ElementsAre;
using testing::IsEmpty;

struct MainMenuTest : testing::Test {
  void TearDown() override {
    menuOf("KT");
    Debug::SHOW_BONUS_ARCHIVE = false;
  }

  static const MainMenu& menuOf(const char* edition) {
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    return MainMenu::instance();
  }
};

std::vector<std::string> archives(const MainMenu& menu, int latestYear, int year, int month) {
  std::vector<std::string> ids;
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
      EXPECT_EQ(MainMenu::instance().getPackHeader(pack.id), pack.header);
    }
  }
}

TEST_F(MainMenuTest, IconsFollowTheBackgroundsOfTheEdition) {
  EXPECT_EQ(menuOf("KT").getPackIconAtlasReference("trv_b01_05", 5), "PackIcon_1");
  EXPECT_EQ(menuOf("KT").getPackIconAtlasReference("unknown", -1), "");
  EXPECT_EQ(menuOf("LQX").getPackIconAtlasReference("gd002_001", 40), "gd002");
  EXPECT_EQ(menuOf("MQ").getPackIconAtlasReference("mq_classic_01", 1), "") << "has no backgrounds";
}

TEST_F(MainMenuTest, AYearsArchiveOpensInItsFirstMonths) {
  const MainMenu& menu = menuOf("MQ");
  EXPECT_THAT(archives(menu, 2019, 2019, 1),
              ElementsAre("collection_archive_packs_2019", "collection_archive_packs_2018"));
  EXPECT_THAT(archives(menu, 2019, 2018, 1), IsEmpty());
  EXPECT_THAT(archives(menu, 2019, 2018, 2), ElementsAre("collection_archive_packs_2018"));

  Debug::SHOW_BONUS_ARCHIVE = true;
  EXPECT_EQ(archives(menu, 2020, 2020, 6).size(), 3u);
  EXPECT_EQ(archives(menu, 2020, 2020, 7)[1], "collection_archive_bonus_packs_2020");

  EXPECT_THAT(menu.getCollectionContentsPrefixes("collection_archive_packs_2019"),
              ElementsAre("mq_daily_2019"));
  EXPECT_THAT(menu.getCollectionContentsPrefixes("collection_archive_bonus_packs_2021"), IsEmpty());
}

/// The rows that lead to packs, with their depth.
void listCollections(const MenuEntry& entry, int depth, std::vector<std::string>& lines) {
  if (!entry.collectionId.empty()) lines.push_back(std::to_string(depth) + entry.collectionId);
  for (const MenuEntry& inner : entry.contents) listCollections(inner, depth + 1, lines);
}

TEST_F(MainMenuTest, EveryCollectionOfAMenuHoldsPacks) {
  for (const char* edition : {"KT", "LQX", "MQ"}) {
    const MainMenu& menu = menuOf(edition);
    std::vector<std::string> lines;
    listCollections(menu.root(), 0, lines);
    EXPECT_GE(lines.size(), 4u);
    for (const std::string& line : lines) {
      EXPECT_THAT(menu.getCollectionContentsPrefixes(line.substr(1)), testing::Not(IsEmpty()))
          << line;
    }
  }
}

}  // namespace tarso
