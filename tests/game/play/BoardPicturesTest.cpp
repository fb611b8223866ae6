#include "game/models/TileBounds.h"
#include "game/play/PlayTable.h"
#include "models/puzzles/PuzzleData.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct BoardPicturesTest : PlayedPuzzle {
  void playPlayersPuzzle() {
    launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
    gameInitData->packData = nullptr;
    gameInitData->isUGCPuzzle = true;
    gameInitData->puzzleData->code = "ABC123";
    gameInitData->puzzleData->moderated = true;
    show();
    start();
  }

  engine::Point middleOfPieces() const {
    const CellRect cells = *boundsOf(view->table().model().tiles(), [](const TileModel& tile) {
      return tile.getStageRelativeCoords();
    });
    const engine::Point last =
        placeOf(Coords(cells.y + cells.height - 1, cells.x + cells.width - 1));
    return (placeOf(Coords(cells.y, cells.x)) + last) * 0.5;
  }

  /// What the screen for sharing takes its picture of.
  struct Pictured {
    SharedPuzzle puzzle;
    bool isTakenApart = false;
    engine::Point middle;  // of the pieces
    int times = 0;
  };
  Pictured share() {
    Pictured pictured;
    PopupManager::instance().makeShareUGCScreen = [&](const BoardSource&,
                                                      const SharedPuzzle& puzzle) {
      pictured.puzzle = puzzle;
      pictured.isTakenApart = group(0).piece() != group(1).piece();
      pictured.middle = middleOfPieces();
      ++pictured.times;
      return engine::make<engine::Sprite>();
    };
    EXPECT_TRUE(driver().tapOn("ShareButton"));
    PopupManager::instance().closeAnyScreenPopups();
    return pictured;
  }
};

TEST_F(BoardPicturesTest, OthersSeeThePuzzleUnsolvedWhileThePlayerKeepsHisBoard) {
  playPlayersPuzzle();
  drop(1, group(0).coords().plus({0, 2}));
  drop(2, group(0).coords().plus({7, 1}));
  const Coords cow = group(2).coords().minus(group(0).coords());
  takeSounds();
  const Pictured pictured = share();
  EXPECT_TRUE(pictured.isTakenApart);
  EXPECT_NEAR(pictured.middle.x, 400, 1);
  EXPECT_NEAR(pictured.middle.y, 60 + (800 - 60 - 102) / 2, 1) << "clear of the bars at both ends";
  EXPECT_EQ(pictured.puzzle.code, "ABC123");
  EXPECT_TRUE(pictured.puzzle.link.ends_with("ABC123&share=1")) << pictured.puzzle.link;
  EXPECT_EQ(group(0).piece(), group(1).piece());
  EXPECT_EQ(group(2).coords().minus(group(0).coords()), cow);
  EXPECT_EQ(takeSounds().size(), 1u) << "no word is found anew";
}

TEST_F(BoardPicturesTest, NothingIsSharedWhenTheHeldPieceEndsThePuzzle) {
  playPlayersPuzzle();
  drop(1, group(0).coords().plus({0, 2}));
  press(2, 2);
  carry(2, group(0).coords().below());
  EXPECT_EQ(share().times, 0);
  EXPECT_TRUE(isInState(GameStates::FINISHED));
}

TEST_F(BoardPicturesTest, ASolvedPuzzleIsSharedFromTheLookBackAtItAndStaysSolved) {
  playPlayersPuzzle();
  view->solvePreview();
  driver().wait(3);
  driver().key(engine::KEY_BACK);
  driver().wait(1);
  const Pictured pictured = share();
  EXPECT_EQ(pictured.times, 1);
  EXPECT_TRUE(pictured.isTakenApart);
  EXPECT_TRUE(isInState(GameStates::FINISHED_PREVIEW));
  EXPECT_EQ(view->table().board().pieceViews().size(), 1u);
}

}  // namespace tarso
