#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/puzzles/PuzzleDataParser_MQ.h"
#include "models/puzzles/PuzzleData_MQ.h"

namespace tarso {
namespace {

using engine::Json;

class PuzzleDataParser_MQTest : public testing::Test {
 protected:
  void SetUp() override {
    engine::Services::dropAll();
    AppConfig::setEdition(CommonConfig::MQ);
  }
  void TearDown() override {
    engine::Services::dropAll();
    AppConfig::setEdition(CommonConfig::KT);
  }

  std::shared_ptr<PuzzleData_MQ> parse(const std::string& text) {
    return std::dynamic_pointer_cast<PuzzleData_MQ>(
        PuzzleDataParser::instance().parse(engine::parseJson(text).value()));
  }
};

TEST_F(PuzzleDataParser_MQTest, WritesWhatItReads) {
  const auto puzzle = parse(
      R"({"region_code":"IND","imagesUrl":"old","caption1":{"en":"Taj"},
          "gameModes":[{"type":"blitz-jumbo","size":8},{"type":"jumbo"},{}]})");
  EXPECT_EQ(R"({"index":-1,"region_code":"ind","images_url":"old","caption1":{"en":"Taj"},)"
            R"("gameModes":[{"type":"blitz-patience","size":8},{"type":"patience"},{}]})",
            engine::writeJson(PuzzleDataParser::instance().serialise(*puzzle)));
  EXPECT_EQ("jigsaw", puzzle->gameType);
}

TEST_F(PuzzleDataParser_MQTest, ReadsTheModeBehindTheCode) {
  const std::pair<const char*, const char*> cases[] = {
      {"ABCDEFG", "[]"},
      {"ABCDEFGR8", R"([{"type":"rotation","size":8}])"},
      {"ABCDEFGRM12", R"([{"type":"rotation-mirror","size":12}])"},
      {"ABCDEFGP", R"([{"type":"patience"}])"},
      {"ABCDEFGZ9", R"([{"type":"blitz","size":10}])"},  // no jigsaw is cut in that size
      {"ABCDEFG?", R"([{"type":"standard","size":10}])"},
  };
  for (const auto& [code, modes] : cases) {
    const auto puzzle = parse(engine::writeJson({{"code", code}}));
    EXPECT_EQ(modes, engine::writeJson(puzzle->gameModes)) << code;
    EXPECT_EQ("ABCDEFG", puzzle->code);
    EXPECT_EQ(code, puzzle->codeWithMode);
  }
  EXPECT_EQ(3u, parse("{}")->gameModes.size());
}

TEST_F(PuzzleDataParser_MQTest, AModeSurvivesItsCode) {
  for (const char* type : {"standard", "blitz", "rotation", "mirror", "blind"}) {
    for (const int size : {5, 8, 12, 18}) {
      const std::string code = PuzzleDataParser::instance().getGameModeCode(type, size);
      const auto modes = PuzzleDataParser_MQ::generateGameModesFromPuzzleCode("ABCDEFG" + code);
      EXPECT_EQ((Json{{"type", type}, {"size", size}}), modes.at(0)) << code;
    }
  }
  EXPECT_EQ("", PuzzleDataParser::instance().getGameModeCode("standard", 10));
  EXPECT_EQ("P", PuzzleDataParser::instance().getGameModeCode("patience", 18));
}

}  // namespace
}  // namespace tarso
