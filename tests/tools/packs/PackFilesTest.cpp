/*
 * Makes pack files and pack lists from short texts and checks both the JSON and the faults told.
 * The fixture writes texts and pictures into a temporary art folder; make() turns one text into a
 * pack, while makePackList() takes several texts and compares them with each other. The edition is
 * shared by the whole process and decides which packs and rules apply, so tests set it before they
 * make anything.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <map>

#include "appconfig/AppConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "tests/TemporaryFolder.h"
#include "tools/packs/PackFiles.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;
using testing::ContainsRegex;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// Begins and ends each test with the edition "KT", so that a test which sets another one doesn't
// change the next.
class PackFilesTest : public testing::Test {
 protected:
  void SetUp() override { setEdition("KT"); }
  void TearDown() override { setEdition("KT"); }

  static void setEdition(const char* edition) {
    // Drops the services first, so that none made for the former edition is still in use under the
    // new one.
    engine::Services::dropAll();
    tarso::AppConfig::setEdition(edition);
  }

  // The source may stay empty where a picture only has to be there. Recipes in .txt files are
  // given one, since their craft matters for the cut.
  void writePicture(const std::string& packFolder, const std::string& file,
                    const std::string& source = {}) const {
    const path folder = folder_ / "pictures/parcels" / packFolder;
    std::filesystem::create_directories(folder);
    std::ofstream(folder / file) << source;
  }

  path write(const std::string& id, const std::string& puzzles) const {
    const path text = folder_ / (id + ".txt");
    std::ofstream(text) << "name: " << id << " NAME\nmodified: 2026-12-31\n\n" << puzzles;
    return text;
  }

  Json make(const path& text) const { return Json::parse(makePackFile(text, folder_)); }

  /// What is told about the text, without the name of the file.
  template <class Make>
  std::string faultOf(const path& text, Make make) const {
    // Other kinds of exception are not caught and fail the test.
    try {
      make();
    } catch (const std::runtime_error& error) {
      const std::string fault = error.what();
      // A message that begins with this text's path is cut down to ":4: ..." or the like. One that
      // begins with something else is kept whole, so a fault told of the wrong file doesn't pass
      // for the expected one.
      return fault.starts_with(text.string()) ? fault.substr(text.string().size()) : fault;
    }
    // Stands for a text that was accepted, so tables can list good examples beside bad ones.
    return "none";
  }

  // Has to stand before the path, which is taken from it.
  const TemporaryFolder temporary_;
  const path& folder_ = temporary_.path();
};

// CIDER runs across and RUM runs down from its last letter. The second block gives each letter its
// piece: 0 is CID, 1 is ERU around the corner, and 2 is the single M. Each start line gives the
// row and column where that piece lies at first.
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
  // With MIDER, the piece MID could be put under the U and end RUM in place of the single M.
  gridThatMisleads.replace(gridThatMisleads.find("CIDER"), 5, "MIDER");
  std::string gridWithoutStart = GRID;
  // Cuts the text off before the start of piece 2, so the M belongs to a piece that was never
  // placed.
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
           {"PETS: CAT, RAT, CATTLE, COLLIE\n  mystery: none\n", ":4: \"none\" hides no letters"},
           {"PETS: CAT, RAT, CATTLE, COLLIE\n  picture: pets\n", ":4: There is no picture"},
           {"PETS: CAT, RAT, CATTLE, COLLIE\n  size: 5\n", ":5: A word puzzle has no \"size\""},
       }) {
    const path text = write("trv_b01_01", example.text);
    EXPECT_THAT(faultOf(text, [&] { make(text); }), StartsWith(example.fault)) << example.text;
  }
}

TEST_F(PackFilesTest, MakesTheSamePuzzleFromTheSameText) {
  const path text = write("trv_b01_01", "ON THE FARM: COW, HORSE, SHEEP, GOOSE\n");
  const Json pack = make(text);
  // Pieces and their places must not change from run to run, or each build would give players
  // another puzzle.
  EXPECT_EQ(pack, make(text));
  // Midnight UTC at the beginning of 2026-12-31, in seconds since 1970.
  EXPECT_EQ(1798675200, pack["modified"]);
  EXPECT_EQ("ON THE FARM", pack["puzzles"][0]["clue"]);
  EXPECT_THAT(pack["puzzles"][0]["gameModel"]["answers"],
              ElementsAre("COW", "HORSE", "SHEEP", "GOOSE"));
}

/// The first layout of the first puzzle has "WOB BLE", and the first cut of the second a "CUM".
TEST_F(PackFilesTest, NoAnswerIsThereToBeReadAndNoPieceIsRude) {
  const Json puzzles =
      make(write("trv_dp2015_06",
                 "LEARNING TO RIDE: PEDAL, BRUISE, WOBBLE, BALANCE, FREEDOM\n"
                 "THAT'S SO COOL!: FAN, JAZZ, SHADE, CUCUMBER, SUNGLASSES\n"))["puzzles"];
  // A board of spaces, larger than the puzzle needs. Each letter goes to the start of its piece
  // plus its own place within the piece.
  std::vector<std::string> rows(60, std::string(60, ' '));
  for (const Json& group : puzzles[0]["tileGroups"]) {
    for (const Json& tile : group["tiles"]) {
      const int row = group["startingRow"].get<int>() + tile["localRow"].get<int>();
      const int column = group["startingCol"].get<int>() + tile["localCol"].get<int>();
      rows[row][column] = tile["char"].get<std::string>()[0];
    }
  }
  // Any number of spaces may stand between the halves, since pieces that lie apart in one row are
  // still read together.
  EXPECT_THAT(rows, Each(Not(ContainsRegex("WOB *BLE"))));
  for (const Json& group : puzzles[1]["tileGroups"]) {
    std::string letters;
    // Joins the letters in the order of the tiles, as the piece would be read.
    for (const Json& tile : group["tiles"]) letters += tile["char"];
    EXPECT_NE(letters, "CUM");
  }
}

TEST_F(PackFilesTest, KeepsWhatWasCutByHand) {
  const Json puzzle = make(write("trv_b01_00", GRID))["puzzles"][0];
  EXPECT_THAT(puzzle["gameModel"]["answers"], ElementsAre("CIDER", "RUM"));
  // Piece 1 has its corner at row 0, column 3 of the answer. Its tiles count from there, so the U
  // at row 1, column 4 becomes 1, 1. The start is the 5, 5 of the text.
  EXPECT_EQ(Json::parse(R"({"answerRow": 0, "answerCol": 3,
                            "tiles": [{"char": "E", "localRow": 0, "localCol": 0},
                                      {"char": "R", "localRow": 0, "localCol": 1},
                                      {"char": "U", "localRow": 1, "localCol": 1}],
                            "startingRow": 5, "startingCol": 5, "row": 5, "col": 5})"),
            puzzle["tileGroups"][1]);
}

TEST_F(PackFilesTest, HidesAndPaintsClues) {
  // The picture has to be there before the text is made, or the clue would be refused.
  writePicture("trv_b01_01/clues", "pets.svg");
  const Json puzzle = make(write("trv_b01_01",
                                 "THE FARM: COW, HORSE, SHEEP, GOOSE\n"
                                 "  mystery: firstAndLast\n"
                                 "  picture: pets\n"
                                 "  results: COWS HAVE FRIENDS: THEY MISS THEM\n"))["puzzles"][0];
  // The first and last letter of each word stay capitals and those between become small, behind a
  // question mark.
  EXPECT_EQ("?ThE FarM", puzzle["clue"]);
  EXPECT_EQ("pets", puzzle["clueTextureName"]);
  // Only the first colon parts the name from the value, so the text may have another.
  EXPECT_EQ("COWS HAVE FRIENDS: THEY MISS THEM", puzzle["resultsText"]);
}

TEST_F(PackFilesTest, WantsMoreAnswersInJumboPacks) {
  setEdition("LQX");
  // Four answers are enough for the packs tested above, but not for this one.
  const path text = write("jumbo_01", "PETS: CAT, RAT, CATTLE, COLLIE\n");
  EXPECT_EQ(":4: A jumbo puzzle has 10 to 12 answers", faultOf(text, [&] { make(text); }));
}

// In this edition the file names the picture and the modes but holds no pieces. The region is
// written in small letters, and "patience" is the one mode here that goes without a size.
TEST_F(PackFilesTest, LeavesJigsawsOfTheJigsawEditionUncut) {
  setEdition("MQ");
  writePicture("mq_classic_01/jigsaws", "roofs.svg");
  const path text = write("mq_classic_01",
                          "jigsaw: Roof over roof\n  picture: roofs\n  region: PRT\n"
                          "  modes: rotation-mirror 5, patience\n");
  EXPECT_EQ(Json::parse(R"({"index": 0, "jigsawTextureName": "roofs", "region_code": "prt",
                            "caption1": {"en": "Roof over roof"},
                            "gameModes": [{"type": "rotation-mirror", "size": 5},
                                          {"type": "patience"}]})"),
            make(text)["puzzles"][0]);
  const Json list = Json::parse(makePackList({text}))["packs"];
  // Counts the one puzzle of the text.
  EXPECT_EQ(1, list[0]["embeddedIcons"]);
  // The golden packs follow without a text.
  ASSERT_EQ(7U, list.size());
  EXPECT_EQ("mq_golden_01", list[1]["id"]);
  EXPECT_EQ("UK_ENG", list[1]["puzzleRegions"][0]);
}

TEST_F(PackFilesTest, RefusesJigsawsThatCantBePlayed) {
  setEdition("MQ");
  writePicture("mq_classic_01/jigsaws", "quilt.txt", "light: noon\ncraft cloth\n");
  const std::string quilt = "jigsaw: Scraps\n  picture: quilt\n";
  // The refused sizes show two separate limits: 9 is no size at all, while 12 is one that this
  // cloth picture can't be cut into. Patience is written without a size but is held to 18 tiles a
  // side, so the same picture refuses it too.
  for (const auto& [lines, fault] : std::map<std::string, std::string>{
           {"  region: XX\n  modes: standard 5, mirror 5\n", ":4: \"XX\" is no region"},
           {"  region: CUB\n  modes: standard 5\n", ":4: A puzzle of this pack has two modes"},
           {"  region: CUB\n  modes: standard 5, golden 5\n", ":4: There is no mode \"golden\""},
           {"  region: CUB\n  modes: standard 5, mirror\n", ":4: Every mode has a size"},
           {"  region: CUB\n  modes: standard 9, mirror 5\n", ":4: No jigsaw has 9 tiles"},
           {"  region: CUB\n  modes: standard 5, mirror 12\n", ":4: 12 tiles a side cut"},
           {"  region: CUB\n  modes: standard 5, patience\n", ":4: 18 tiles a side cut"}}) {
    const path text = write("mq_classic_01", quilt + lines);
    EXPECT_THAT(faultOf(text, [&] { make(text); }), StartsWith(fault)) << lines;
  }
}

TEST_F(PackFilesTest, DealsOutTheModesOfDailyPuzzles) {
  setEdition("MQ");
  writePicture("mq_set_1/jigsaws", "quilt.txt", "light: noon\ncraft cloth\n");
  const Json puzzle =
      make(write("mq_set_1", "jigsaw: Scraps\n  picture: quilt\n  region: CUB\n"))["puzzles"][0];
  EXPECT_GT(puzzle["gameModes"].size(), 5U);
  // A cloth picture can't be cut finely enough for patience, as the test above shows, so it must
  // not be dealt out here either.
  for (const Json& mode : puzzle["gameModes"]) EXPECT_NE("patience", mode["type"]);
}

// Outside the jigsaw edition the pieces are part of the file. The size of 6 gives the rows, and
// the tiles are shared out among ten pieces.
TEST_F(PackFilesTest, CutsJigsawsByTemplate) {
  writePicture("trv_jigsaw_01/jigsaws", "ships.svg");
  const Json puzzle =
      make(write("trv_jigsaw_01", "jigsaw: SHIPS\n  picture: ships\n  size: 6\n"))["puzzles"][0];
  EXPECT_EQ("jigsaw", puzzle["gameType"]);
  EXPECT_EQ("ships", puzzle["jigsawTextureName"]);
  EXPECT_EQ(6, puzzle["gameModel"]["puzzleRows"]);
  EXPECT_EQ(10U, puzzle["tileGroups"].size());
}

TEST_F(PackFilesTest, ListsThePacksInTheOrderOfTheMenus) {
  // One answer is too few for a pack file, but the list doesn't mind, so short texts will do.
  const path animals = write("trv_b01_01", "ON THE FARM: COW\n");
  // Given in the wrong order on purpose: the list has to put trv_b01_01 first.
  const std::vector<path> texts = {write("trv_dp2016_07", "AT SEA: COD\nIN THE AIR: OWL\n"),
                                   animals};
  const Json list = Json::parse(makePackList(texts))["packs"];
  // Month and year are taken from the id, so trv_dp2016_07 gives 7 and 2016. The last entry has no
  // text and no puzzles, and is listed all the same.
  EXPECT_THAT(list, ElementsAre(Json::parse(R"({"id": "trv_b01_01", "name": "trv_b01_01 NAME",
                                                "totalPuzzles": 1, "modified": 1798675200})"),
                                Json::parse(R"({"id": "trv_dp2016_07", "name": "trv_dp2016_07 NAME",
                                                "totalPuzzles": 2, "modified": 1798675200,
                                                "month": 7, "year": 2016})"),
                                Json::parse(R"({"id": "trv_jigsaw_ugc", "name": "trv_jigsaw_ugc",
                                                "totalPuzzles": 0, "modified": 1798675200})")));
}

TEST_F(PackFilesTest, RefusesPacksThatTheEditionDoesNotKnow) {
  const path text = write("trv_b01_1", "ON THE FARM: COW\n");
  EXPECT_EQ(":1: The edition has no pack of this name",
            faultOf(text, [&] { makePackList({text}); }));
}

TEST_F(PackFilesTest, RefusesMoreOnlinePuzzlesThanCodesCount) {
  std::string puzzles;
  for (int i = 1; i <= 256; ++i) puzzles += "jigsaw: " + std::to_string(i) + "\n";
  path text = write("everyday", puzzles);
  // The second list holds the texts of online puzzles.
  EXPECT_EQ("none", faultOf(text, [&] { makePackList({}, {text}); }));
  text = write("everyday", puzzles + "jigsaw: ONE MORE\n");
  EXPECT_EQ(":260: Codes have no room for more than 256 puzzles of a text",
            faultOf(text, [&] { makePackList({}, {text}); }));
}

TEST_F(PackFilesTest, RefusesWhatAnotherPuzzleHasToo) {
  const path first = write("trv_b01_01", "ON THE FARM: COW, HEN, PIG\n");
  const std::string there = first.string() + ":4";
  for (const auto& [puzzle, fault] : std::map<std::string, std::string>{
           {"ON THE FARM: CAT\n", ":5: \"ON THE FARM\" is the clue of " + there + " too"},
           {"PETS: CAT, PIG\n", "none"},
           {"PETS: CAT, COD\n", ":5: COD comes twice in this pack"},
           {"PETS: PIG, CAT, COW\n",
            ":5: \"PETS\" shares PIG and COW with \"ON THE FARM\" of " + there}}) {
    const path second = write("trv_b01_02", "AT SEA: COD\n" + puzzle);
    EXPECT_EQ(fault, faultOf(second, [&] { makePackList({first, second}); }));
    // Online puzzles are held against the packaged ones by the same rules.
    EXPECT_EQ(fault, faultOf(second, [&] { makePackList({first}, {second}); }));
  }
}

}  // namespace
}  // namespace packs
