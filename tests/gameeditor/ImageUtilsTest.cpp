/*
 * Asks for three sets of pictures at once and checks that each request reports its own end, once,
 * after the jobs have run. The callbacks append to one string, which therefore shows the order
 * too.
 */
#include "engine/data/Jobs.h"
#include "engine/platform/PictureFile.h"
#include "gameeditor/ImageUtils.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

struct ImageUtilsTest : engine::TemporaryFiles {
  void request(const std::string& folder, const std::vector<int>& sizes,
               const std::vector<std::string>& names) {
    ImageUtils::instance().generateJPGs(
        picture, sizes, folder, names, [this, folder] { told += folder + " well, "; },
        [this, folder] { told += folder + " failed, "; });
  }
  static int sideOf(const std::string& file) {
    // A missing or unreadable file gives 0, which equals no expected size.
    const auto bitmap = engine::decodePicture(engine::Files::stored().readText(file).value_or(""));
    return bitmap ? bitmap->width() : 0;
  }

  const std::shared_ptr<const engine::Bitmap> picture = std::make_shared<engine::Bitmap>(20, 20);
  std::string told;
};

TEST_F(ImageUtilsTest, AFileThatCannotBeWrittenEndsItsOwnRequestAlone) {
  // A file of this name stands where the second request needs a folder, so its writes fail.
  engine::Files::stored().write("b", "no folder");
  // Sizes and names go together by position. The third size has no name and makes no file, hence
  // two files below.
  request("a/", {8, 16, 32}, {"1.jpg", "2.jpg"});
  request("b", {8, 8}, {"1.jpg", "2.jpg"});
  request("c", {8}, {"1.jpg"});
  EXPECT_EQ(told, "");
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(told, "b failed, a/ well, c well, ");
  EXPECT_EQ(engine::Files::stored().list("a").size(), 2u);
  EXPECT_EQ(sideOf("a/2.jpg"), 16);
  EXPECT_EQ(sideOf("c/1.jpg"), 8);
}

}  // namespace tarso
