/*
 * Plays fingers on a small stage and checks which display objects hear of them, in which phase and
 * in which order. Calls such as began, moved and ended hand in what the fingers do, and deliver,
 * given a time in seconds, passes it on to the listeners. Listeners made by the fixture write one
 * line per event into a shared list, so comparing that list checks the route through the tree as
 * well as the grouping of fingers.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/display/Mask.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/display/TouchInput.h"

namespace engine {
namespace {

using testing::ElementsAre;

struct TouchInputTest : testing::Test {
  std::shared_ptr<Stage> stage = make<Stage>();
  std::shared_ptr<Sprite> board = stage->addChild(make<Sprite>());
  std::shared_ptr<Quad> piece = board->addChild(make<Quad>(50, 50));
  std::vector<std::string> told;

  void listen(DisplayObject& object, const std::string& name) {
    object.touched.add([this, &object, name](TouchEvent& event) {
      std::string line = name;
      // The number of the phase is the index here, so the words must stand in the order of the
      // values of TouchPhase.
      const char* names[] = {" began", " moved", " stays", " ended", " cancelled"};
      for (const auto& touch : event.touches(object)) {
        line += names[static_cast<int>(touch->phase)] + std::to_string(touch->finger);
      }
      told.push_back(line);
    });
  }
};

TEST_F(TouchInputTest, KeepsATouchWithItsFirstAncestorsWhenTheTargetMovesAway) {
  listen(*board, "board");
  const auto dragging = stage->addChild(make<Sprite>());
  stage->touches().began(1, {10, 10});
  stage->touches().deliver(0);
  // The piece leaves the board between two deliveries. The board must still hear the rest, as the
  // ancestors were settled when the touch began.
  dragging->addChild(piece);
  stage->touches().moved(1, {300, 300});
  // Moved and ended wait for the same deliver, yet the board is told of them in two events, so
  // neither phase swallows the other.
  stage->touches().ended(1, {301, 300});
  stage->touches().deliver(0);
  EXPECT_THAT(told, ElementsAre("board began1", "board moved1", "board ended1"));
}

TEST_F(TouchInputTest, TellsAListenerOnceOfSeveralFingers) {
  listen(*board, "board");
  const auto second = board->addChild(make<Quad>(50, 50));
  second->setX(60);
  stage->touches().began(1, {10, 10});
  stage->touches().began(2, {70, 10});
  stage->touches().deliver(0);
  // Finger 1 does nothing in this round and is therefore listed as staying, beside finger 2 in one
  // line.
  stage->touches().moved(2, {80, 10});
  stage->touches().deliver(0);
  stage->touches().cancelAll();
  // This finger was cancelled already, so its end must add no line.
  stage->touches().ended(1, {10, 10});
  stage->touches().deliver(0);
  EXPECT_THAT(told, ElementsAre("board began1 began2", "board stays1 moved2",
                                "board cancelled1 cancelled2"));
}

TEST_F(TouchInputTest, CancelsOnceWhenAListenerHasAllCancelled) {
  const auto second = board->addChild(make<Quad>(50, 50));
  second->setX(60);
  listen(*piece, "piece");
  listen(*second, "second");
  listen(*board, "board");
  // Added after the listener that writes, so "piece began1" is told before everything is
  // cancelled. The board and the second quad then hear of the cancelling without having heard a
  // beginning.
  piece->touched.addOnce([&] { stage->touches().cancelAll(); });  // an advert covers the game
  stage->touches().began(1, {10, 10});
  stage->touches().began(2, {70, 10});
  stage->touches().deliver(0);
  EXPECT_THAT(told, ElementsAre("piece began1", "piece cancelled1", "board cancelled1 cancelled2",
                                "second cancelled2"));
}

TEST_F(TouchInputTest, IgnoresTheSecondTapOfTwoOnWhatTheFirstOneBroughtUp) {
  const auto tapAt = [this](double seconds) {
    stage->touches().began(1, {10, 10});
    stage->touches().ended(1, {10, 10});
    stage->touches().deliver(seconds);
  };
  int presses = 0, answers = 0;
  const auto button = board->addChild(make<Sprite>());
  const auto off = button->addChild(make<Quad>(50, 50));
  button->touched.add([&](TouchEvent& event) {
    if (!event.touch(*button, TouchPhase::Ended)) return;
    off->setVisible(false);  // it shows another picture, and is the same button
    button->addChild(make<Quad>(50, 50));
    if (++presses < 2) return;
    stage->addChild(make<Quad>(50, 50))->touched.add([&answers] { ++answers; });
  });
  tapAt(1);
  tapAt(1.1);
  EXPECT_EQ(presses, 2);
  // Comes 0.1 seconds after the press that brought up the new quad and must not count; the tap at
  // 1.5, 0.4 seconds after that press, does.
  tapAt(1.2);
  EXPECT_EQ(answers, 0) << "nobody has read it yet";
  tapAt(1.5);
  // The listener counts events and not taps, and one tap can bring several, hence no exact number.
  EXPECT_GT(answers, 0);
}

TEST_F(TouchInputTest, FallsThroughWhatTakesNoTouches) {
  const auto cover = stage->addChild(make<Quad>(50, 50));
  const auto targetAt = [&](double x) {
    stage->touches().began(1, {x, 10});
    stage->touches().deliver(0);
    const auto target = stage->touches().touches().front()->target();
    // Leaves no finger down, so that front() is the new touch in the next call.
    stage->touches().cancelAll();
    return target.get();
  };
  cover->setAlpha(0);
  EXPECT_EQ(cover.get(), targetAt(10));
  cover->setTouchable(false);
  EXPECT_EQ(piece.get(), targetAt(10));
  cover->setTouchable(true);
  cover->setMask(Mask::rectangle({0, 0, 20, 20}));
  // The mask ends at 20, so a touch at 30 misses the cover and reaches the piece beneath.
  EXPECT_EQ(piece.get(), targetAt(30));
  board->setVisible(false);
  EXPECT_EQ(stage.get(), targetAt(30));
  cover->clearMask();
  cover->setScale(0);
  EXPECT_EQ(stage.get(), targetAt(10)) << "there is nothing to touch";
}

TEST_F(TouchInputTest, LetsAListenerStopTheWayUpAndDestroyWhatWasTouched) {
  listen(*board, "board");
  piece->touched.add([&](TouchEvent& event) {
    piece->destroy();
    // Gives up the fixture's own reference while the piece's listener is still running; the event
    // has to stay usable for the next line.
    piece.reset();
    event.stopPropagation();
  });
  stage->touches().began(1, {10, 10});
  stage->touches().deliver(0);
  EXPECT_TRUE(told.empty());
  EXPECT_TRUE(board->children().empty());
}

}  // namespace
}  // namespace engine
