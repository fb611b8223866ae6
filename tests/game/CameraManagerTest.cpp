/*
 * Drives the camera of the game board with scripted fingers, a wheel and a clock that moves one
 * frame at a time. The camera works by moving and scaling the container, so the tests read the
 * result from the container's position and scale. Two quads fill the container, and touches on the
 * upper one, the table, are handed to the camera. Gestures take effect after both
 * setupZoomAndPanGestures and enableFreeTransform, while framings work without them.
 */
#include <gtest/gtest.h>

#include "engine/display/Quad.h"
#include "engine/motion/AnimationClock.h"
#include "game/CameraManager.h"
#include "tests/GameScreen.h"

namespace tarso {

/// A board of 34 x 34 cells on a screen of 320 x 568 points with 2 pixels each. The lower half of
/// the board is the table; fingers on the upper half lie on a piece.
struct CameraManagerTest : GameScreen {
  // 1088 points, so at scale 1 the board is larger than the screen in both directions.
  static constexpr double BOARD = 34 * 32;

  void SetUp() override {
    // The mask is static and some tests widen it, so it is set anew for each test, before the zoom
    // bounds are worked out from it.
    CameraManager::MASK_WIDTH = 320;
    CameraManager::MASK_HEIGHT = 568;
    stage().addChild(container);
    container->addChild(engine::make<engine::Quad>(BOARD, BOARD));
    table = container->addChild(engine::make<engine::Quad>(BOARD, BOARD));
    // At the start the container stands at y = -260, which puts the top of the table at 544 - 260
    // = 284, the middle of the screen. A finger at y = 500 is on the table and one at y = 100 is
    // not.
    table->setY(BOARD / 2);
    camera = engine::make<CameraManager>(container, BOARD, BOARD);
    camera->resetZoomScaleBounds();
    camera->zoomToStartComplete.add([this] { ++starts; });
    table->touched.add(
        [this](engine::TouchEvent& event) { camera->setBgTouches(event.touches(*table)); });
  }

  // Takes the places of all fingers now on the screen, where the index is the finger's id, and
  // compares their number with that of the last call. With one finger down and two places given,
  // finger 0 moves and finger 1 begins. A shorter list lifts the last fingers and an empty one
  // lifts all. Each call also runs one frame.
  void fingers(std::vector<engine::Point> places) {
    engine::TouchInput& touches = stage().touches();
    for (int i = 0; i < static_cast<int>(std::max(places.size(), down)); ++i) {
      if (i >= static_cast<int>(places.size()))
        touches.ended(i, {});
      else if (i >= static_cast<int>(down))
        touches.began(i, places[i]);
      else
        touches.moved(i, places[i]);
    }
    down = places.size();
    touches.deliver(0);
    frame();
  }

  void frame(int times = 1, engine::Point autoScroll = {}) {
    for (int i = 0; i < times; ++i) {
      engine::AnimationClock::stage().advance(1.0 / 60);
      // The camera is told whether play is under way, which it is not while it still zooms to the
      // start.
      camera->update(!camera->isZoomingToStart(), autoScroll);
    }
  }

  // Measures against the fixture's 320 x 568 screen, whatever the mask is, and allows for
  // rounding.
  bool coversScreen() const {
    const engine::Rect board = {container->x(), container->y(), BOARD * container->scaleX(),
                                BOARD * container->scaleX()};
    return board.left() <= 0.001 && board.top() <= 0.001 && board.right() >= 319.999 &&
           board.bottom() >= 567.999;
  }

  const std::shared_ptr<engine::Sprite> container = engine::make<engine::Sprite>();
  std::shared_ptr<engine::Quad> table;
  std::shared_ptr<CameraManager> camera;
  std::size_t down = 0;
  int starts = 0;
};

TEST_F(CameraManagerTest, FramesTilesInTheFreePartOfTheScreen) {
  const engine::Rect tiles = {400, 300, 100, 50};
  const ScreenPadding padding = {.top = 68, .right = 20};
  // The padding leaves 300 x 500 points, and the margin of 50 on each side makes the tiles 200 x
  // 150. The smaller of 300 / 200 and 500 / 150 is 1.5. The tiles' centre (450, 325) then lies in
  // the middle of the free part, at (150, 68 + 250).
  const CameraData data = camera->getTargetCameraDataToFitTiles(tiles, -1, -1, 50, padding);
  EXPECT_EQ(data.targetScale, 1.5);
  EXPECT_EQ(data.targetX + 450 * 1.5, 150);
  EXPECT_EQ(data.targetY + 325 * 1.5, 68 + 250);
  EXPECT_EQ(camera->getTargetCameraDataToFitTiles({0, 0, 5000, 5000}).targetScale,
            camera->minZoomScaleSnap());
  // In an area of 800 x 800 the same tiles fit at 800 / 200 = 4. The last argument lifts the limit
  // on the scale.
  EXPECT_EQ(camera->getTargetCameraDataToFitTiles(tiles, 800, 800, 50, {}, false).targetScale, 4);
}

TEST_F(CameraManagerTest, AMoveEndsInsideTheBoard) {
  // Centring this corner would show what lies beyond the board, so the camera has to stop at x =
  // 0.
  const CameraData corner = camera->getTargetCameraDataToFitTiles({0, 0, 64, 64});
  for (const auto move : {CameraManager::Move::Instant, CameraManager::Move::Toggle,
                          CameraManager::Move::SlowDrift}) {
    // Takes the camera away from the corner, so that each kind of move has a way to go.
    camera->zoomAndPanForClue();
    camera->zoomAndPanTo(corner, move);
    for (int i = 0; i < 300; ++i) {
      frame();
      ASSERT_TRUE(coversScreen());
    }
    EXPECT_FALSE(camera->isToggleZooming() || camera->isSlowDrifting());
    EXPECT_NEAR(container->x(), 0, 1);
    EXPECT_GT(container->scaleX(), 1.3) << "a drift ends near its target";
  }
}

TEST_F(CameraManagerTest, TheBoardCanBePulledOutFromUnderTheHeader) {
  camera->setCoveredAbove(83);
  camera->zoomAndPanTo(camera->getTargetCameraDataToFitTiles({0, 0, 64, 64}),
                       CameraManager::Move::Instant);
  frame();
  EXPECT_EQ(container->y(), 83);
  for (int i = 0; i < 60; ++i) {
    const double before = container->y();
    // Repeated in each frame with the same value, which must neither restart nor hold up the slide
    // from 83 to 43.
    camera->setCoveredAbove(43);
    frame();
    ASSERT_GE(container->y(), before - 5) << "it jumps";
  }
  EXPECT_EQ(container->y(), 43);
}

TEST_F(CameraManagerTest, PlayStartsWhereTheDriftWouldHaveLed) {
  camera->zoomAndPanForClue();
  const CameraData data = camera->getTargetCameraDataToFitTiles({500, 500, 200, 200});
  for (const int frames : {40, 10}) {
    camera->zoomAndPanTo(data, CameraManager::Move::SlowDrift);
    // Takes over from a drift that has barely begun and must still lead to the drift's own target.
    camera->zoomToStart();
    starts = 0;
    frame(frames);
    // However far the zoom has come, the camera must stand at the target afterwards and the
    // completion must be signalled exactly once.
    camera->abortZoomToStart();
    frame();
    EXPECT_EQ(starts, 1);
    EXPECT_NEAR(container->x(), data.targetX, 1e-6);
    EXPECT_EQ(container->scaleX(), data.targetScale);
  }
}

TEST_F(CameraManagerTest, FollowsAFingerOnTheTableAndGlidesOn) {
  camera->setupZoomAndPanGestures();
  fingers({{160, 500}});
  fingers({{160, 480}});
  fingers({{160, 470}});
  const double before = container->y();
  EXPECT_EQ(before, -(BOARD - 568) / 2) << "not before play has started";
  fingers({});

  camera->enableFreeTransform();
  fingers({{160, 500}});
  fingers({{160, 490}});
  fingers({{160, 480}});
  fingers({{150, 470}});
  EXPECT_TRUE(camera->userIsPanningOrZooming());
  // The finger has gone 30 points up but the board 20, since the first 10 pass before the pan
  // takes hold.
  EXPECT_EQ(container->y(), before - 20);
  fingers({});
  frame(60);
  EXPECT_NEAR(container->y(), before - 20 - 30, 0.01) << "three times the last movement";

  fingers({{160, 500}});
  fingers({{160, 490}});
  fingers({{160, 480}});
  // Two frames without movement are enough to cancel the glide, though the last movement was again
  // 10 points.
  frame(2);
  const double still = container->y();
  fingers({});
  frame(60);
  EXPECT_EQ(container->y(), still) << "the finger had come to rest";

  fingers({{160, 100}});
  fingers({{160, 90}});
  fingers({{160, 80}});
  EXPECT_EQ(container->y(), still) << "this one holds a piece";
}

TEST_F(CameraManagerTest, AFramingIsNotCarriedOffByAnEarlierSwipe) {
  camera->setupZoomAndPanGestures();
  camera->enableFreeTransform();
  fingers({{160, 500}});
  fingers({{160, 470}});
  fingers({{160, 440}});
  // Lifted in full swing, so a glide is under way when the framing comes.
  fingers({});
  const CameraData data = camera->getTargetCameraDataToFitTiles({500, 500, 200, 200});
  camera->zoomAndPanTo(data, CameraManager::Move::Instant);
  frame(60);
  EXPECT_EQ(container->y(), data.targetY);
}

TEST_F(CameraManagerTest, ComesBackToTheLimitsAfterAPinch) {
  camera->setupZoomAndPanGestures();
  camera->enableFreeTransform();
  // Moves two fingers symmetrically about x = 160 in 20 steps. The board may be stretched beyond
  // its resting limit up to scale 2, but must cover the screen throughout, which keeps the scale
  // above 568 / 1088, about 0.52.
  const auto pinch = [&](double from, double to) {
    fingers({{160 - from, 450}, {160 + from, 450}});
    for (int i = 1; i <= 20; ++i) {
      const double spread = from + (to - from) * i / 20;
      fingers({{160 - spread, 450}, {160 + spread, 450}});
      ASSERT_TRUE(coversScreen());
      ASSERT_LE(container->scaleX(), 2);
    }
  };
  pinch(40, 150);
  EXPECT_GT(container->scaleX(), 1.5);
  fingers({});
  frame(60);
  EXPECT_EQ(container->scaleX(), 1.5);
  for (int i = 0; i < 2; ++i) {
    pinch(150, 40);
    fingers({});
  }
  EXPECT_LT(container->scaleX(), camera->minZoomScaleSnap());
  frame(60);
  EXPECT_EQ(container->scaleX(), camera->minZoomScaleSnap());
  EXPECT_TRUE(camera->isAtMaxZoomOut());
}

TEST_F(CameraManagerTest, ADoubleTapZoomsOutNoFurtherThanTheBoardFillsAWideScreen) {
  // To fill 900 points, a board of 1088 needs a scale of at least 0.83.
  CameraManager::MASK_WIDTH = 900;
  camera->resetZoomScaleBounds();
  camera->toggleZoomOut({});
  frame(60);
  EXPECT_EQ(container->scaleX(), camera->minZoomScaleSnap());
}

TEST_F(CameraManagerTest, TheWheelZoomsAboutThePointerWithoutAFinger) {
  camera->setupZoomAndPanGestures();
  const auto turn = [&](double notches) {
    stage().touches().wheel({{100, 400}, 0, notches});
    stage().touches().deliver(0);
    frame(60);
  };
  turn(1);
  EXPECT_EQ(container->scaleX(), 1) << "not before play has started";
  camera->enableFreeTransform();
  // The point of the board beneath the pointer, which has to stay there while the scale changes.
  const engine::Point under = camera->stageToCamera({100, 400});
  turn(1);
  EXPECT_NEAR(container->scaleX(), 1.15, 0.01);
  EXPECT_NEAR((camera->stageToCamera({100, 400}) - under).length(), 0, 1e-6);
  turn(20);
  EXPECT_EQ(container->scaleX(), CameraManager::MAX_ZOOM_SCALE_SNAP);
  turn(-50);
  EXPECT_EQ(container->scaleX(), camera->minZoomScaleSnap());
  EXPECT_TRUE(coversScreen());
  // Filling 2000 points takes a scale of about 1.84, more than the 1.5 at which zooming in
  // otherwise ends. The lower limit has to win.
  CameraManager::MASK_WIDTH = 2000;
  camera->resetZoomScaleBounds();
  turn(-1);
  EXPECT_EQ(container->scaleX(), camera->minZoomScaleSnap()) << "beyond the most for other screens";
  camera->removeGestures();
  turn(1);
  EXPECT_EQ(container->scaleX(), camera->minZoomScaleSnap());
}

TEST_F(CameraManagerTest, LetsGoWhenTheSystemTakesTheTouches) {
  camera->setupZoomAndPanGestures();
  camera->enableFreeTransform();
  fingers({{160, 500}});
  fingers({{160, 480}});
  EXPECT_TRUE(camera->userIsPanningOrZooming());
  stage().touches().cancelAll();
  // No end of the touch is delivered after cancelAll, so the camera must be told to let go. The
  // fixture still counts one finger as down, so fingers() can't be used after this.
  camera->cancelGesture();
  EXPECT_FALSE(camera->userIsPanningOrZooming());
}

TEST_F(CameraManagerTest, ScrollsTowardsAPieceAtTheEdge) {
  camera->zoomAndPanTo(camera->getTargetCameraDataToFitTiles({0, 0, 64, 64}),
                       CameraManager::Move::SlowDrift);
  const double before = container->x();
  frame(1, {1.5, 0});
  // The board moves by 1.75 times the scroll given, and scrolling ends the drift.
  EXPECT_EQ(container->x(), before + 2.625);
  EXPECT_FALSE(camera->isSlowDrifting());
  EXPECT_EQ(camera->stageToCamera({160, 284}), camera->screenCenterPoint());
}

}  // namespace tarso
