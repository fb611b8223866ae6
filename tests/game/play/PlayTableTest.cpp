/*
 * Checks that the board survives being handed over and being taken apart. One test lends the
 * camera to the results layer and takes it back, the other unsolves a puzzle and restores it from
 * a snapshot.
 */
#include <gtest/gtest.h>

#include "game/GameTypes.h"
#include "game/models/LayoutSnapShot.h"
#include "models/puzzles/PuzzleData.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

using PlayTableTest = PlayedPuzzle;

TEST_F(PlayTableTest, LendsTheBoardToTheResultsWhereItIsSeen) {
  playCatAndCow();
  const engine::Point place = placeOf(std::size_t{1});
  const auto frame = view->table().lendCamera();
  view->table().scene().resultsOver->addChild(frame);
  EXPECT_EQ(placeOf(std::size_t{1}), place);
  // The frame is hidden, not removed, before the camera is taken back. A board still hanging in it
  // would not be seen.
  frame->setVisible(false);
  view->table().takeCameraBack();
  EXPECT_EQ(placeOf(std::size_t{1}), place);
  drop(1, group(0).coords().plus({0, 2}));
  EXPECT_EQ(group(0).piece(), group(1).piece()) << "it can be played on";
}

TEST_F(PlayTableTest, TurnedPiecesAreStillTurnedAfterTheBoardWasTakenApart) {
  // The digits give the groups: two single tiles above and one piece of two tiles below.
  launch({"JJ", "JJ"}, {"01", "22"});
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  const PlayTable& table = view->table();
  group(2).piece()->rotate();
  const Coords shown = group(2).getStageRelativeCoords();
  drop(1, group(0).coords().right());

  // Taken before the puzzle is unsolved, since it has to hold both the joined pair and the single
  // turn of group 2.
  const LayoutSnapShot asPlayed(table.model().tileGroups());
  table.unsolvePuzzle();
  EXPECT_NE(group(0).piece(), group(1).piece());
  view->state().whileRestoring([&] { table.restoreLayout(asPlayed); });
  EXPECT_EQ(group(0).piece(), group(1).piece());
  EXPECT_EQ(group(2).piece()->modification().rotationIndex, 1);
  EXPECT_EQ(group(2).getStageRelativeCoords(), shown);
}

}  // namespace tarso
