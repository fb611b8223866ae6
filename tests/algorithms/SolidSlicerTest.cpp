/*
 * Checks the ready-made cuts of square grids: their piece counts and shapes, and the turning and
 * mirroring applied to them. A slicing is examined directly, or written as JSON tile groups and
 * parsed into a grid in which every cell holds the index of its piece. Random is shared between
 * the tests, so the fixture drops the services first and tests feed the draws they depend on.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "algorithms/JigsawTemplates.h"
#include "algorithms/Sets.h"
#include "algorithms/SolidSlicer.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "game/JigsawSizes.h"

namespace tarso {
namespace {

using testing::ElementsAre;

class SolidSlicerTest : public testing::Test {
 protected:
  void SetUp() override { engine::Services::dropAll(); }

  static bool isConnected(const Piece& piece) {
    TileData::List reached = {piece.getTiles()[0]};
    // Spreads from the first tile to its neighbours until a round adds nothing. The union must not
    // keep duplicates: they would let the count grow without reaching a new tile.
    for (std::size_t before = 0; before != reached.size();) {
      before = reached.size();
      reached = Sets::unionOf(reached, TileData::getNeighbours(reached, piece.getTiles()));
    }
    return reached.size() == piece.getTiles().size();
  }

  /// How many pieces there are of 3, 4, 5 and 6 tiles.
  static std::vector<int> countsOf(const Slicing& slicing) {
    std::vector<int> counts(4);
    // Sizes outside 3 to 6 make at throw; a size of 2 gives -1, which turns into a huge index.
    for (const auto& piece : slicing.getPieces()) ++counts.at(piece->size() - 3);
    return counts;
  }

  static std::vector<engine::Json> toTileGroups(const Slicing& slicing) {
    std::vector<engine::Json> groups;
    for (const auto& piece : slicing.getPieces()) {
      engine::Json tiles = engine::Json::array();
      // Tile 0 gives the group its position, and the others are stored relative to it, so its own
      // offsets are 0. The letter is the same throughout, as just the cells matter here.
      const TileData& leader = piece->getTile(0);
      for (const auto& tile : piece->getTiles()) {
        tiles.push_back({{"char", "J"},
                         {"localRow", tile->getRow() - leader.getRow()},
                         {"localCol", tile->getCol() - leader.getCol()}});
      }
      groups.push_back(
          {{"answerRow", leader.getRow()}, {"answerCol", leader.getCol()}, {"tiles", tiles}});
    }
    return groups;
  }
};

TEST_F(SolidSlicerTest, CutsEveryTemplateIntoWellShapedPieces) {
  // One row for each template, and its tiles must fill the square: for size 5, five pieces of 4
  // and one of 5 make 25.
  const std::map<int, std::vector<std::vector<int>>> counts = {
      {5, {{0, 5, 1, 0}}},
      {6, {{4, 6, 0, 0}, {4, 6, 0, 0}}},
      {7, {{3, 10, 0, 0}, {4, 8, 1, 0}}},
      {8, {{5, 11, 1, 0}, {5, 11, 1, 0}, {4, 13, 0, 0}}},
      {10, {{10, 15, 2, 0}, {9, 17, 1, 0}, {9, 17, 1, 0}}},
      {12, {{6, 29, 2, 0}, {7, 27, 3, 0}, {7, 27, 3, 0}, {8, 25, 4, 0}}},
      {18, {{17, 62, 5, 0}, {18, 61, 4, 1}}}};
  for (const int size : TEMPLATE_PUZZLE_SIZES) {
    const auto& expected = counts.at(size);
    ASSERT_EQ(expected.size(), JigsawTemplates::ofSize(size).size());
    for (std::size_t i = 0; i < expected.size(); ++i) {
      // Aims at the middle of the template's share of the range: with three templates the draws
      // are 1/6, 1/2 and 5/6. Mirrors and turns are not fed, since they alter neither the counts
      // nor the shapes tested below.
      engine::Random::instance().feed({(i + 0.5) / expected.size()});
      const Slicing slicing = SolidSlicer::getTemplateSlicing(size);
      // The text describes the latest slicing, so it is read after the cut. It numbers templates
      // from 1.
      EXPECT_EQ("size, template : " + std::to_string(size) + ", " + std::to_string(i + 1) + " / " +
                    std::to_string(expected.size()),
                SolidSlicer::slicingInfo());
      EXPECT_EQ(SolidSlicer::getTemplateNumPieces(size), slicing.size());
      EXPECT_EQ(expected[i], countsOf(slicing)) << SolidSlicer::slicingInfo();
      for (const auto& piece : slicing.getPieces()) {
        EXPECT_TRUE(isConnected(*piece)) << piece->toString2();
        EXPECT_FALSE(piece->isHorizontal() || piece->isVertical() || piece->isSquare())
            << piece->toString2();
      }
    }
  }
}

TEST_F(SolidSlicerTest, TurnsATemplateAsOftenAsAsked) {
  EXPECT_THAT(SolidSlicer::parseTileGroupsJson(toTileGroups(SolidSlicer::getTemplateSlicing(5, 0))),
              ElementsAre(ElementsAre(3, 0, 0, 0, 1), ElementsAre(3, 3, 0, 1, 1),
                          ElementsAre(4, 3, 5, 2, 1), ElementsAre(4, 5, 5, 2, 2),
                          ElementsAre(4, 4, 5, 5, 2)));
  // One clockwise quarter turn: the first column of the grid above, read from the bottom up, is 4
  // 4 4 3 3 and becomes the first row. The pieces keep their numbers.
  EXPECT_THAT(SolidSlicer::parseTileGroupsJson(toTileGroups(SolidSlicer::getTemplateSlicing(5, 1))),
              ElementsAre(ElementsAre(4, 4, 4, 3, 3), ElementsAre(4, 5, 3, 3, 0),
                          ElementsAre(5, 5, 5, 0, 0), ElementsAre(5, 2, 2, 1, 0),
                          ElementsAre(2, 2, 1, 1, 1)));
}

TEST_F(SolidSlicerTest, MirrorsAndTurnsByChance) {
  // The template, both mirrors, the turn.
  engine::Random::instance().feed({0, 0.4, 0.6, 0.3});
  // This is the unturned grid with rows and columns exchanged, which takes one mirror and one
  // quarter turn. So just one of the draws 0.4 and 0.6 mirrors, and 0.3 of four possible turns
  // gives one.
  EXPECT_THAT(SolidSlicer::parseTileGroupsJson(toTileGroups(SolidSlicer::getTemplateSlicing(5))),
              ElementsAre(ElementsAre(3, 3, 4, 4, 4), ElementsAre(0, 3, 3, 5, 4),
                          ElementsAre(0, 0, 5, 5, 5), ElementsAre(0, 1, 2, 2, 5),
                          ElementsAre(1, 1, 1, 2, 2)));
}

TEST_F(SolidSlicerTest, KnowsNoOtherSizes) {
  EXPECT_EQ(84, SolidSlicer::getTemplateNumPieces(18));
  // For an unknown size the count is 0, whereas asking for the cut itself throws.
  EXPECT_EQ(0, SolidSlicer::getTemplateNumPieces(9));
  EXPECT_THROW(SolidSlicer::getTemplateSlicing(9), engine::Error);
}

}  // namespace
}  // namespace tarso
