#include <gtest/gtest.h>

#include "app/FernoExport.h"
#include "engine/base/Json.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {

TEST(FernoExportTest, MarksTheLessonsOfAPack) {
  std::vector<std::shared_ptr<PuzzleData>> puzzles;
  for (int i = 0; i < 30; ++i) {
    const auto puzzle = std::make_shared<PuzzleData_Classic>();
    puzzle->clue = i == 9 ? "In the glade" : "Birds";
    puzzle->answers = {"OWL", "RAVEN", "WREN"};
    puzzles.push_back(puzzle);
  }
  const engine::Json pack = FernoExport::make(puzzles);
  EXPECT_EQ(pack["total_puzzles"], 30);
  std::string tags;
  for (const engine::Json& puzzle : pack["puzzles"]) {
    if (puzzle["tags"] != engine::Json({"classic"})) tags += puzzle["tags"].dump();
  }
  EXPECT_EQ(tags,
            R"(["classic","tutorial"]["classic","tutorial"]["glade","plant"]["classic","plant"])");
  const engine::Json& lesson = pack["puzzles"][0]["tutorial"];
  EXPECT_EQ(lesson[0]["targetWord"], "RAVEN");
  EXPECT_EQ(lesson[1]["targetWord"], "WREN");
  EXPECT_EQ(pack["puzzles"][4]["tutorial"].dump(),
            R"([{"tileGroupIndex":0,"targetCoord":{"row":5,"col":4},"arc":0}])");
}

}  // namespace tarso
