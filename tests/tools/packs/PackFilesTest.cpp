#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "tests/TemporaryFolder.h"
#include "tools/packs/PackFiles.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class PackFilesTest : public testing::Test {
 protected:
  void SetUp() override { engine::Services::dropAll(); }

  path write(const std::string& id, const std::string& puzzles) const {
    const path text = folder_ / (id + ".txt");
    std::ofstream(text) << "name: " << id << " NAME\nmodified: 2026-12-31\n\n" << puzzles;
    return text;
  }

  Json make(const path& text) const { return Json::parse(makePackFile(text, folder_)); }

  /// What is told about the text, without the name of the file.
  template <class Make>
  std::string faultOf(const path& text, Make make) const {
    try {
      make();
    } catch (const std::runtime_error& error) {
      const std::string fault = error.what();
      return fault.starts_with(text.string()) ? fault.substr(text.string().size()) : fault;
    }
    return "none";
  }

  const TemporaryFolder temporary_;
  const path& folder_ = temporary_.path();
};

constexpr char GRID[] =
    "grid: DRINKS\n"
    "  CIDER\n"
    "  ....U\n"
    "  ....M\n"
    "\n"
    "  00011\n"
    "  ....1\n"
    "  ....2\n"
    "\n"
    "  start: 0 = 2, 1\n"
    "  start: 1 = 5, 5\n"
    "  start: 2 = 8, 2\n";

TEST_F(PackFilesTest, TellsTheLineAndTheReasonOfWhatIsRefused) {
  struct Example {
    std::string text, fault;
  };
  std::string gridThatMisleads = GRID;
  gridThatMisleads.replace(gridThatMisleads.find("CIDER"), 5, "MIDER");
  std::string gridWithoutStart = GRID;
  gridWithoutStart.resize(gridWithoutStart.find("  start: 2"));
  for (const Example& example : std::vector<Example>{
           {"A LINE\n", ":4: There is no"},
           {"PETS: CAT, DOG, COW\n", ":4: A puzzle has 4 to 8 answers"},
           {"PETS: CAT, DOG, COW, m\n", ":4: \"m\" is not of 3 to 12 letters"},
           {"# later\nPETS: CAT, DOG, FLY, HEN\n", ":5: The answers don't cross"},
           {"PETS: CAT, CATS, TOAD, STOAT\n", "none"},
           {"TWINS: ABC, ABC, CBA, CBA\n", ":4: However it is cut"},
           {gridThatMisleads, ":4: Wrong pieces spell"},
           {gridWithoutStart, ":4: A letter has no group"},
           {"jigsaw: SHIPS\n  picture: ships\n  size: 6\n", ":4: There is no picture"},
           {"PETS: CAT\nTOYS: TOP\n", ":4: A puzzle has 4 to 8 answers\n"},
       }) {
    const path text = write("trv_b01_01", example.text);
    EXPECT_THAT(faultOf(text, [&] { make(text); }), StartsWith(example.fault)) << example.text;
  }
}

TEST_F(PackFilesTest, MakesTheSamePuzzleFromTheSameText) {
  const path text = write("trv_b01_01", "ON THE FARM: COW, HORSE, SHEEP, GOOSE\n");
  const Json pack = make(text);
  EXPECT_EQ(pack, make(text));
  EXPECT_EQ(1798675200, pack["modified"]);
  EXPECT_EQ("ON THE FARM", pack["puzzles"][0]["clue"]);
  EXPECT_THAT(pack["puzzles"][0]["gameModel"]["answers"],
              ElementsAre("COW", "HORSE", "SHEEP", "GOOSE"));
}

TEST_F(PackFilesTest, KeepsWhatWasCutByHand) {
  const Json puzzle = make(write("trv_b01_00", GRID))["puzzles"][0];
  EXPECT_THAT(puzzle["gameModel"]["answers"], ElementsAre("CIDER", "RUM"));
  EXPECT_EQ(Json::parse(R"({"answerRow": 0, "answerCol": 3,
                            "tiles": [{"char": "E", "localRow": 0, "localCol": 0},
                                      {"char": "R", "localRow": 0, "localCol": 1},
                                      {"char": "U", "localRow": 1, "localCol": 1}],
                            "startingRow": 5, "startingCol": 5, "row": 5, "col": 5})"),
            puzzle["tileGroups"][1]);
}

TEST_F(PackFilesTest, CutsJigsawsByTemplate) {
  std::filesystem::create_directories(folder_ / "pictures/parcels/trv_jigsaw_01/jigsaws");
  std::ofstream(folder_ / "pictures/parcels/trv_jigsaw_01/jigsaws/ships.svg") << "<svg/>";
  const Json puzzle =
      make(write("trv_jigsaw_01", "jigsaw: SHIPS\n  picture: ships\n  size: 6\n"))["puzzles"][0];
  EXPECT_EQ("jigsaw", puzzle["gameType"]);
  EXPECT_EQ("ships", puzzle["jigsawTextureName"]);
  EXPECT_EQ(6, puzzle["gameModel"]["puzzleRows"]);
  EXPECT_EQ(10U, puzzle["tileGroups"].size());
}

TEST_F(PackFilesTest, ListsThePacksInTheOrderOfTheMenus) {
  const path animals = write("trv_b01_01", "ON THE FARM: COW\n");
  const std::vector<path> texts = {write("trv_dp2016_07", "AT SEA: COD\nIN THE AIR: OWL\n"),
                                   animals};
  const Json list = Json::parse(makePackList(texts))["packs"];
  EXPECT_THAT(list, ElementsAre(Json::parse(R"({"id": "trv_b01_01", "name": "trv_b01_01 NAME",
                                                "totalPuzzles": 1, "modified": 1798675200})"),
                                Json::parse(R"({"id": "trv_dp2016_07", "name": "trv_dp2016_07 NAME",
                                                "totalPuzzles": 2, "modified": 1798675200,
                                                "month": 7, "year": 2016})"),
                                Json::parse(R"({"id": "trv_jigsaw_ugc", "name": "trv_jigsaw_ugc",
                                                "totalPuzzles": 0, "modified": 1798675200})")));
}

TEST_F(PackFilesTest, RefusesAClueThatAnotherPackHas) {
  const path first = write("trv_b01_01", "ON THE FARM: COW\n");
  const path second = write("trv_b01_02", "AT SEA: COD\nON THE FARM: HEN\n");
  EXPECT_EQ(":5: trv_b01_01 has the clue \"ON THE FARM\" too", faultOf(second, [&] {
              makePackList({first, second});
            }));
}

}  // namespace
}  // namespace packs
