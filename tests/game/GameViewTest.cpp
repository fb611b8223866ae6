/*
 * Plays whole puzzles on a GameView through the scripted fingers of PlayedPuzzle. A board is given
 * as rows of letters and rows of digits, where the digit is the number of the group that a letter
 * belongs to. launch prepares the data, show builds the view from it and start leads from the clue
 * to play, so changes to the data have to come before show. The tests then read the groups' cells
 * and pieces, the sounds, and the saves, clears, finishes and exits that the view has reported.
 */
#include <gmock/gmock.h>

#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/GameView.h"
#include "game/LaunchImages.h"
#include "game/PuzzleReferer.h"
#include "game/tutorial/Tutorial.h"
#include "game/tutorial/TutorialToolTip.h"
#include "game/views/TileGraphicsLayers.h"
#include "models/DailyShuffle.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "ports/AppMain.h"
#include "ports/Dialogs.h"
#include "ports/GameViewKinds.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct GameViewTest : PlayedPuzzle {
  // The cell where T completes CAT: C and A of group 0 take columns 0 and 1, so T belongs in
  // column 2. It is worked out anew in each call, since group 0 may have moved.
  Coords besideCat() const { return group(0).coords().plus({0, 2}); }
};

TEST_F(GameViewTest, IsPlayedFromItsClueToItsEnd) {
  // C and A are group 0, T is group 1, and O and W are group 2. CAT reads across and COW down from
  // the same C.
  launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  show();
  EXPECT_TRUE(isInState(GameStates::VIEWING_CLUE));
  EXPECT_EQ(clears, 1) << "there is no progress to keep";
  start();
  EXPECT_TRUE(isInState(GameStates::PLAYING));
  takeSounds();

  drop(1, besideCat());
  EXPECT_EQ(group(0).piece(), group(1).piece());
  EXPECT_THAT(takeSounds(), ElementsAre("tile_pickup2", "rising4"));
  drop(1, besideCat().plus({-3, 0}));
  EXPECT_EQ(group(0).coords(), besideCat().plus({0, -2})) << "joined pieces move as one";
  EXPECT_THAT(takeSounds(), ElementsAre("tile_pickup2", "tile_drop"));
  EXPECT_EQ(saves.size(), 1u);

  drop(2, group(0).coords().below());
  EXPECT_THAT(takeSounds(), ElementsAre("tile_pickup2", "rising8", "angelPad"));
  EXPECT_TRUE(isInState(GameStates::FINISHED));
  // The state changes with the last piece, but the end is reported after a delay, within the next
  // 1.5 seconds.
  EXPECT_EQ(finishes, 0);
  driver().wait(1.5);
  EXPECT_EQ(finishes, 1);
  EXPECT_EQ(saves.size(), 1u) << "a finished puzzle has no progress";
}

TEST_F(GameViewTest, AHalfDonePuzzleIsThereAgainAsItWas) {
  playCatAndCow();
  drop(1, besideCat());
  drop(2, group(0).coords().plus({5, 5}));
  const Coords cow = group(2).coords();
  ASSERT_EQ(saves.size(), 1u);
  // Hands the reported progress to the store, from which the next show() takes it. It was reported
  // when CAT was found, before group 2 was moved away.
  MidPuzzleProgressManager::savePuzzleProgress(*gameInitData, saves.back());
  const Coords cat = group(0).coords();
  takeSounds();

  clears = 0;
  show();
  start();
  EXPECT_EQ(clears, 0);
  EXPECT_EQ(group(0).piece(), group(1).piece());
  // Compares the distance between the groups, not their cells, because the whole board may lie
  // elsewhere after it is rebuilt.
  EXPECT_NE(group(2).coords().minus(group(0).coords()), cow.minus(cat))
      << "what completes nothing is not kept";
  EXPECT_THAT(takeSounds(), ElementsAre("ping3"));
  EXPECT_EQ(saves.size(), 1u);
}

TEST_F(GameViewTest, ProgressThatDoesNotFitIsForgotten) {
  playCatAndCow();
  drop(1, besideCat());
  const engine::Json good = saves.back();
  engine::Json others = good, nowhere = good, broken = good;
  others["answerData"]["answers"][0] = "DOG";
  nowhere["tileGroups"][1]["row"] = -1;
  broken["tileGroups"][1]["tiles"] = nullptr;
  // Progress for other answers, a piece outside the board, a piece without tiles and something
  // that is no object at all. Each must be cleared, and the puzzle must begin with its pieces
  // apart.
  for (const engine::Json& bad : {others, nowhere, broken, engine::Json(7)}) {
    MidPuzzleProgressManager::savePuzzleProgress(*gameInitData, bad);
    clears = 0;
    show();
    EXPECT_EQ(clears, 1) << bad.dump().substr(0, 200);
    EXPECT_NE(group(0).piece(), group(1).piece());
  }
}

TEST_F(GameViewTest, ABoardThatWasSavedCompleteEndsAtOnce) {
  playCatAndCow();
  drop(1, besideCat());
  engine::Json& groups = saves.back()["tileGroups"];
  // Puts O and W right below C, so that the saved board is already solved.
  groups[2]["row"] = engine::toWhole(groups[0]["row"]) + 1;
  groups[2]["col"] = groups[0]["col"];
  MidPuzzleProgressManager::savePuzzleProgress(*gameInitData, saves.back());
  show();
  // A solved board still opens with its clue and ends when play starts.
  EXPECT_TRUE(isInState(GameStates::VIEWING_CLUE));
  start();
  EXPECT_TRUE(isInState(GameStates::FINISHED));
}

TEST_F(GameViewTest, PiecesInMotionAreNeverSentToTheSameCells) {
  playCatAndCow();
  // Both fingers carry their pieces to the same cells. Group 2 covers two cells, one below the
  // other, so the single T has to avoid both.
  const Coords place = group(0).coords().plus({6, 0});
  press(1, 1);
  press(2, 2);
  carry(1, place);
  carry(2, place);
  driver().lift(1);
  driver().lift(2);  // while the other still settles
  driver().wait(0.5);
  const Coords one = group(1).coords(), two = group(2).coords();
  EXPECT_NE(one, two);
  EXPECT_NE(one, two.below());
  EXPECT_TRUE(view->table().model().updateModelMapFromTiles().empty());
}

TEST_F(GameViewTest, ANewFingerLandsWhatStillSettles) {
  playCatAndCow();
  press(1, 1);
  carry(1, besideCat());
  driver().lift(1);
  // No time passes after the lift, so T is still on its way. The new touch has to land it first,
  // and the finger then holds the joined piece.
  press(1, 0);
  EXPECT_EQ(group(0).piece(), group(1).piece()) << "the touched piece has grown meanwhile";
  // The drop guide shows where the held piece would land, so the target is counted from there.
  carry(1, group(0).piece()->dropGuideClone()->coords().plus({4, 4}));
  driver().lift(1);
  driver().wait(0.5);
  // The groups have moved together and kept their distance.
  EXPECT_EQ(group(1).coords(), group(0).coords().plus({0, 2}));
}

TEST_F(GameViewTest, TouchesThatAreTakenAwayLeaveNoPieceInTheAir) {
  playCatAndCow();
  press(1, 1);
  carry(1, besideCat());
  press(2, 2);
  // Both pieces are in the air. Suspending must set them down, and T, carried to its place, must
  // still complete its word.
  driver().suspend();
  EXPECT_EQ(group(0).piece(), group(1).piece());
  EXPECT_TRUE(view->table().model().allTilesAreInBounds());
  driver().resume();
  drop(2, group(0).coords().below());
  EXPECT_TRUE(isInState(GameStates::FINISHED));
}

TEST_F(GameViewTest, ThePieceInTheHandLandsWhenTheScreenTurns) {
  playCatAndCow();
  drop(1, besideCat());
  press(2, 2);
  carry(2, group(0).coords().below());
  // The new sizes have to be in place before the signal makes the view lay itself out again.
  Dimentions::setupGameDimentions(1136, 640);
  AppMain::instance().resizeSignal.dispatch();
  driver().wait(0.5);
  EXPECT_TRUE(isInState(GameStates::FINISHED)) << "it was the last one";
}

TEST_F(GameViewTest, EndsWhileAnotherFingerHoldsAFinishedWord) {
  play({"CAT", "   ", "DOG"}, {"001", "   ", "222"});
  // DOG is complete from the start as group 2, so moving it completes nothing. With CAT as the
  // sole word left, finger 1 ends the puzzle while finger 2 holds DOG.
  drop(2, group(0).coords().plus({6, 0}));  // a word by itself
  press(2, 2);
  press(1, 1);
  carry(1, besideCat());
  driver().lift(1);
  // The count covers the whole process, so it is compared with its value from just before the end
  // of the puzzle.
  const int errors = engine::UncaughtErrors::count();
  driver().wait(3);
  EXPECT_TRUE(isInState(GameStates::FINISHED));
  EXPECT_TRUE(view->table().model().allTilesAreInBounds());
  EXPECT_EQ(finishes, 1);
  EXPECT_EQ(engine::UncaughtErrors::count(), errors);
}

TEST_F(GameViewTest, AWordFoundWhileAPieceIsHeldIsSavedAfterwards) {
  playCatAndCow();
  press(2, 2);
  drop(1, besideCat());
  // Nothing is saved while group 2 is in the air. The word found meanwhile is saved once that
  // finger lifts.
  EXPECT_THAT(saves, IsEmpty());
  driver().lift(2);
  driver().wait(0.5);
  EXPECT_EQ(saves.size(), 1u);
  drop(2, group(2).coords().plus({1, 3}));
  EXPECT_EQ(saves.size(), 2u) << "from then on every landing saves";
}

TEST_F(GameViewTest, JigsawPiecesJoinedWhileAnotherIsHeldAreSavedAfterwards) {
  launch({"JJ", "JJ"}, {"01", "22"});
  // Has to be set before show(), which builds the view for the kind of game.
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  press(2, 2);
  drop(1, group(0).coords().right());
  EXPECT_THAT(saves, IsEmpty());
  driver().lift(2);
  driver().wait(0.5);
  EXPECT_EQ(saves.size(), 1u);
  drop(2, group(2).coords().plus({3, 3}));
  EXPECT_EQ(saves.size(), 1u) << "moved pieces alone are not worth it";
}

TEST_F(GameViewTest, AFalseSolutionIsHeardAndJoinsNothing) {
  play({"TOE T", "    O", "    T"}, {"001 2", "    2", "    3"});
  // TOE runs across and TOT down. Group 3 is the last T of TOT, and beside the T and O of group 0
  // it spells a right answer with the wrong pieces, so it must not be joined.
  takeSounds();
  // TO and T also read TOT.
  drop(3, group(0).coords().plus({0, 2}));
  EXPECT_THAT(takeSounds(), ElementsAre("tile_pickup2", "error3", "tile_drop"));
  EXPECT_NE(group(0).piece(), group(3).piece());
}

TEST_F(GameViewTest, AJigsawEndsWhenOnePieceIsLeft) {
  launch({"JJ", "JJ"}, {"01", "22"});
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  takeSounds();
  drop(1, group(0).coords().right());
  EXPECT_EQ(group(0).piece(), group(1).piece());
  EXPECT_THAT(takeSounds(), ElementsAre("tile_pickup2", "rising3"));
  // With this the three groups have become one piece, which is what ends a jigsaw.
  drop(2, group(0).coords().below());
  EXPECT_TRUE(isInState(GameStates::FINISHED));
}

TEST_F(GameViewTest, TheBoardScrollsUnderAPieceAtTheEdgeOfTheScreen) {
  playCatAndCow();
  press(1, 1);
  press(2, 2);
  // Finger 2 holds its piece near the bottom, which would scroll the board upwards. Finger 1 was
  // first and is at the left edge, so the board moves sideways only.
  driver().move(2, {300, 560});
  driver().move(1, {10, 300});
  const engine::Point before = view->table().scene().camera->position();
  driver().wait(0.5);
  const engine::Point moved = view->table().scene().camera->position() - before;
  EXPECT_GT(moved.x, 30) << "the first piece decides";
  EXPECT_EQ(moved.y, 0);
  // The piece has to stay under the finger while the board moves below it. The type of the
  // argument matters: a std::size_t names a group, while Coords name a cell.
  EXPECT_NEAR(placeOf(std::size_t{1}).x, 10, 5);
}

TEST_F(GameViewTest, ADoubleTapComesCloserAndThenShowsAllPieces) {
  playCatAndCow();
  const auto isSeen = [this](std::size_t group) {
    const double x = placeOf(group).x;
    return x > 0 && x < 320;
  };
  const auto doubleTap = [this] {
    // Two quick taps on the same spot make one double tap.
    for (int tap = 0; tap < 2; ++tap) driver().tap(engine::Point{100, 500});
    driver().wait(1);
  };
  doubleTap();
  EXPECT_DOUBLE_EQ(view->table().scene().camera->scaleX(), 1);
  EXPECT_FALSE(isSeen(0) && isSeen(2));
  doubleTap();
  EXPECT_TRUE(isSeen(0) && isSeen(1) && isSeen(2));
}

TEST_F(GameViewTest, AfterAWordTheCameraFindsPiecesThatWereOffTheScreen) {
  playCatAndCow();
  // Spreads the pieces, so that after zooming in on group 2 and dragging the board upwards group 0
  // is under the header, which ends at y = 43.
  drop(2, group(0).coords().plus({3, 1}));
  drop(1, group(0).coords().plus({3, 4}));
  for (int tap = 0; tap < 2; ++tap) driver().tap(placeOf(std::size_t{2}));
  driver().wait(1);
  driver().drag({160, 520}, {160, 120}, 0.3);
  driver().wait(1);
  ASSERT_LT(placeOf(std::size_t{0}).y, 43) << "under the header";
  press(1, 1);
  carry(1, besideCat());
  driver().lift(1);
  driver().wait(2);
  EXPECT_EQ(group(0).piece(), group(1).piece());
  // Joining a piece that is partly hidden makes the camera bring it back into view.
  EXPECT_GT(placeOf(std::size_t{0}).y, 43);
}

TEST_F(GameViewTest, ThePlayersZoomOutlivesAPause) {
  playCatAndCow();
  for (int tap = 0; tap < 2; ++tap) driver().tap(engine::Point{100, 500});
  driver().wait(1);
  const engine::Sprite& camera = *view->table().scene().camera;
  const double zoom = camera.scaleX();
  driver().suspend();
  driver().resume();
  // The sizes are as before, so the signal alone must not reset the player's zoom. A real change
  // of the screen, below, does fit the board anew.
  AppMain::instance().resizeSignal.dispatch();  // as whenever the game comes back
  driver().wait(1);
  EXPECT_EQ(camera.scaleX(), zoom);

  Dimentions::setupGameDimentions(1136, 640);
  AppMain::instance().resizeSignal.dispatch();
  driver().wait(1);
  EXPECT_NE(camera.scaleX(), zoom);
}

// Keeps the tool tip it hands out, so that a test can ask whether it is still showing.
class ScriptedTutorial : public Tutorial {
 public:
  std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData&) override {
    toolTip =
        engine::make<TutorialToolTip>("Join two pieces", TutorialToolTip::Place{60, 60, 100, 100});
    toolTip->showAtGameStart = true;
    return toolTip;
  }
  std::shared_ptr<TutorialToolTip> toolTip;
};

TEST_F(GameViewTest, AJigsawsToolTipLeavesWhenPiecesJoin) {
  const auto tutorial = engine::provide<Tutorial, ScriptedTutorial>();
  launch({"JJ", "JJ"}, {"01", "22"});
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  EXPECT_TRUE(tutorial->toolTip->showing());
  drop(1, group(0).coords().right());
  EXPECT_FALSE(tutorial->toolTip->showing());
}

TEST_F(GameViewTest, TheScreenMayTurnWhilePlayBegins) {
  launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  show();
  driver().tap(engine::Point{160, 300});
  driver().wait(0.2);
  // Makes sure that the turn comes in the middle of the opening zoom and not after it.
  ASSERT_TRUE(view->table().camera().isZoomingToStart());
  Dimentions::setupGameDimentions(1136, 640);
  AppMain::instance().resizeSignal.dispatch();
  // The turn cuts the zoom short, and the player must then have control of the camera at once, as
  // if the zoom had ended by itself.
  EXPECT_FALSE(view->table().camera().isZoomingToStart());
  EXPECT_TRUE(view->table().camera().isFreeTransformEnabled());
}

TEST_F(GameViewTest, CanBeSolvedWithAPieceInTheHandAndClosedAtAnyTime) {
  playCatAndCow();
  press(1, 1);
  view->solvePreview();
  EXPECT_TRUE(isInState(GameStates::FINISHED));
  // Solving it this way is no progress to keep, even with a piece in the hand.
  EXPECT_THAT(saves, IsEmpty());

  // The moments reach from the first touch on the clue to well into play. At each one the view is
  // destroyed, twice, with a finger down. The lift and the wait that follow must not reach the
  // destroyed view.
  for (const double seconds : {0.0, 0.1, 0.6, 1.5}) {
    show();
    driver().tap(engine::Point{160, 300});
    driver().wait(seconds);
    driver().press(1, placeOf(std::size_t{0}));
    view->destroy();
    view->destroy();
    driver().lift(1);
    driver().wait(3);
  }
  EXPECT_EQ(engine::UncaughtErrors::count(), 0);
}

// Makes no views but notes which kind was asked for, in order.
class ScriptedKinds : public GameViewKinds {
 public:
  std::shared_ptr<GameView> createEditor(const std::shared_ptr<GameInitData>&) override {
    made += "editor ";
    return nullptr;
  }
  std::shared_ptr<GameView> createTutorial(const std::shared_ptr<GameInitData>&) override {
    made += "tutorial ";
    return nullptr;
  }
  std::string made;
};

TEST_F(GameViewTest, OtherKindsServeTheEditorAndTheFirstPuzzle) {
  const auto kinds = engine::provide<GameViewKinds, ScriptedKinds>();
  launch({"CAT"}, {"001"});
  gameInitData->packData->id = "trv_b01_00";
  // The first pack alone is not enough: for another index the ordinary view is made and nothing is
  // noted.
  EXPECT_TRUE(GameView::instantiate(gameInitData));
  EXPECT_EQ(kinds->made, "");
  gameInitData->puzzleData->index = 0;
  GameView::instantiate(gameInitData);
  // The launch is still that of the first puzzle, so the editor goes before the tutorial.
  gameInitData->isEditMode = true;
  GameView::instantiate(gameInitData);
  EXPECT_EQ(kinds->made, "tutorial editor ");
}

// Keeps the titles and the latest answer callback, so that a test presses a button when it likes,
// even after the view is gone.
class ScriptedPopups : public Dialogs {
 public:
  void showDialog(const std::string& title, const std::string&, const std::vector<std::string>&,
                  const engine::Callback<int>& pressed) override {
    titles.push_back(title);
    press = pressed;
  }
  std::vector<std::string> titles;
  engine::Callback<int> press;
};

class ScriptedShuffle : public DailyShuffle {
 public:
  void abandonLatestPuzzle() override { ++abandoned; }
  int abandoned = 0;
};

TEST_F(GameViewTest, WarnsOfPuzzlesThatPlayersMade) {
  const auto popups = engine::provide<Dialogs, ScriptedPopups>();
  const auto shuffle = engine::provide<DailyShuffle, ScriptedShuffle>();
  launch({"CAT"}, {"001"});
  gameInitData->isUGCPuzzle = true;
  gameInitData->referer = PuzzleReferer::SHUFFLE;
  PuzzleData& puzzle = *gameInitData->puzzleData;

  puzzle.innapropriate = 1;
  show();
  EXPECT_THAT(popups->titles, ElementsAre("NOT CHECKED YET"));
  // Button 1 stays with the puzzle and button 0 leaves it.
  popups->press(1);
  EXPECT_EQ(exits, 0);
  popups->press(0);
  EXPECT_EQ(exits, 1);

  // The puzzle still counts as unchecked, so being removed is the warning that goes first.
  puzzle.removed = true;
  show();
  popups->press(0);
  EXPECT_EQ(popups->titles.back(), "PUZZLE REMOVED");
  EXPECT_EQ(exits, 2);
  EXPECT_EQ(shuffle->abandoned, 1);

  // With a group that has no tiles the view can't be built, and this message goes before the one
  // for a removed puzzle.
  puzzle.tileGroups[1]["tiles"] = nullptr;
  show();
  popups->press(0);
  EXPECT_EQ(popups->titles.back(), "OOPS...") << "a board that can't be built";
  EXPECT_EQ(exits, 3);
}

TEST_F(GameViewTest, IsHeardUntilItIsGoneAndNoLonger) {
  const auto popups = engine::provide<Dialogs, ScriptedPopups>();
  launch({"CAT"}, {"001"});
  gameInitData->isUGCPuzzle = true;
  gameInitData->puzzleData->removed = true;
  show();
  start();
  // The popup about the removed puzzle is still unanswered. No time passes from here to destroy(),
  // yet the finish must have been reported once.
  view->solvePreview();
  LaunchImages::of(*gameInitData);
  view->destroy();
  // The view gives up the images when it is destroyed, although this test still holds the launch
  // data.
  EXPECT_FALSE(gameInitData->puzzleImages) << "the launch may live on";
  EXPECT_EQ(finishes, 1);
  popups->press(0);
  EXPECT_EQ(exits, 0) << "a late answer would close the next puzzle";
}

TEST_F(GameViewTest, PopupsHideWhatLiesOverTheBoard) {
  playCatAndCow();
  Dialogs::instance().onShowPopup.dispatch(false);
  EXPECT_FALSE(view->gameHud().visible());
  Dialogs::instance().onHidePopup.dispatch();
  EXPECT_TRUE(view->gameHud().visible());
}

TEST_F(GameViewTest, BehindAPopupATurnedBoardIsShownWholeAtOnce) {
  for (const bool finished : {false, true}) {
    // The round before has left the screen on its side, so each one starts upright again.
    Dimentions::setupGameDimentions(640, 1136);
    playCatAndCow();
    if (finished) view->solvePreview();
    // Lets all movement of the opening or of the ending come to rest before the screen turns.
    driver().wait(2);
    Dialogs::instance().onShowPopup.dispatch(false);
    Dimentions::setupGameDimentions(1136, 640);
    AppMain::instance().resizeSignal.dispatch();
    // Taken right after the signal and compared a second later: if the board slid into place
    // instead of jumping there, the two would differ.
    const engine::Point place = placeOf(group(0).coords());
    driver().wait(1);
    EXPECT_LT((placeOf(group(0).coords()) - place).length(), 0.5) << finished;
  }
}

}  // namespace tarso
