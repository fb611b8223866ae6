#include <gtest/gtest.h>

#include "tests/game/PlayedPuzzle.h"

namespace tarso {

using PlayTableTest = PlayedPuzzle;

TEST_F(PlayTableTest, LendsTheBoardToTheResultsWhereItIsSeen) {
  playCatAndCow();
  const engine::Point place = placeOf(std::size_t{1});
  const auto frame = view->table().lendCamera();
  view->table().scene().resultsOver->addChild(frame);
  EXPECT_EQ(placeOf(std::size_t{1}), place);
  frame->setVisible(false);
  view->table().takeCameraBack();
  EXPECT_EQ(placeOf(std::size_t{1}), place);
  drop(1, group(0).coords().plus({0, 2}));
  EXPECT_EQ(group(0).piece(), group(1).piece()) << "it can be played on";
}

}  // namespace tarso
