#include "appconfig/DevBuild.h"
#include "engine/base/Json.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "resources/Backgrounds.h"
#include "resources/ImageLoader.h"
#include "screens/puzzleselect/PuzzleSelectScreenAdmin.h"
#include "screens/puzzleselect/SpellCheckSummary.h"
#include "tests/GameScreen.h"
#include "tests/screens/ScriptedPopups.h"

namespace tarso {

using engine::make;

struct PuzzleSelectScreenAdminTest : GameScreen {
  PuzzleSelectScreenAdminTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    Backgrounds::instance().loadBgTexture("BG_1");
    engine::Jobs::instance().finishAll();
    DevBuild::instance().setAdminMode(true);
    for (const char* clue : {"ONE", "TWO", "THREE"}) {
      const auto puzzle = std::make_shared<PuzzleData_Classic>();
      puzzle->clue = clue;
      puzzles.push_back(puzzle);
    }
  }

  void show() {
    stage().removeChildren();
    const auto screen = stage().addChild(
        make<PuzzleSelectScreenAdmin>(make<ImageLoader>(), pack, nullptr, puzzles));
    const auto note = [this](const char* wish) {
      return [this, wish](const std::string& id, bool secondary) {
        told += wish + id + (secondary ? " secondary" : "");
      };
    };
    screen->selectSignal.add([this](int index, int) { told += "edit " + std::to_string(index); });
    screen->uploadPackPuzzlesSignal.add(note("upload "));
    screen->downloadPackPuzzlesSignal.add(note("download "));
    screen->createSignal.add([this](const std::string& type) { told += "create " + type; });
    screen->deleteSignal.add([this](int index) { told += "delete " + std::to_string(index); });
    screen->shiftSignal.add(
        [this](int from, int to) { told += std::to_string(from) + " to " + std::to_string(to); });
    driver().wait(0.3);
  }
  /// What the owner hears of a tap.
  std::string tap(const std::string& text) {
    EXPECT_TRUE(driver().tapOn(text)) << text;
    return std::exchange(told, {});
  }
  std::string confirm(const std::string& button, const std::string& title) {
    EXPECT_EQ(tap(button), "");
    EXPECT_EQ(popups.title, title);
    popups.press(0);
    EXPECT_EQ(told, "");
    tap(button);
    popups.press(1);
    return std::exchange(told, {});
  }

  ScriptedPopups& popups = ScriptedPopups::provide();
  const std::shared_ptr<PackData> pack = std::make_shared<PackData>(0, "trv_b01_01");
  std::vector<std::shared_ptr<PuzzleData>> puzzles;
  std::string told;
};

TEST_F(PuzzleSelectScreenAdminTest, PuzzlesAreMovedAroundTheEndsAndDeleted) {
  show();
  EXPECT_EQ(tap("TWO"), "edit 1");
  tap("SELECT\nPUZZLE...");
  EXPECT_EQ(tap("SHIFT SELECTED\nUP"), "") << "nothing is selected";
  EXPECT_EQ(tap("ONE"), "");
  EXPECT_EQ(tap("SHIFT SELECTED\nUP"), "0 to 2");
  EXPECT_EQ(tap("SHIFT SELECTED\nDOWN"), "0 to 1");
  tap("THREE");
  EXPECT_EQ(tap("SHIFT SELECTED\nDOWN"), "2 to 0");
  EXPECT_EQ(tap("DELETE\nSELECTED"), "delete 2");
  tap("THREE");
  EXPECT_EQ(tap("DELETE\nSELECTED"), "") << "a second press deselects";
  tap("DONE");
  EXPECT_EQ(tap("+ NEW\nWORD PUZZLE"), "create classic_words");
  EXPECT_EQ(tap("THREE"), "edit 2");
}

TEST_F(PuzzleSelectScreenAdminTest, ThePackIsExchangedWithTheRightServerOnceConfirmed) {
  show();
  EXPECT_EQ(confirm("UPLOAD PACK\nTO SERVER", "PUSH PACK TO PRODUCTION?"), "upload trv_b01_01");
  EXPECT_EQ(driver().find("RESTORE PACK\nFROM PROD"), nullptr);
  StoreSpecialCodes::instance().setUseStagingServer(true, 1);
  pack->needToUploadPuzzles = true;
  show();
  popups.title.clear();  // the list's own
  EXPECT_EQ(confirm("* UPLOAD PACK\nTO SERVER", "PUSH PACK TO STAGING?"), "upload trv_b01_01");
  EXPECT_EQ(confirm("RESTORE PACK\nFROM SERVER", "PULL PACK FROM STAGING?"), "download trv_b01_01");
  EXPECT_EQ(confirm("RESTORE PACK\nFROM PROD", "PRODUCTION -> STAGING"),
            "download trv_b01_01 secondary");
}

TEST_F(PuzzleSelectScreenAdminTest, TheSpellCheckListsAllTextsAndSizes) {
  const std::string longest(90, 'x');
  const engine::Json file = {
      {"puzzles",
       {{{"clue", "Pets"}, {"gameModel", {{"answers", {"CAT", "DOG"}}}}, {"resultsText", longest}},
        {{"clue", "Boat"}, {"gameModel", {{"tiles", 1}}}, {"resultsText", longest + "x"}},
        {{"clue", "Ü"}, {"gameModel", {{"answers", {"ÄÖÜ", "ROBIN", "WREN"}}}}},
        {{"clue", "Empty"}}}}};
  engine::Files::stored().write("parcels/trv_b01_01.json", engine::writeJson(file));
  EXPECT_EQ(SpellCheckSummary::getSpellCheckSummaryForPack("trv_b01_01"),
            "trv_b01_01\n1: PETS: CAT, DOG\n\t" + longest + "\n2: BOAT: <JIGSAW>\n\t1 <TOO LONG> " +
                longest + "x\n3: Ü: ÄÖÜ, ROBIN, WREN\n4: EMPTY: \n Avg Puzzle Size : 10\n" +
                " Biggest Puzzle Size : 14\n Smallest Puzzle Size : 7");
  EXPECT_EQ(SpellCheckSummary::getSpellCheckSummaryForPack("nowhere"), "nowhere");
}

}  // namespace tarso
