#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/models/PieceModel.h"

namespace tarso {
namespace {

std::shared_ptr<TileGroup> groupOn(const std::vector<Coords>& cells) {
  auto group = engine::make<TileGroup>();
  for (const Coords& cell : cells) {
    const auto tile = engine::make<TileModel>();
    tile->setStageCoordsWithoutModifiers(cell);
    group->addTileFromBoard(tile);
  }
  return group;
}

std::shared_ptr<PieceModel> pieceOn(const std::vector<Coords>& cells) {
  auto piece = engine::make<PieceModel>();
  piece->addTileGroupFromBoard(groupOn(cells));
  return piece;
}

std::vector<Coords> shownCells(const PieceModel& piece) {
  std::vector<Coords> cells;
  for (const auto& tile : piece.getTileModels()) cells.push_back(tile->getStageRelativeCoords());
  return cells;
}

TEST(PieceModel, TurnsAboutTheCellCentreOrCornerNearestToItsMiddle) {
  struct Shape {
    std::vector<Coords> cells;
    Coords pivot;
  };
  for (const Shape& shape : {
           Shape{{{0, 0}}, {1, 1}},
           Shape{{{0, 0}, {0, 1}}, {1, 3}},
           Shape{{{0, 0}, {1, 0}}, {3, 1}},
           Shape{{{0, 0}, {0, 1}, {1, 0}, {1, 1}}, {2, 2}},
           Shape{{{0, 0}, {0, -1}, {0, -2}}, {1, -1}},
           // The middle is at (7/3, 8/3), equally far from (3, 3) and (2, 2): a tie that fractions
           // miss.
           Shape{{{0, 0}, {0, 1}, {1, 0}, {0, 2}, {1, 1}, {2, 1}}, {3, 3}},
       }) {
    EXPECT_EQ(shape.pivot, pieceOn(shape.cells)->pivotHalfCoords())
        << testing::PrintToString(shape.cells.size());
  }
}

TEST(PieceModel, ShowsItsTilesTurnedThenMirroredAlongItsOwnAxis) {
  struct Look {
    int turns;
    bool flipped;
    std::vector<Coords> cells;
  };
  const auto piece = pieceOn({{0, 0}, {1, 0}, {2, 0}, {2, 1}});
  for (const Look& look : {Look{1, false, {{1, 1}, {1, 0}, {1, -1}, {2, -1}}},
                           Look{1, true, {{1, 1}, {1, 0}, {1, -1}, {0, -1}}},
                           Look{2, false, {{2, 0}, {1, 0}, {0, 0}, {0, -1}}},
                           Look{0, true, {{0, 0}, {1, 0}, {2, 0}, {2, -1}}}}) {
    piece->modification() = {look.turns, look.flipped};
    EXPECT_EQ(look.cells, shownCells(*piece)) << look.turns << look.flipped;
  }
  piece->modification() = {.shelled = true};
  EXPECT_EQ(Coords(2, 1), shownCells(*piece).back());
}

TEST(PieceModel, FindsTheAnswersDirectionOfEveryBoardDirection) {
  for (int turns = 0; turns < 4; ++turns) {
    for (const bool flipped : {false, true}) {
      for (const Coords& inAnswer : Coords::SIDES_AND_CORNERS) {
        const auto piece = pieceOn({{5, 5}, Coords(5, 5).plus(inAnswer)});
        piece->modification() = {turns, flipped};
        const std::vector<Coords> shown = shownCells(*piece);
        EXPECT_EQ(inAnswer, piece->getModifiedDirectionalCoords(shown[1].minus(shown[0])));
      }
    }
  }
  EXPECT_THROW(pieceOn({{0, 0}})->getModifiedDirectionalCoords(Coords::ZERO_ZERO), engine::Error);
}

TEST(PieceModel, ShowsWhereItIsToldWhateverItsTurn) {
  const auto piece = pieceOn({{0, 0}, {0, 1}, {0, 2}});
  piece->modification().rotate(3);
  piece->setStageRelativeCoords({9, 9});
  EXPECT_THAT(shownCells(*piece), testing::ElementsAre(Coords(9, 9), Coords(8, 9), Coords(7, 9)));
}

TEST(PieceModel, HeldTilesShowNowhereUntilTheyArePlaced) {
  const auto piece = pieceOn({{0, 0}, {0, 1}});
  piece->setOutOfPlay();
  piece->enterIntoPlay();
  EXPECT_TRUE(piece->getTileModels()[1]->getStageRelativeCoords().isOutOfPlay());
  piece->setPieceCoords({-1, -1});
  EXPECT_FALSE(piece->getTileModels()[0]->getStageRelativeCoords().isOutOfPlay());
}

TEST(PieceModel, ItsCopyShowsOnTheSameCellsButMovesAlone) {
  const auto piece = engine::make<PieceModel>();
  for (const auto& group : {groupOn({{3, 3}, {3, 4}}), groupOn({{4, 4}, {5, 4}, {4, 5}})}) {
    group->setAnswerCoords();
    piece->addTileGroupFromBoard(group);
  }
  piece->modification() = {1, true};
  const auto copy = PieceModel::createPieceFromSerialisedData(piece->getPieceSerialisableObject(),
                                                              GameTypes::JIGSAW);
  const std::vector<Coords> before = shownCells(*piece);
  EXPECT_EQ(before, shownCells(*copy));
  copy->setPieceCoords({0, 0});
  EXPECT_EQ(before, shownCells(*piece));
}

}  // namespace
}  // namespace tarso
