#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/models/PieceModel.h"
#include "game/models/TileGroup.h"

namespace tarso {
namespace {

engine::Json tile(const char* letter, int row, int col) {
  return {{"char", letter}, {"localRow", row}, {"localCol", col}};
}

std::shared_ptr<TileGroup> read(const engine::Json& object) {
  return TileGroup::createTileGroupFromSerialisedData(object, GameTypes::WORD);
}

TEST(TileGroup, IsLedByTheTileAtTheOriginWhereverItIsListed) {
  const auto group = read({{"row", 5}, {"col", 6}, {"tiles", {tile("A", 0, -1), tile("B", 0, 0)}}});
  EXPECT_EQ("B", group->leaderTile()->letter());
  EXPECT_EQ(Coords(5, 6), group->coords());
  EXPECT_EQ(Coords(5, 5), group->tileModels()[0]->stageCoordsWithoutModifiers());
  EXPECT_EQ(Coords(0, 0), group->startingCoords());
  EXPECT_FALSE(group->startingModification());
}

TEST(TileGroup, RefusesWhatNoBoardCanHold) {
  EXPECT_THROW(read({{"tiles", {tile("A", 1, 0)}}}), engine::Error);
  EXPECT_THROW(read({{"row", 1}}), engine::Error);
  EXPECT_THROW(read({{"tiles", {tile("A", 0, 0), tile("B", 0, 2000000000)}}}), engine::Error);
  EXPECT_THROW(read({{"answerRow", -2000000000}, {"tiles", {tile("A", 0, 0)}}}), engine::Error);
}

TEST(TileGroup, IsSavedWhereItShowsOrWhereItStarts) {
  const auto group = read({{"row", 5},
                           {"col", 6},
                           {"startingRow", 1},
                           {"startingCol", 2},
                           {"startingModification", {{"rotationIndex", -1}}},
                           {"tiles", {tile("A", 0, 0), tile("B", 0, 1), tile("C", 0, 2)}}});
  const auto piece = engine::make<PieceModel>();
  piece->addTileGroupFromBoard(group);
  piece->modification().rotate();  // about B: A shows above it
  const auto saved = [&](TileGroup::SavedCell cell) {
    const engine::Json object = group->getTileGroupSerialisableObject(cell);
    return std::vector<int>{object["row"], object["col"], object["modification"]["rotationIndex"]};
  };
  EXPECT_EQ((std::vector<int>{4, 7, 1}), saved(TileGroup::SavedCell::Shown));
  EXPECT_EQ((std::vector<int>{5, 6, 1}), saved(TileGroup::SavedCell::Plain));
  EXPECT_EQ((std::vector<int>{1, 2, 3}), saved(TileGroup::SavedCell::Starting));
  piece->setOutOfPlay();
  EXPECT_EQ((std::vector<int>{-1, -1, 1}), saved(TileGroup::SavedCell::Shown));
}

TEST(TileGroup, ItsTilesKnowWhereTheyStart) {
  const auto group = read({{"startingRow", 10},
                           {"startingCol", 10},
                           {"startingModification", {{"rotationIndex", 2}}},
                           {"tiles", {tile("A", 0, 0), tile("B", 0, 1), tile("C", 0, 2)}}});
  const auto piece = engine::make<PieceModel>();
  piece->addTileGroupFromBoard(group);
  EXPECT_EQ(Coords(10, 12), group->tileModels()[0]->getStartingCoords());
  group->setStartingModification({});
  EXPECT_EQ(Coords(10, 10), group->tileModels()[0]->getStartingCoords());
}

}  // namespace
}  // namespace tarso
