/*
 * Draws small scenes and compares pixels, to show that the list kept from frame to frame matches
 * what the display objects say now. The tests change objects between calls of frame(), which
 * updates the stage and draws it into a target of its own. Where a scene is random,
 * stage->capture() gives the picture to compare with. Points of frame() are in pixels, twice the
 * stage units in which objects are placed.
 */
#include <gtest/gtest.h>

#include <functional>
#include <numbers>
#include <random>

#include "engine/display/DrawList.h"
#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "engine/display/Quad.h"
#include "engine/display/RenderTexture.h"
#include "engine/display/Stage.h"
#include "engine/display/filters/BlurFilter.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/display/filters/ShadowFilter.h"

namespace engine {
namespace {

// These are pixels, with alpha in the highest byte, then blue, green and red, whereas the colours
// of quads are written as 0xRRGGBB. NOTHING is the white to which frame() clears.
constexpr std::uint32_t RED = 0xFF0000FF, GREEN = 0xFF00FF00, BLUE = 0xFFFF0000,
                        NOTHING = 0xFFFFFFFF;

struct DrawListTest : testing::Test {
  std::shared_ptr<Stage> stage = make<Stage>();

  void SetUp() override {
    // 40 units on 80 pixels make a scale of 2, so a quad from 10 to 30 covers the pixels from 20
    // to 60.
    stage->setStageSize(40, 40);
    stage->setViewport({0, 0, 80, 80});
  }

  /// What the stage shows, through the list that it keeps from frame to frame.
  Bitmap frame() {
    GraphicsDevice& device = GraphicsDevice::instance();
    const auto target = device.createTarget(80, 80);
    // The list has to be brought up to date before it is drawn. The target is set before the
    // clear, which would otherwise wipe another one.
    stage->update();
    device.setTarget(target);
    device.clear(WHITE, 1);
    stage->draw();
    return device.read(target);
  }

  std::shared_ptr<Quad> addQuad(double x, double y, double side, Colour colour) {
    const auto quad = stage->addChild(make<Quad>(side, side, colour));
    quad->setPosition(x, y);
    return quad;
  }
};

TEST_F(DrawListTest, DrawsInOrderAndFollowsEachChange) {
  const auto red = addQuad(0, 0, 20, 0xFF0000);
  const auto holder = stage->addChild(make<Sprite>());
  const auto green = holder->addChild(make<Quad>(20, 20, 0x00FF00));
  holder->setPosition(10, 10);
  // Red covers the pixels 0 to 40 and green, through its holder, 20 to 60. Both cover (30, 30) in
  // the next line, where the later child wins.
  EXPECT_EQ(RED, frame().at(10, 10));
  EXPECT_EQ(GREEN, frame().at(30, 30));
  holder->setPosition(20, 20);
  EXPECT_EQ(RED, frame().at(30, 30)) << "moved";
  EXPECT_EQ(GREEN, frame().at(70, 70));
  holder->setVisible(false);
  // The colour changes while nothing of the holder is drawn, so the list has to catch up when it
  // is shown again.
  green->setColour(0x0000FF);
  EXPECT_EQ(NOTHING, frame().at(70, 70)) << "hidden";
  holder->setVisible(true);
  EXPECT_EQ(BLUE, frame().at(70, 70)) << "changed while hidden";
  red->setPosition(20, 20);
  // Index 1 is the last of the two children, so red is now drawn over the holder.
  stage->setChildIndex(red.get(), 1);
  EXPECT_EQ(RED, frame().at(70, 70)) << "raised";
  red->setAlpha(0);
  EXPECT_EQ(BLUE, frame().at(70, 70)) << "transparent";
  red->setAlpha(0.5);
  // Half of red over blue leaves 0x80 of red and 0x7F of blue. Over the white background, once the
  // holder is gone, red stays full and the other two channels fall to 0x7F.
  EXPECT_EQ(0xFF7F0080u, frame().at(70, 70)) << "half transparent";
  holder->removeFromParent();
  EXPECT_EQ(0xFF7F7FFFu, frame().at(70, 70)) << "removed";
}

TEST_F(DrawListTest, KnowsWhenNothingChanged) {
  const auto holder = stage->addChild(make<Sprite>());
  const auto quad = holder->addChild(make<Quad>(10, 10));
  // update tells whether the picture may differ since the last call. Setting a value that is
  // already there doesn't count, nor does a move inside a hidden parent.
  EXPECT_TRUE(stage->update());
  EXPECT_FALSE(stage->update());
  quad->setX(1);
  EXPECT_TRUE(stage->update());
  quad->setX(1);
  EXPECT_FALSE(stage->update());
  holder->setVisible(false);
  EXPECT_TRUE(stage->update());
  quad->setX(2);
  EXPECT_FALSE(stage->update()) << "nobody sees it";
}

TEST_F(DrawListTest, CutsToEachKindOfMask) {
  const auto quad = addQuad(0, 0, 40, 0xFF0000);
  Bitmap half(2, 1);
  // The left pixel alone is filled, so the picture lets the left half through when it is stretched
  // over the quad.
  half.row(0)[0] = 0xFFFFFFFF;
  // Masks are in stage units, the points in pixels. The circle has its centre at pixel (40, 40)
  // and a radius of 36: (40, 8) is 32 away and shown, (8, 8) about 45 away and cut. A section
  // begins at the top and grows clockwise, so a quarter shows the upper right and three quarters
  // leave out the upper left.
  const struct {
    Mask mask;
    Point shown, cut;
  } cases[] = {
      {Mask::rectangle({10, 10, 10, 10}), {30, 30}, {50, 30}},
      {Mask::circle({20, 20}, 18), {40, 8}, {8, 8}},
      {Mask::pie({20, 20}, 0.25), {60, 20}, {60, 60}},
      {Mask::pie({20, 20}, 0.75), {20, 60}, {20, 20}},
      {Mask::picture(Texture::create(half), {0, 0, 40, 40}), {10, 40}, {70, 40}},
  };
  for (const auto& c : cases) {
    quad->setMask(c.mask);
    const Bitmap picture = frame();
    // The distance of c from the start of the array is the number of the case that failed.
    EXPECT_EQ(RED, picture.at(int(c.shown.x), int(c.shown.y))) << &c - cases;
    EXPECT_EQ(NOTHING, picture.at(int(c.cut.x), int(c.cut.y))) << &c - cases;
    // A mask cuts what is seen but leaves the measured size alone.
    EXPECT_EQ(40, quad->width());
  }
  // 20.25 units are 40.5 pixels, the middle of column 40, where a stray line would cover the
  // tested pixel.
  quad->setMask(Mask::pie({20.25, 20}, 0));
  EXPECT_EQ(NOTHING, frame().at(40, 10)) << "no hairline where the section would begin";
  quad->setMask(Mask::rectangle({0, 0, 10, 40}));
  quad->setPivot(20, 20);
  quad->setPosition(20, 20);
  // A quarter turn clockwise about the centre takes the strip on the left to the top, so (70, 10)
  // is now inside it and (10, 70) is not.
  quad->setRotation(std::numbers::pi / 2);
  EXPECT_EQ(RED, frame().at(70, 10)) << "the mask turns with its holder";
  EXPECT_EQ(NOTHING, frame().at(10, 70));
}

TEST_F(DrawListTest, LeavesOutWhatMovesInsideAMaskBesideTheScreen) {
  addQuad(0, 0, 40, 0xFF0000);
  const auto row = stage->addChild(make<Sprite>());
  // The stage ends at 40, so the row and its mask lie wholly beside it.
  row->setX(50);
  row->setMask(Mask::rectangle({0, 0, 20, 20}));
  const auto content = row->addChild(make<Quad>(20, 20, 0x00FF00));
  frame();
  content->setX(1);
  EXPECT_EQ(RED, frame().at(79, 79));
  // Back on the stage, the row has to show its content, although that moved while it was out of
  // sight.
  row->setX(20);
  EXPECT_EQ(GREEN, frame().at(60, 20));
}

TEST_F(DrawListTest, CutsAShapeInsideAnotherOne) {
  const auto disc = stage->addChild(make<Sprite>());
  const auto holder = disc->addChild(make<Sprite>());
  const auto quad = holder->addChild(make<Quad>(40, 40, 0xFF0000));
  disc->setMask(Mask::circle({20, 20}, 20));
  holder->setMask(Mask::pie({20, 20}, 0.25));
  // Each point that is cut fails one mask alone: (77, 3) lies in the quarter but about 26 units
  // from the centre of a disc of 20, and (30, 50) lies in the disc but not in the quarter.
  EXPECT_EQ(RED, frame().at(50, 30));
  EXPECT_EQ(NOTHING, frame().at(77, 3)) << "outside the disc";
  EXPECT_EQ(NOTHING, frame().at(30, 50)) << "outside the section";
  quad->setColour(0x00FF00);
  EXPECT_EQ(GREEN, frame().at(50, 30)) << "changed within both";
  // The quarter still cuts, but the corner belongs to it and so appears. A later change of colour
  // has to reach the list in this new form too.
  disc->clearMask();
  EXPECT_EQ(GREEN, frame().at(77, 3));
  quad->setColour(0x0000FF);
  EXPECT_EQ(BLUE, frame().at(77, 3));
}

TEST_F(DrawListTest, CutsWhatIsFilteredInsideAnotherShape) {
  const auto holder = stage->addChild(make<Sprite>());
  const auto quad = holder->addChild(make<Quad>(40, 40, 0xFF0000));
  quad->setFilter(make<ColourFilter>());
  // The section has to cut the filtered quad first by itself and then together with the disc of
  // the holder.
  quad->setMask(Mask::pie({20, 20}, 0.25));
  EXPECT_EQ(NOTHING, frame().at(30, 50));
  holder->setMask(Mask::circle({20, 20}, 20));
  EXPECT_EQ(RED, frame().at(50, 30));
  EXPECT_EQ(NOTHING, frame().at(30, 50));
}

TEST_F(DrawListTest, FiltersWhatAnObjectShows) {
  const auto quad = addQuad(10, 10, 20, 0x808080);
  const auto colours = make<ColourFilter>();
  quad->setFilter(colours);
  // The filter changes after it was set, which has to reach the object. A quarter of 255 is about
  // 64, and 0x80 and 64 make 0xC0.
  colours->adjustBrightness(0.25);
  EXPECT_EQ(0xFFC0C0C0u, frame().at(40, 40));
  colours->reset();
  EXPECT_EQ(0xFF808080u, frame().at(40, 40)) << "shown again without touching the object";
  // The quad covers the pixels 20 to 60 and its shadow, moved by 5 units and not blurred, 30 to
  // 70. So 65 shows the shadow alone, 40 the quad above it and 75 neither.
  quad->setFilter(ShadowFilter::dropShadow(5, 0, 0x0000FF, 1, 0));
  EXPECT_EQ(BLUE, frame().at(65, 40));
  EXPECT_EQ(0xFF808080u, frame().at(40, 40));
  EXPECT_EQ(NOTHING, frame().at(75, 40));
  quad->setFilter(make<BlurFilter>(1, 1));
  // Pixel 20 is the left edge of the quad, where the blur mixes 0x80 with the white around it to
  // about 0xC0.
  const int edge = frame().at(20, 40) & 0xFF;
  EXPECT_NEAR(0xC0, edge, 8) << "half way between the quad and what lies around it";
}

TEST_F(DrawListTest, KeepsACachedFilterUntilItIsCleared) {
  const auto quad = addQuad(0, 0, 20, 0xFF0000);
  const auto filter = make<ColourFilter>();
  // A cached filter keeps its picture: a new position takes effect at once, but a new colour waits
  // for clearCache on the filter or filterAgain on the object.
  filter->setCached(true);
  quad->setFilter(filter);
  EXPECT_EQ(RED, frame().at(20, 20));
  quad->setColour(0x00FF00);
  quad->setX(20);
  EXPECT_EQ(RED, frame().at(60, 20)) << "moves as it was";
  filter->clearCache();
  EXPECT_EQ(GREEN, frame().at(60, 20));
  quad->setColour(0x0000FF);
  quad->filterAgain();
  EXPECT_EQ(BLUE, frame().at(60, 20));
}

TEST_F(DrawListTest, DrawsACachedFilterAgainWhenTheObjectGrows) {
  const auto holder = stage->addChild(make<Sprite>());
  holder->addChild(make<Quad>(20, 20, 0xFF0000));
  holder->addChild(make<Quad>(20, 20, 0x00FF00))->setX(20);
  const auto filter = make<ColourFilter>();
  filter->setCached(true);
  holder->setFilter(filter);
  // At this scale the 40 units of the holder shrink to 4 pixels. Stretched twentyfold at full
  // size, that picture would smear red and green into each other around pixel 40.
  holder->setScale(0.05);
  frame();
  holder->setScale(1);
  const Bitmap picture = frame();
  EXPECT_EQ(RED, picture.at(38, 20)) << "no blur between the two";
  EXPECT_EQ(GREEN, picture.at(41, 20));
}

TEST_F(DrawListTest, DrawsHiddenThingsIntoATextureWithoutDisturbingTheStage) {
  const auto holder = stage->addChild(make<Sprite>());
  const auto quad = holder->addChild(make<Quad>(10, 10, 0xFF0000));
  quad->setPosition(100, 100);
  holder->setVisible(false);
  frame();
  RenderTexture picture(20, 20, 2);
  // The matrix takes the place of the quad's own position and of its hidden parent. The quad lies
  // from 5 to 15 units, or pixels 10 to 30 at the scale of 2, so (20, 20) is red and (5, 5) stays
  // transparent.
  picture.draw(*quad, Matrix::translation(5, 5));
  EXPECT_EQ(RED, picture.read().at(20, 20));
  EXPECT_EQ(0u, picture.read().at(5, 5));
  quad->setMask(Mask::rectangle({0, 0, 5, 10}));
  quad->setFilter(make<ColourFilter>());
  EXPECT_EQ(RED, bitmapOf(*quad, 1).at(4, 5));
  EXPECT_EQ(0u, bitmapOf(*quad, 1).at(6, 5)) << "its own mask counts";
  const auto image = stage->addChild(make<Image>(picture.texture()));
  // The texture has 40 pixels at a scale of 2, which make 20 units.
  EXPECT_EQ(20, image->width());
  EXPECT_EQ(RED, frame().at(20, 20));
  EXPECT_EQ(RED, stage->capture().at(20, 20));
}

TEST_F(DrawListTest, StretchesSlicesRepeatsAndTransposesPictures) {
  Bitmap bitmap(3, 3);  // red in the corner, green along the top, blue below
  for (int y = 0; y < 3; ++y) {
    for (int x = 0; x < 3; ++x) bitmap.row(y)[x] = y ? BLUE : x ? GREEN : RED;
  }
  const auto texture = Texture::create(bitmap);
  const auto image = stage->addChild(make<Image>(texture));
  // The margins keep their single unit while the middle stretches over the other 38, so the corner
  // stays small and green fills nearly the whole top edge.
  image->setNineSlice({1, 1, 1, 1});
  image->setSize(40, 40);
  EXPECT_EQ(RED, frame().at(0, 0));
  EXPECT_EQ(GREEN, frame().at(40, 0));
  EXPECT_EQ(BLUE, frame().at(40, 40));
  EXPECT_EQ(40, image->width());
  image->removeFromParent();

  const auto tiles = stage->addChild(make<Image>(texture->part({0, 0, 1, 1})));
  // Tiles of 10 units repeat up to 35, which is pixel 70: 65 lies in the fourth tile, which is cut
  // short, and 75 beyond the end.
  tiles->setTiled(35, 35, 10, 10);
  EXPECT_EQ(RED, frame().at(65, 65));
  EXPECT_EQ(NOTHING, frame().at(75, 75));
  tiles->removeFromParent();

  // Rows become columns, so the green from the top row now runs down the left side. Each texture
  // pixel covers 20 pixels of the frame.
  const auto turned = stage->addChild(make<Image>(texture->transposed()));
  turned->setScale(10);
  EXPECT_EQ(GREEN, frame().at(5, 50));
  EXPECT_EQ(BLUE, frame().at(50, 5));
}

/// A display list that changes in all ways that can be seen.
class RandomScene {
 public:
  RandomScene(const std::shared_ptr<Stage>& stage, unsigned seed)
      : random_(seed), objects_{stage->addChild(make<Sprite>())} {
    // The first sprite is there from the start, so below() has at least one object to choose from.
    for (int i = 0; i < 10; ++i) addTo(objects_[below(objects_.size())]);
  }

  void move() { objects_[below(objects_.size())]->setPosition(length(), length()); }

  void change() {
    const auto object = objects_[below(objects_.size())];
    // One entry is picked and run, on a sprite or a quad. Scales are 0.5, 1.25 or 2, turns go in
    // steps of 45 degrees, and alpha is 0, 0.5 or 1. A child index of up to 3 may lie beyond the
    // last child. parent() is there for each object, since all hang below the stage and none is
    // removed.
    const std::function<void()> changes[] = {
        [&] { addTo(object); },
        [&] { object->setScale(0.5 + 0.75 * below(3)); },
        [&] { object->setRotation(below(4) * std::numbers::pi / 4); },
        [&] { object->setAlpha(below(3) * 0.5); },
        [&] { object->setVisible(!object->visible()); },
        [&] { object->setWidth(length()); },
        [&] { object->setMask(mask()); },
        [&] { object->clearMask(); },
        [&] { object->setFilter(below(2) ? make<ColourFilter>() : nullptr); },
        [&] { object->parent()->setChildIndex(object.get(), below(4)); },
    };
    changes[below(std::size(changes))]();
  }

 private:
  // count must not be 0, as it is the divisor.
  unsigned below(std::size_t count) { return random_() % unsigned(count); }
  // Halves from -25 to 74.5, so objects also land outside the stage of 40, and a width can be zero
  // or negative.
  double length() { return below(200) / 2.0 - 25; }

  void addTo(const std::shared_ptr<DisplayObject>& object) {
    const auto holder = std::dynamic_pointer_cast<Sprite>(object);
    const Colour colour = random_() & 0xFFFFFF;
    // A quad can't take children, so it gets the new colour instead. The cast holds because
    // objects_ contains nothing but sprites and quads.
    if (!holder) return static_cast<Quad&>(*object).setColour(colour);
    objects_.push_back(holder->addChild(make<Sprite>()));
    if (below(2)) objects_.back()->setMask(mask());
    objects_.push_back(holder->addChild(make<Quad>(5 + below(20), 5 + below(20), colour)));
    static_cast<Quad&>(*objects_.back()).setOpaque(below(3) == 0);
  }

  Mask mask() {
    const double size = 2 + below(50) / 2.0;
    return below(3) ? Mask::rectangle({length(), length(), size, size})
                    : Mask::circle({length(), length()}, size);
  }

  std::mt19937 random_;
  std::vector<std::shared_ptr<DisplayObject>> objects_;
};

// Compares the bytes of all four channels and returns the widest gap. Both bitmaps must have the
// same size, because b is read by the measures of a.
int largestDifference(const Bitmap& a, const Bitmap& b) {
  int largest = 0;
  for (int y = 0; y < a.height(); ++y) {
    const auto* one = reinterpret_cast<const unsigned char*>(a.row(y));
    const auto* other = reinterpret_cast<const unsigned char*>(b.row(y));
    for (int i = 0; i < 4 * a.width(); ++i) {
      largest = std::max(largest, std::abs(one[i] - other[i]));
    }
  }
  return largest;
}

TEST_F(DrawListTest, LooksLikeAFreshListWhateverChanged) {
  for (unsigned seed = 0; seed < 50; ++seed) {
    stage->removeChildren();
    RandomScene scene(stage, seed);
    for (int step = 0; step < 25; ++step) {
      // Step 0 and each third one after it change something, and the two between them move an
      // object.
      step % 3 ? scene.move() : scene.change();
      // The kept list is held against a capture of the same scene. Up to 6 of 255 in a channel may
      // differ, and the message names the seed and step to repeat.
      ASSERT_LE(largestDifference(frame(), stage->capture()), 6) << seed << ", " << step;
    }
  }
}

TEST_F(DrawListTest, BringsPicturesBackWhenTheContextWasLost) {
  Bitmap red(1, 1);
  *red.row(0) = RED;
  const auto texture = Texture::create(red);
  // The function holds its own copy of the bitmap, from which the pixels can be made again after
  // the context took the texture with it.
  texture->pixels()->source = [red] { return red; };
  const auto image = stage->addChild(make<Image>(texture));
  image->setScale(40);
  frame();
  int told = 0;
  GraphicsDevice::instance().contextLost.addOnce([&] { ++told; });
  GraphicsDevice::instance().restoreContext();
  EXPECT_EQ(RED, frame().at(40, 40));
  EXPECT_EQ(1, told);
}

}  // namespace
}  // namespace engine
