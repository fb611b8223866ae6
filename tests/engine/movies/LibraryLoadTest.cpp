/*
 * Builds a small animation library as a zip, loads it and checks the symbols or the reason for a
 * failure. The fixture holds the entries of the zip, which tests may change before load writes
 * them to a file, starts a LibraryLoad and finishes its jobs. Either the library or the error is
 * then set. Each atlas page has its own colour, so a pixel of a drawn image shows which page was
 * taken.
 */
#include "engine/base/Error.h"
#include "engine/data/Jobs.h"
#include "engine/display/Image.h"
#include "engine/display/RenderTexture.h"
#include "engine/movies/LibraryLoad.h"
#include "engine/movies/Movie.h"
#include "engine/platform/PictureFile.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace engine {
namespace {

// The two groups describe the same box at two scales: halving [4, 4, 8, 6] gives [2, 2, 4, 3], and
// the origins halve likewise. Its size in points is therefore the same with either page.
constexpr const char* DESCRIPTION = R"({"frameRate": 60, "md5": "0", "textureGroups": [
  {"scaleFactor": 2, "atlases": [{"file": "atlas0@2x.png", "textures": [
    {"symbol": "Box", "rect": [4, 4, 8, 6], "origin": [4, 3]}]}]},
  {"scaleFactor": 1, "atlases": [{"file": "atlas0.png", "textures": [
    {"symbol": "Box", "rect": [2, 2, 4, 3], "origin": [2, 1.5]}]}]}],
  "movies": [{"id": "Slide", "layers": [{"name": "box", "keyframes": [
    {"index": 0, "duration": 10, "ref": "Box"}]}]}]})";

/// One colour with a transparent border a quarter wide.
std::string pageOf(int side, std::uint32_t pixel) {
  // A side of 8 gives a box of 4 starting at 2, and a side of 16 one of 8 starting at 4, which is
  // where the rectangles in the description begin.
  Bitmap page(side, side), box(side / 2, side / 2);
  for (int y = 0; y < box.height(); ++y) std::fill_n(box.row(y), box.width(), pixel);
  page.place(box, side / 4, side / 4);
  return encodePng(page);
}

class LibraryLoadTest : public TemporaryFiles {
 protected:
  ZipEntries entries = {{"md5", "0"},
                        {"library.json", DESCRIPTION},
                        {"version", "2"},
                        {"atlas0.png", pageOf(8, 0xFF0000FF)},
                        {"atlas0@2x.png", pageOf(16, 0xFF00FF00)},
                        {"notes.txt", "not used"}};
  std::shared_ptr<AnimationLibrary> library;
  std::string error;

  void load(double pixelsAPoint) {
    writeZip(folder + "/package/Common.zip", entries);
    // Results of an earlier load must not pass for those of this one.
    library.reset();
    error.clear();
    {
      // The test's reference ends with this block, before the jobs are finished, so the load has
      // to last until its results arrive without help from outside.
      const auto load = make<LibraryLoad>(Files::packaged(), "Common.zip", pixelsAPoint);
      load->loaded.add([this](const std::shared_ptr<AnimationLibrary>& made) { library = made; });
      load->failed.add([this](const std::string& reason) { error = reason; });
      load->start();
      EXPECT_EQ(nullptr, library);
    }
    Jobs::instance().finishAll();
  }

  void setEntry(const std::string& name, const std::string& text) {
    // Removes the old entry first, so no name occurs twice. An empty text leaves it out of the zip
    // altogether.
    std::erase_if(entries, [&](const auto& entry) { return entry.first == name; });
    if (!text.empty()) entries.push_back({name, text});
  }
};

TEST_F(LibraryLoadTest, TakesThePagesThatSuitTheScreen) {
  const struct {
    double pixelsAPoint;
    std::uint32_t colour;
  } cases[] = {{0.8, 0xFF0000FF}, {1.9, 0xFF0000FF}, {2, 0xFF00FF00}, {4, 0xFF00FF00}};
  // At 1.9 the page for 1 is still taken, and from 2 on the page for 2. Below the smallest scale,
  // as with 0.8, and above the largest, as with 4, the nearest one serves.
  for (const auto& [pixelsAPoint, colour] : cases) {
    load(pixelsAPoint);
    ASSERT_NE(nullptr, library) << error;
    const auto image = library->createImage("Box");
    EXPECT_EQ("Box", image->name());
    EXPECT_EQ((Rect{0, 0, 4, 3}), image->bounds(nullptr));
    EXPECT_EQ(2, image->pivotX());
    EXPECT_EQ(1.5, image->pivotY());
    EXPECT_EQ(colour, bitmapOf(*image, 2).at(3, 3)) << pixelsAPoint;
  }
}

TEST_F(LibraryLoadTest, NeedsOnlyThePagesThatItShows) {
  // Missing pages matter when they are needed: a screen of one pixel a point loads without this
  // one.
  setEntry("atlas0@2x.png", "");
  load(1);
  EXPECT_NE(nullptr, library);
  load(2);
  EXPECT_EQ("Expected an atlas 'atlas0@2x.png', but it wasn't in the zip", error);
}

TEST_F(LibraryLoadTest, TellsWhatIsWrongWithALibrary) {
  const struct {
    const char* entry;
    const char* text;
    const char* error;
  } cases[] = {
      {"atlas0.png", "no picture", "can't decode the atlas atlas0.png"},
      {"library.json", R"({"frameRate":60,"md5":"0","textureGroups":[{"scaleFactor":1}]})",
       R"(Required field 'atlases' not present in {"scaleFactor":1})"},
      {"library.json", R"({"frameRate":"fast"})", nullptr},
      {"version", "", "version missing from zip"},
      {"library.json", "", "library.json missing from zip"},
      {"version", "3", "Zip is version 3 but the code needs 2"},
  };
  // The changes add up, as the entries aren't restored between cases. The last case, for instance,
  // has a wrong version and still no library.json, and the version is what gets reported; the case
  // before lacks both entries and names library.json.
  for (const auto& wrong : cases) {
    setEntry(wrong.entry, wrong.text);
    load(1);
    EXPECT_EQ(nullptr, library);
    EXPECT_FALSE(error.empty());
    // Without an expected text, any reason will do.
    if (wrong.error) {
      EXPECT_EQ(wrong.error, error);
    }
  }
}

TEST_F(LibraryLoadTest, TellsNothingOnceCancelled) {
  writeZip(folder + "/package/Common.zip", entries);
  const auto load = make<LibraryLoad>(Files::packaged(), "Common.zip", 1);
  int told = 0;
  load->loaded.add([&] { ++told; });
  load->failed.add([&] { ++told; });
  load->start();
  // The work has started, but its jobs are not finished, so there would still be something to
  // tell.
  load->cancel();
  Jobs::instance().finishAll();
  EXPECT_EQ(0, told);
}

TEST_F(LibraryLoadTest, RefusesSymbolsOfTheWrongKind) {
  load(1);
  const auto reason = [&](const std::string& symbol, bool asMovie) -> std::string {
    try {
      // The two calls return different types, and casting both to void lets them share one
      // conditional expression.
      asMovie ? void(library->createMovie(symbol)) : void(library->createImage(symbol));
    } catch (const Error& error) {
      return error.what();
    }
    return "";
  };
  EXPECT_EQ("", reason("Slide", true));
  EXPECT_EQ("Slide is not an Image", reason("Slide", false));
  EXPECT_EQ("Box is not a Movie", reason("Box", true));
  EXPECT_NE("", reason("Letter_ ", false));
  const auto kept = library->createImage("Box");
  library->dispose();
  EXPECT_EQ("This Library has been disposed", reason("Box", false));
  // An image made before the library was disposed keeps its picture.
  EXPECT_EQ(0xFF0000FF, bitmapOf(*kept, 1).at(1, 1));
}

}  // namespace
}  // namespace engine
