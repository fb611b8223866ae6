/*
 * Shows the editing view with a photo of two colours, moves the photo with taps, drags and the
 * wheel, and reads the corners of the bitmap that CONTINUE hands over. open() puts a fresh view on
 * the screen, and corners() taps CONTINUE, which fills cut, so the size of cut can be read only
 * after corners().
 */
#include "engine/display/Texture.h"
#include "gameeditor/wizard/EditorWizzardEditTransformView.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

/// A photo whose left half is red, and whose right half is blue.
struct EditorWizzardEditTransformViewTest : WizardFixture {
  static constexpr std::uint32_t RED = 0xFF0000FF, BLUE = 0xFFFF0000;

  void open(int width, int height) {
    engine::Bitmap photo(width, height);
    for (int y = 0; y < height; ++y) {
      std::fill_n(photo.row(y), width / 2, RED);
      // With an odd width the blue half takes the spare column, so that no pixel of the row is
      // left unfilled.
      std::fill_n(photo.row(y) + width / 2, width - width / 2, BLUE);
    }
    const auto view = engine::make<EditorWizzardEditTransformView>(engine::Texture::create(photo));
    view->continueSignal.add([this](const auto& bitmap) { cut = bitmap; });
    screens->removeChildren();
    screens->addChild(view);
  }
  /// The colours at the corners of the picture, in reading order: "rb rb".
  std::string corners() {
    press({"CONTINUE"});
    // Taken from the width and used for y as well, which needs a square cut.
    const int last = cut->width() - 1;
    std::string colours;
    for (const auto& [x, y] : {std::pair(0, 0), {last, 0}, {0, last}, {last, last}}) {
      const std::uint32_t colour = cut->at(x, y);
      // A blend of the two colours, or a frame around the photo, comes out as '?' and fails the
      // comparison.
      colours += colour == RED ? 'r' : colour == BLUE ? 'b' : '?';
    }
    return colours;
  }

  std::shared_ptr<const engine::Bitmap> cut;
};

TEST_F(EditorWizzardEditTransformViewTest, CutsWhatIsInTheWindowAndNoFrame) {
  for (const auto& [width, height] : {std::pair(400, 300), {300, 400}, {50, 50}}) {
    open(width, height);
    EXPECT_EQ(corners(), "rbrb") << width << " x " << height;
    EXPECT_EQ(cut->width(), 768);
    EXPECT_EQ(cut->height(), 768);
  }
}

TEST_F(EditorWizzardEditTransformViewTest, TurnsClockwise) {
  open(400, 300);
  // The turns add up in one view: the first brings the red left half to the top, "rrbb", and the
  // fourth is back at "rbrb".
  for (const char* turned : {"rrbb", "brbr", "bbrr", "rbrb"}) {
    press({"ROTATE"});
    EXPECT_EQ(corners(), turned);
  }
}

TEST_F(EditorWizzardEditTransformViewTest, ThePhotoCoversTheWindowOnceFingersAreUp) {
  open(1000, 100);
  driver().drag({160, 200}, {10, 200}, 0.5);
  EXPECT_EQ(corners(), "bbbb");
  // Twenty drags of 250 to the right go far beyond the photo's left edge.
  for (int i = 0; i < 20; ++i) driver().drag({60, 200}, {310, 200}, 0.2);
  EXPECT_EQ(corners(), "rrrr") << "its left edge, and no gap beside it";

  open(100, 100);
  driver().wheel({160, 200}, -10);
  // Gives the photo time to settle; after that it has to fill the window again.
  driver().wait(2);
  EXPECT_EQ(corners(), "rbrb");
}

}  // namespace tarso
