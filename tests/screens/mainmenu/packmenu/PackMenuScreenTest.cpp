#include <gmock/gmock.h>

#include "appconfig/menus/MainMenu.h"
#include "appconfig/menus/PackMenuTypes.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserExtras.h"
#include "screens/mainmenu/packmenu/PackMenuItemPack.h"
#include "screens/mainmenu/packmenu/PackMenuScreen.h"
#include "tests/screens/mainmenu/MenuFixture.h"

namespace tarso {

using testing::ElementsAre;
using Types = PackMenuTypes;

/// Of a family that costs coins, but not among those that everybody has.
const char LOCKED[] = "trv_b09_01";

struct PackMenuScreenTest : MenuFixture {
  PackMenuScreenTest() {
    loadPacks({{"trv_b01_00", 3}, {LOCKED, 5}, {"trv_b01_02", 30}, {"trv_b01_01", 2}});
    pack(LOCKED)->coinCost = 100;
  }

  static std::shared_ptr<PackData> pack(const std::string& id) {
    return PackDataManager::instance().getPackById(id);
  }
  void solve(const std::string& id, int puzzles) {
    const auto progress = UserData::gameProgress().getPackProgress(id);
    for (int i = 0; i < puzzles; ++i) progress->completePuzzle(i, -1);
  }

  void show(std::vector<MenuEntry> entries) {
    const auto dispatcher = engine::make<SignalDispatcher>();
    listenTo(*dispatcher);
    menu = stage().addChild(engine::make<PackMenuScreen>(PackMenuScreen::Options{
        .contents = std::move(entries), .headerText = "MENU", .signalDispatcher = dispatcher}));
    driver().wait(0.2);
  }
  /// The texts of the rows, from top to bottom.
  std::vector<std::string> texts() const {
    std::vector<std::pair<double, std::string>> found;
    collect(*menu, found);
    std::stable_sort(found.begin(), found.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    std::vector<std::string> texts;
    for (const auto& [y, text] : found) texts.push_back(text);
    return texts;
  }
  static void collect(const engine::Sprite& sprite,
                      std::vector<std::pair<double, std::string>>& found) {
    if (const auto* row = dynamic_cast<const PackMenuItem*>(&sprite)) {
      found.emplace_back(row->toGlobal({0, 0}).y, row->text2());
    }
    for (const auto& child : sprite.children()) {
      if (const auto* inner = dynamic_cast<const engine::Sprite*>(child.get())) {
        collect(*inner, found);
      }
    }
  }

  std::shared_ptr<PackMenuScreen> menu;
};

TEST_F(PackMenuScreenTest, ListsThePacksOfAFamilyInTheOrderOfTheTable) {
  show({{.type = Types::ALL_PACKS_STARTING_WITH, .startingWith = "trv_b", .ownedAtTop = true}});
  EXPECT_THAT(texts(), ElementsAre("STARTER PACK", "ANIMALS 1", "TRAVEL 1"));
}

TEST_F(PackMenuScreenTest, OffersThePackThatWasPlayedLastOrTheOneToContinue) {
  const auto offer = [&](const char* recent) {
    UserData::extras().setExtraData(UserExtras::MOST_RECENT_PACK, recent);
    show({{.type = Types::PLAY_NOW_PACK}});
    const auto shown = texts();
    menu->destroy();
    return shown;
  };
  solve("trv_b01_00", 3);
  solve("trv_b01_01", 2);
  EXPECT_THAT(offer("trv_b01_01"), ElementsAre("ANIMALS 1"));
  EXPECT_THAT(offer(""), ElementsAre("TRAVEL 1"));
  EXPECT_THAT(offer("gone"), ElementsAre("TRAVEL 1"));
}

TEST_F(PackMenuScreenTest, ShowsHowFarThePlayerIs) {
  solve("trv_b01_01", 2);
  solve("trv_b01_02", 6);
  show({{.type = Types::PACK, .id = "trv_b01_01"}, {.type = Types::PACK, .id = "trv_b01_02"}});
  EXPECT_FALSE(driver().find("2 / 2")) << "there is a tick instead";
  EXPECT_TRUE(driver().find("6 / 30"));
}

TEST_F(PackMenuScreenTest, CoinsOpenALockedPackOnceThePlayerAgrees) {
  show({{.type = Types::PACK, .text2 = "LOCKED PACK", .id = LOCKED}});
  EXPECT_TRUE(driver().find("100"));
  const int coins = StoreCoins::instance().getCoins();
  StoreCoins::instance().earnCoins(250 - coins);

  driver().tapOn("LOCKED PACK");
  EXPECT_THAT(popups->question, testing::HasSubstr("100"));
  popups->answer(0);
  EXPECT_TRUE(UserData::gameProgress().packIsLocked(LOCKED));
  popups->answer(1);
  EXPECT_FALSE(UserData::gameProgress().packIsLocked(LOCKED));
  EXPECT_EQ(StoreCoins::instance().getCoins(), 150);
  EXPECT_TRUE(driver().find("0 / 5"));
  EXPECT_EQ(chosen(), "");
  driver().tapOn("LOCKED PACK");
  EXPECT_EQ(chosen(), std::string("packSelect ") + LOCKED);
}

TEST_F(PackMenuScreenTest, TooFewCoinsOpenNothing) {
  pack(LOCKED)->coinCost = 1'000'000;
  const int coins = StoreCoins::instance().getCoins();
  show({{.type = Types::PACK, .text2 = "LOCKED PACK", .id = LOCKED}});
  driver().tapOn("LOCKED PACK");
  popups->answer(1);
  EXPECT_EQ(popups->question, "coins");
  EXPECT_TRUE(UserData::gameProgress().packIsLocked(LOCKED));
  EXPECT_EQ(StoreCoins::instance().getCoins(), coins);
}

TEST_F(PackMenuScreenTest, LeadsToAPackThatWasUnlockedElsewhere) {
  std::vector<MenuEntry> entries(15, {.type = Types::SPACER, .size = 60});
  entries.insert(entries.begin() + 10, {.type = Types::PACK, .id = "trv_b01_01"});
  MainMenu::instance().pendingPackPresentationId = "trv_b01_01";
  show(entries);
  ASSERT_TRUE(driver().find("ANIMALS 1"));
  const double top = menu->getScrollingContentPosition();
  EXPECT_LT(top, -500);
}

}  // namespace tarso
