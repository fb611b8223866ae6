/*
 * Packs small drawings into a library, reads the package back and checks the sizes, origins and
 * pixels that arrive. draw() makes a Drawing from SVG text, Library gathers the drawings as
 * symbols, and pack() writes one package and opens it as a PackedLibrary. Sizes go in as points
 * and come out as pixels, so each expected number is a size times a density.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/assets/library/Library.h"
#include "tools/assets/library/PackedLibrary.h"

using namespace assets;

namespace {

class LibraryTest : public testing::Test {
 protected:
  // Palette gets this folder in draw(); an empty palette leaves the drawings' colours alone.
  LibraryTest() { std::ofstream(folder_ / "palette.json") << "{}"; }

  // The box is set between the quotes of viewBox, so a test can close them and add an attribute of
  // its own, as the one for enlarged symbols does. Each call overwrites the same file.
  Drawing draw(const std::string& box, const std::string& content) {
    std::ofstream(folder_ / "drawing.svg") << "<svg xmlns='http://www.w3.org/2000/svg' viewBox='"
                                           << box << "'>" << content << "</svg>";
    return Drawing::fromSvg(folder_ / "drawing.svg", "drawing", Palette(folder_, "KT"));
  }

  PackedLibrary pack(const Library& library, const std::vector<int>& scales) {
    // Asks for one package with all the scales and takes that one. The stream is a temporary, so
    // the file is complete and closed before it is opened again below.
    std::ofstream(folder_ / "Test.zip", std::ios::binary) << library.pack({scales}).at(0);
    return PackedLibrary(folder_ / "Test.zip");
  }

  const TemporaryFolder temporary_;
  const std::filesystem::path& folder_ = temporary_.path();
};

}  // namespace

TEST_F(LibraryTest, HoldsEachSymbolAtEachScale) {
  Library library;
  library.addSymbol("Star", draw("0 0 27 28", "<circle cx='13' cy='13' r='9'/>"), {13.5, 14});
  library.addSymbol("Box", draw("0 0 8 4", "<path d='M0 0h8v4h-8z'/>"), {0, 0});
  const PackedLibrary packed = pack(library, {1, 3});
  ASSERT_EQ(packed.scales().size(), 2);
  // At scale 3, 27 x 28 points become 81 x 84 pixels, and the origin at 13.5 moves to 40.5, which
  // is not rounded.
  const PackedLibrary::Symbol& star = packed.scales().at(3).at("Star");
  EXPECT_EQ(star.page, "atlas0@3x.png");
  EXPECT_EQ(star.width, 81);
  EXPECT_EQ(star.height, 84);
  EXPECT_EQ(star.originX, 40.5);
  EXPECT_EQ(packed.scales().at(1).at("Box").height, 4);
}

TEST_F(LibraryTest, HoldsWhatIsShownEnlargedFiner) {
  Library library;
  library.addSymbol("Box", draw("0 0 8 4", ""), {0, 0});
  // Closes viewBox early to add data-enlarged. At scale 1 that gives 4 pixels a point, so 20
  // points become 80 pixels and the origin 10 becomes 40.
  library.addSymbol("Rays", draw("0 0 20 20' data-enlarged='4", ""), {10, 10});
  const PackedLibrary packed = pack(library, {1, 3});
  const PackedLibrary::Symbol& rays = packed.scales().at(1).at("Rays");
  EXPECT_EQ(rays.pixelsPerPoint, 4);
  EXPECT_EQ(rays.width, 80);
  EXPECT_EQ(rays.originX, 40);
  // 3 times 4 would be 12, but the density stops at 9.
  EXPECT_EQ(packed.scales().at(3).at("Rays").pixelsPerPoint, 9) << "pages are named by one digit";
  // The finer density belongs to the one symbol and must not spread to its neighbours.
  EXPECT_EQ(packed.scales().at(1).at("Box").pixelsPerPoint, 1);
}

TEST_F(LibraryTest, RepeatsTheEdgesOfSymbolsAroundThem) {
  Library library;
  library.addSymbol(
      "Box",
      draw("0 0 8 4",
           "<path fill='#ff0000' d='M0 0h8v4h-8z'/><path fill='#0000ff' d='M7 0h1v4h-1z'/>"),
      {0, 0});
  library.addSymbol("Other", draw("0 0 8 4", ""), {0, 0});
  const PackedLibrary packed = pack(library, {2});
  const PackedLibrary::Symbol& box = packed.scales().at(2).at("Box");
  const Pixels& page = packed.page(box.page);
  // Two pixels outside the top left corner there is still the red of that corner. Colours are
  // written with alpha first.
  EXPECT_EQ(page.at(box.x - 2, box.y - 2), 0xFFFF0000);
  // The second pixel beyond the right edge has the blue of the last column, so the border is at
  // least two pixels wide.
  EXPECT_EQ(page.at(box.x + box.width + 1, box.y + 3), 0xFF0000FF);
}
