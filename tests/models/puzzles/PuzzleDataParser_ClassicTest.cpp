/*
 * Checks how the classic puzzle parser reads, writes, copies and exports puzzles. Puzzles are made
 * from JSON text by the parser service and mostly compared as text again, so the order of keys
 * matters. The tests show which loose values are accepted, what a missing value becomes, and what
 * a clone gives up. The export is special in that it also changes the puzzle it is given.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "models/puzzles/PuzzleDataParser_Classic.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {
namespace {

using engine::Json;

class PuzzleDataParser_ClassicTest : public testing::Test {
 protected:
  void SetUp() override {
    // Drops the services so that the parser is made anew for this edition. The casts to the
    // classic types below depend on it.
    engine::Services::dropAll();
    AppConfig::setEdition(CommonConfig::KT);
  }

  std::shared_ptr<PuzzleData_Classic> parse(const std::string& text) {
    // Gives null both when the parser returns null and when the puzzle is of another type.
    return std::dynamic_pointer_cast<PuzzleData_Classic>(
        PuzzleDataParser::instance().parse(engine::parseJson(text).value()));
  }
  Json write(const PuzzleData& puzzle) { return PuzzleDataParser::instance().serialise(puzzle); }
};

TEST_F(PuzzleDataParser_ClassicTest, WritesWhatItReads) {
  // The keys stand in the order in which the parser writes them. Inside a tile group even an
  // unknown key is kept, with its "b" before its "a".
  const std::string text =
      R"({"index":3,"reported":2,"privacy":"public","hashtags":["trelva"],)"
      R"("tileGroups":[{"answerRow":1,"new":{"b":1,"a":2}}],"requiredAppVersion":20400,)"
      R"("creator":{"creatorName":"Ann","creatorTarsoID":"X1","creatorFrom":"Oslo"},)"
      R"("jigsawTextureName":"lemur","bgName":"BG_1","resultsHeader":"h","resultsText":"t",)"
      R"("resultsLink":"l","isLarge":1,"clue":"?Big Cat","gameType":"jigsaw",)"
      R"("clueTextureName":"cat","gameModel":{"answers":["LION"],"puzzleRows":8,"puzzleCols":7}})";
  EXPECT_EQ(text, engine::writeJson(write(*parse(text))));
}

TEST_F(PuzzleDataParser_ClassicTest, TakesLooseAndMissingValues) {
  const auto puzzle = parse(
      R"({"moderated":"1","removed":0,"isLarge":0,"code":1234567,"jigsawTextureName":"Lemur",
          "clue":null,"tileGroups":"none","hashtags":null,"gameType":"",
          "creator":{"creatorName":"  Ann ","creatorFrom":" Oslo.. "},
          "gameModel":{"puzzleCols":7}})");
  // A flag may come as the text "1", but 2 doesn't count as true. A numeric code becomes text, and
  // the texture name is put in lower case.
  EXPECT_TRUE(puzzle->moderated);
  EXPECT_FALSE(puzzle->removed);
  EXPECT_FALSE(puzzle->isLarge);
  EXPECT_EQ("1234567", puzzle->code);
  EXPECT_EQ("lemur", puzzle->jigsawTextureName);
  EXPECT_EQ("", puzzle->clue);
  EXPECT_EQ("classic_words", puzzle->gameType);
  EXPECT_EQ("Ann", puzzle->creatorName);
  // Spaces are trimmed and one final dot is removed, so " Oslo.. " keeps one of its two.
  EXPECT_EQ("Oslo.", puzzle->creatorFrom);
  EXPECT_EQ(7, puzzle->puzzleCols);
  // With only the columns given, the rows are 0. Columns of 0 are different: further down they
  // turn the rows into -1 although the file says 5.
  EXPECT_EQ(0, puzzle->puzzleRows);
  EXPECT_EQ(-1, puzzle->index);

  EXPECT_FALSE(parse(R"({"moderated":2})")->moderated);
  // A background texture makes the puzzle large when isLarge is missing; a null texture doesn't.
  EXPECT_TRUE(parse(R"({"bgTextureName":"BG_TILE_5"})")->isLarge);
  EXPECT_FALSE(parse(R"({"bgTextureName":null})")->isLarge);
  EXPECT_EQ(-1, parse(R"({"gameModel":{"puzzleCols":0,"puzzleRows":5}})")->puzzleRows);
  EXPECT_EQ(nullptr, parse("null"));
  // An empty array gives a puzzle with default values, while null gives no puzzle.
  EXPECT_NE(nullptr, parse("[]"));
}

TEST_F(PuzzleDataParser_ClassicTest, ACloneLeavesThePackAndTheServerBehind) {
  const auto puzzle = parse(
      R"({"index":3,"reported":2,"removed":1,"moderated":1,"imagesUrl":"u","code":"ABCDEFG",
          "clue":"FRUIT"})");
  const auto clone = std::dynamic_pointer_cast<PuzzleData_Classic>(puzzle->clone());
  ASSERT_TRUE(clone);
  // The index goes back to -1 and the count of reports is gone. The code stays in the clone, but
  // it isn't part of the written text.
  EXPECT_EQ(R"({"index":-1,"clue":"FRUIT","gameModel":{}})", engine::writeJson(write(*clone)));
  EXPECT_EQ("ABCDEFG", clone->code);
  EXPECT_EQ("", clone->imagesUrl);
  EXPECT_FALSE(clone->removed || clone->moderated);
}

TEST_F(PuzzleDataParser_ClassicTest, TheExportBeginsAtTheOriginAndMovesThePuzzleToo) {
  const auto puzzle = parse(
      R"({"clue":"FRUIT","tileGroups":[
          {"answerRow":13,"answerCol":14,"startingRow":20,"startingCol":13,
           "tiles":[{"localRow":0,"localCol":0,"char":"A"},{"localRow":-1,"localCol":1,"char":"B"}]},
          {"answerRow":14,"answerCol":15,"startingRow":30,"startingCol":30,
           "tiles":[{"localRow":0,"localCol":0,"char":"C"}]}]})");
  // The export belongs to the classic parser alone. The cast is unchecked and holds only because
  // SetUp() chose an edition that uses this parser.
  const auto& parser = static_cast<const PuzzleDataParser_Classic&>(PuzzleDataParser::instance());
  // The shift is the lowest row and column over both answer and starting places. Tile B lies at
  // answer row 13 - 1 = 12, and the lowest column is the starting column 13. So the first group
  // moves from 13, 14 to 1, 1 and the second from 14, 15 to 2, 2. The local places of the tiles
  // stay as they are.
  EXPECT_EQ(
      R"({"phrase":"FRUIT","tags":["tutorial"],"tileGroups":[)"
      R"({"answerCoords":{"row":1,"col":1},"tiles":[)"
      R"({"value":"A","localCoords":{"row":0,"col":0}},)"
      R"({"value":"B","localCoords":{"row":-1,"col":1}}]},)"
      R"({"answerCoords":{"row":2,"col":2},"tiles":[{"value":"C","localCoords":{"row":0,"col":0}}]}]})",
      engine::writeJson(parser.serialiseForPocko(*puzzle, {"tutorial"})));
  // The same shift was applied to the puzzle itself: 20 - 12 = 8 and 13 - 13 = 0. A caller that
  // still needs the old places has to export a clone.
  EXPECT_EQ(8, puzzle->tileGroups[0]["startingRow"]);
  EXPECT_EQ(0, puzzle->tileGroups[0]["startingCol"]);
}

}  // namespace
}  // namespace tarso
