/*
 * Takes photos through picking, loading and saving. Loading shrinks a picture in jobs and answers
 * by loaded or loadFailed, while saveSquareJpeg works at once and returns whether it succeeded.
 * The results are read back through the stored files.
 */
#include "engine/data/Jobs.h"
#include "engine/device/PhotoLibrary.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/device/SquareJpeg.h"
#include "engine/platform/PictureFile.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

class PhotoLibraryTest : public TemporaryFiles {
 protected:
  /// Red on the left half, blue on the right.
  static Bitmap twoColours(int width, int height) {
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y) {
      // Red is the lowest byte of a pixel and alpha the highest, so the first value is red and the
      // second blue.
      for (int x = 0; x < width; ++x) bitmap.row(y)[x] = x < width / 2 ? 0xFF0000FF : 0xFFFF0000;
    }
    return bitmap;
  }
};

TEST_F(PhotoLibraryTest, MakesAPickedPhotoAsSmallAsStillCoversASquare) {
  // A picture of 400 x 200 shrinks until its shorter side is 100, and one of 50 x 120, already
  // narrower than the square, isn't enlarged.
  const std::pair<Bitmap, std::pair<int, int>> cases[] = {
      {Bitmap(400, 200), {200, 100}}, {Bitmap(50, 120), {50, 120}}, {Bitmap(100, 800), {50, 400}}};
  const auto library = make<ScriptedPhotoLibrary>();
  // The picked photo goes straight on to load, so a single pick runs the whole way to loaded.
  library->picked.add([&](const std::string& photo) { library->load(photo, 100); });
  std::pair<int, int> size;
  library->loaded.add([&](const auto& bitmap) { size = {bitmap->width(), bitmap->height()}; });
  for (const auto& [bitmap, expected] : cases) {
    Files::stored().write("photo", encodePng(bitmap));
    library->photo = Files::stored().path("photo");
    library->pick();
    // size is written by the loaded listener, so it can't be compared before the jobs are done.
    Jobs::instance().finishAll();
    EXPECT_EQ(size, expected);
  }
}

TEST_F(PhotoLibraryTest, TellsWhatIsNoPicture) {
  const auto library = make<PhotoLibrary>();
  int failures = 0;
  library->loadFailed.add([&] { ++failures; });
  library->load("README.md", 100);
  library->load("missing", 100);
  library->load(".", 100);  // opens, but can't be read
  Jobs::instance().finishAll();
  EXPECT_EQ(failures, 3);
}

TEST_F(PhotoLibraryTest, SavesTheMiddleOfAPictureAsASquareJpeg) {
  EXPECT_TRUE(saveSquareJpeg(twoColours(300, 100), 64, Files::stored(), "images//a.jpg"));
  const std::string file = Files::stored().readText("images/a.jpg").value();
  // A JPEG begins with the bytes FF D8.
  EXPECT_TRUE(file.starts_with("\xFF\xD8"));
  const auto saved = decodePicture(file);
  ASSERT_TRUE(saved);
  EXPECT_EQ(saved->width(), 64);
  EXPECT_EQ(saved->height(), 64);
  // The middle of 300 x 100 runs from 100 to 200, which puts the change of colour at 150 in the
  // centre of the result, at 32. Both samples keep away from it, and the tolerance of 6 allows for
  // the losses of JPEG.
  EXPECT_NEAR(static_cast<int>(saved->at(5, 30) & 0xFF), 255, 6);
  EXPECT_NEAR(static_cast<int>(saved->at(58, 30) >> 16 & 0xFF), 255, 6);
  EXPECT_FALSE(saveSquareJpeg(twoColours(10, 10), 64, Files::packaged(), "a.jpg"));
}

}  // namespace
}  // namespace engine
