#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "game/models/TileGroupManager.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;

class TileGroupManagerTest : public testing::Test {
 protected:
  void load(const std::vector<std::string>& letters, const std::vector<std::string>& groups) {
    for (const engine::Json& object : drawPuzzle(letters, groups)) {
      manager->addTileGroupFromSerialisedData(object);
    }
    manager->pieceCreated.add([this](PieceModel* piece) {
      events.push_back("+" + std::to_string(piece->tileGroups().size()));
    });
    manager->pieceDestroyed.add([this](PieceModel* piece) {
      events.push_back(piece->tileGroups().empty() ? "-" : "not empty");
    });
  }

  std::shared_ptr<TileGroupManager> manager = engine::make<TileGroupManager>();
  std::vector<std::string> events;
};

TEST_F(TileGroupManagerTest, JoinsPiecesWhereTheFirstOneStands) {
  load({"ABCD"}, {"0122"});
  const TileGroups groups = manager->tileGroups();
  for (const auto& group : groups) group->setTileGroupCoords(group->answerCoords()->plus({9, 9}));
  manager->pieces()[0]->modification().hidden = true;
  const Pieces joined = {manager->pieces()[1], manager->pieces()[0], manager->pieces()[2]};
  const PieceModel& piece = manager->joinPieces(joined);
  EXPECT_THAT(events, ElementsAre("-", "-", "-", "+3"));
  EXPECT_EQ(groups[1].get(), piece.leaderGroup());
  EXPECT_FALSE(piece.modification().hidden);
  for (const auto& group : groups) {
    EXPECT_EQ(group->answerCoords()->plus({9, 9}), group->getStageRelativeCoords());
  }
}

TEST_F(TileGroupManagerTest, JoinsAllOfItsPieces) {
  load({"ABC"}, {"012"});
  EXPECT_EQ(3u, manager->joinPieces(manager->pieces()).tileGroups().size());
  EXPECT_EQ(1u, manager->pieces().size());
}

TEST_F(TileGroupManagerTest, JoinsTurnedPiecesAsTheyLieInTheAnswer) {
  load({"ABC"}, {"012"});
  for (const auto& piece : manager->pieces()) piece->modification().rotate();
  const Pieces pieces = manager->pieces();
  pieces[0]->setStageRelativeCoords({10, 10});
  pieces[1]->setStageRelativeCoords({11, 10});
  const PieceModel& joined = manager->joinPieces({pieces[0], pieces[1]});
  EXPECT_EQ(Coords(10, 10), joined.tileGroups()[0]->getStageRelativeCoords());
  EXPECT_EQ(Coords(11, 10), joined.tileGroups()[1]->getStageRelativeCoords());
}

TEST_F(TileGroupManagerTest, SplitsJoinedPiecesOnly) {
  load({"ABCD"}, {"0123"});
  const Pieces pieces = manager->pieces();
  manager->joinPieces({pieces[0], pieces[1], pieces[2]});
  pieces[3]->modification().rotate();
  events.clear();
  manager->separateAllPieces();
  EXPECT_THAT(events, ElementsAre("-", "+1", "+1", "+1"));
  EXPECT_EQ(1, pieces[3]->modification().rotationIndex);
}

TEST_F(TileGroupManagerTest, RegroupedTilesLeaveTheRestOfTheirGroupsStray) {
  load({"ABCDEF"}, {"000111"});
  const Tiles first = manager->tileGroups()[0]->tileModels();
  const Tiles second = manager->tileGroups()[1]->tileModels();
  const TileGroup& group = manager->groupTiles({first[2], second[0]});
  EXPECT_THAT(manager->tileGroups(), ElementsAre(testing::Pointer(&group)));
  EXPECT_EQ(first[2].get(), group.leaderTile());
  EXPECT_FALSE(second[0]->isStray());
  EXPECT_TRUE(first[0]->isStray());
  EXPECT_EQ(nullptr, second[2]->tileGroup());

  manager->separateTileGroup(*manager->tileGroups()[0]);
  EXPECT_EQ(2u, manager->tileGroups().size());
  EXPECT_TRUE(second[0]->isStray());
}

TEST_F(TileGroupManagerTest, ALoadedGroupShowsWhereItWasSaved) {
  std::vector<engine::Json> groups = drawPuzzle({"ABC"}, {"000"});
  groups[0]["modification"] = {{"rotationIndex", 1}};
  int turnsWhenAnnounced = -1;
  manager->pieceCreated.add(
      [&](const PieceModel* piece) { turnsWhenAnnounced = piece->modification().rotationIndex; });
  const TileGroup& group = manager->addTileGroupFromSerialisedData(groups[0]);
  EXPECT_EQ(0, turnsWhenAnnounced);
  EXPECT_EQ(1, group.piece()->modification().rotationIndex);
  EXPECT_EQ(Coords(groups[0]["row"], groups[0]["col"]), group.getStageRelativeCoords());
}

TEST_F(TileGroupManagerTest, MovesOnlyTheCellsThatGroupsHave) {
  load({"AB"}, {"01"});
  manager->tileGroups()[1]->setAnswerCoords(std::nullopt);
  manager->offsetAnwswerCoordsBy({1, 1});
  EXPECT_EQ(Coords(1, 1), manager->tileGroups()[0]->answerCoords());
  EXPECT_FALSE(manager->tileGroups()[1]->answerCoords());
}

}  // namespace
}  // namespace tarso
