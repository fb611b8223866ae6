// Looks into the built packages: does each edition get what the list of assets promises?
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <jpeglib.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <memory>
#include <pugixml.hpp>

#include "tools/assets/library/PackedLibrary.h"
#include "tools/assets/library/PackedMovie.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/StandIns.h"

using namespace assets;

namespace assets {
// GoogleTest finds this by argument-dependent lookup, so it has to stand in the namespace of
// Edition. With it, a failing test shows the edition's name as its parameter.
void PrintTo(const Edition& edition, std::ostream* out) { *out << edition.name; }
}  // namespace assets

namespace {

// BUILD has to be a string literal set by the build. The list and the sources are opened by
// relative paths such as "art/assets.tsv", so the tests have to run in the folder that holds art.
const std::filesystem::path BUILD_FOLDER = BUILD;
constexpr std::uintmax_t LARGEST_PACKAGE = 60'000'000;

// A missing file gives an empty string and no error, so callers have to notice it by the content.
// Binary mode keeps the bytes as they are on every platform.
std::string readFile(const std::filesystem::path& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

// Stays 0 x 0 where a .jpg does not begin like a JPEG.
struct PixelSize {
  int width = 0, height = 0;
};

// Reads no more than the header, which already holds the size. libjpeg's standard error handler
// ends the whole process on a fatal error, hence the look at the first bytes in sizeOfPicture
// before this is called. The decoder reads from content directly, so content has to outlive it.
PixelSize sizeOfJpeg(const std::string& content) {
  jpeg_error_mgr errors;
  jpeg_decompress_struct decoder;
  // The error handler has to be in place before the decoder is created, since creating it can
  // already report an error.
  decoder.err = jpeg_std_error(&errors);
  jpeg_create_decompress(&decoder);
  jpeg_mem_src(&decoder, reinterpret_cast<const unsigned char*>(content.data()), content.size());
  jpeg_read_header(&decoder, TRUE);
  const PixelSize size{int(decoder.image_width), int(decoder.image_height)};
  jpeg_destroy_decompress(&decoder);
  return size;
}

PixelSize sizeOfPicture(const std::string& name, const std::string& content) {
  if (name.ends_with(".jpg")) {
    // These two bytes open every JPEG. An empty or foreign file therefore ends as 0 x 0 and a
    // failed expectation, not as the end of the test program.
    if (!content.starts_with("\xFF\xD8")) return {};
    return sizeOfJpeg(content);
  }
  // Whatever is not called .jpg is read as PNG; the font test passes the bare name ".png" for that
  // reason.
  const Pixels pixels = Pixels::fromPng(content);
  return {pixels.width(), pixels.height()};
}

// Pixels a side of the grounds that show a board: whole pixels for each of 34, 56 or 8 cells, and
// for a repeating one what the game cuts off.
int boardSide(const Asset& asset) {
  const int level = asset.level();
  // Asked before LARGE, so a name with both words counts as a tile. Eight cells of 16, 32 or 64
  // pixels make 128, 256 or 512; the 2, 2 or 4 pixels above that are the part that is cut off.
  if (asset.name.find("TILE") != std::string::npos)
    return level == 1 ? 130 : level == 4 ? 516 : 258;
  // 56 cells of 18 pixels make 1008, and of 36 pixels 2016.
  if (asset.name.find("LARGE") != std::string::npos) return level == 1 ? 1008 : 2016;
  // 34 cells of 30 pixels make 1020, and of 60 pixels 2040.
  return level == 1 ? 1020 : 2040;
}

// Runs each TEST_P once for each edition. The fixture is built anew for every test, so the list is
// read again and opened libraries are shared within one test only.
class PackagesTest : public testing::TestWithParam<Edition> {
 protected:
  PackagesTest()
      : package_(BUILD_FOLDER / GetParam().folder),
        standIns_(StandIns::load(BUILD_FOLDER, GetParam().name)) {
    for (const Asset& asset : readAssetList("art/assets.tsv")) {
      // Keeps the entries of this edition alone, so the tests below need not ask about editions
      // again. Families are left out and never looked for in the package.
      if (asset.belongsTo(GetParam().name) && !asset.isFamily()) assets_.push_back(asset);
    }
  }

  // Opens a library on first use and keeps it, since the tests ask for the same one once per
  // asset. The reference stays good while others are added, because the map holds pointers and the
  // library itself does not move.
  const PackedLibrary& library(const std::string& folder, const std::string& name) {
    // The key is folder and name joined, such as "at2Game". This stays unambiguous as long as the
    // folders are equally long, as at1, at2 and at3 are.
    std::unique_ptr<PackedLibrary>& library = libraries_[folder + name];
    if (!library)
      library = std::make_unique<PackedLibrary>(package_ / "atlases" / folder / (name + ".zip"));
    return *library;
  }

  std::filesystem::path package_;
  StandIns standIns_;
  std::vector<Asset> assets_;
  std::map<std::string, std::unique_ptr<PackedLibrary>> libraries_;
};

// The edition's name becomes the end of the test's name, so it has to be unique and made of
// letters, digits and underscores, as GoogleTest demands.
INSTANTIATE_TEST_SUITE_P(Editions, PackagesTest, testing::ValuesIn(allEditions()),
                         [](const auto& edition) { return edition.param.name; });

}  // namespace

TEST_P(PackagesTest, HoldEverySymbolInItsSizeAndOnItsPoint) {
  // Scales that each folder's libraries have to hold. Scale 1 is in all three, and at2 and at3 add
  // their own.
  const std::pair<const char*, std::vector<int>> folders[] = {
      {"at1", {1}}, {"at2", {1, 2}}, {"at3", {1, 3}}};
  for (const Asset& asset : assets_) {
    if (asset.kind != Asset::Kind::image) continue;
    for (const auto& [folder, scales] : folders) {
      const PackedLibrary& packed = library(folder, asset.place);
      // Together with the lookup by scale below, this also catches a scale too many. An ASSERT
      // ends the test for this edition, as the lines after it would read what is not there.
      ASSERT_EQ(packed.scales().size(), scales.size());
      for (const int scale : scales) {
        SCOPED_TRACE(asset.place + "/" + asset.name + " in " + folder + " at scale " +
                     std::to_string(scale));
        const auto& symbols = packed.scales().at(scale);
        ASSERT_TRUE(symbols.contains(asset.name));
        const PackedLibrary::Symbol& symbol = symbols.at(asset.name);
        // Divides by the symbol's own density and not by the scale, because a symbol can be packed
        // finer than its scale: 80 pixels at 4 pixels a point are 20 points, even at scale 1.
        const double density = symbol.pixelsPerPoint, width = symbol.width / density,
                     height = symbol.height / density;
        EXPECT_TRUE(asset.size.allows(width, height)) << width << " x " << height;
        // Without a registration point in the list, the origin is left unchecked.
        if (const std::optional<Point> point = asset.registrationPoint(width, height)) {
          EXPECT_NEAR(symbol.originX / density, point->x, 0.5);
          EXPECT_NEAR(symbol.originY / density, point->y, 0.5);
        }
      }
    }
  }
}

TEST_P(PackagesTest, HoldEveryMovieWithItsLayers) {
  for (const Asset& asset : assets_) {
    if (asset.kind != Asset::Kind::movie) continue;
    SCOPED_TRACE(asset.name);
    // Movies are looked up in at2 alone, which is why their symbols are sought at scale 2 below.
    const PackedLibrary& packed = library("at2", asset.place);
    ASSERT_TRUE(packed.movies().contains(asset.name));
    const PackedMovie movie(packed, asset.name);
    // An entry without layers accepts whatever layers the movie has; otherwise names and order
    // have to agree.
    if (!asset.layers.empty()) {
      EXPECT_EQ(movie.layers(), asset.layers);
    }
    // Goes through every frame, as a symbol may be shown in a few of them only.
    for (int frame = 0; frame < movie.length(); ++frame) {
      for (const PackedMovie::Shown& shown : movie.frame(frame)) {
        ASSERT_TRUE(packed.scales().at(2).contains(shown.symbol)) << shown.symbol;
      }
    }
    if (asset.size.fit == ListedSize::Fit::none || standIns_.holds(asset.place, asset.name))
      continue;
    const auto [left, top, right, bottom] = movie.bounds();
    EXPECT_TRUE(asset.size.allows(right - left, bottom - top))
        << right - left << " x " << bottom - top;
    // A centred movie reaches about equally far to both sides of its origin. With a listed width
    // of 200, bounds from -90 to 105 pass, being 15 apart where 20 are allowed.
    if (asset.registration == Asset::Registration::centre) {
      EXPECT_NEAR(left, -right, 0.1 * asset.size.width);
      EXPECT_NEAR(top, -bottom, 0.1 * asset.size.height);
    } else {
      // Otherwise the origin is taken as the top left corner, and the movie may reach beyond it by
      // a tenth of its size at most.
      EXPECT_GE(left, -0.1 * asset.size.width);
      EXPECT_GE(top, -0.1 * asset.size.height);
    }
  }
}

TEST_P(PackagesTest, HoldEveryPictureAtItsLevel) {
  constexpr int SINGLE_LEVEL = 4;
  for (const Asset& asset : assets_) {
    if (asset.kind != Asset::Kind::picture && asset.kind != Asset::Kind::background) continue;
    SCOPED_TRACE(asset.place + asset.name);
    const PixelSize size = sizeOfPicture(asset.name, readFile(package_ / asset.place / asset.name));
    // Board grounds have to fit the cells to the pixel, so they are compared exactly and not with
    // the listed size.
    if (asset.kind == Asset::Kind::background && asset.name.starts_with("BG_")) {
      EXPECT_EQ(size.width, boardSide(asset));
      EXPECT_EQ(size.height, boardSide(asset));
    } else {
      // The list gives sizes at level 1: a picture 400 pixels wide at level 2 counts as 200. Where
      // level() gives nothing above 0, the picture is measured as level 4.
      const double level = asset.level() > 0 ? asset.level() : SINGLE_LEVEL;
      EXPECT_TRUE(asset.size.allows(size.width / level, size.height / level))
          << size.width << " x " << size.height;
    }
  }
}

TEST_P(PackagesTest, HoldEverySoundAsMp3) {
  for (const Asset& asset : assets_) {
    if (asset.kind != Asset::Kind::sound && asset.kind != Asset::Kind::music) continue;
    const std::string content = readFile(package_ / asset.place / asset.name);
    // FF FB begins an MPEG-1 Layer III frame without checksum. A file that opens with an ID3 tag
    // fails here, and so does a missing one, which reads as empty.
    EXPECT_TRUE(content.starts_with("\xFF\xFB")) << asset.name;
  }
}

TEST_P(PackagesTest, HoldAFontWithEverySignOfTheGame) {
  // Signs beyond Latin-1 are named one by one; the loops add printable ASCII and Latin-1 from
  // U+00A1 on, so the no-break space is not asked for.
  std::u32string signs = U"€•Œœāğ„“”’™";
  for (char32_t sign = U' '; sign <= U'~'; ++sign) signs += sign;
  for (char32_t sign = U'¡'; sign <= U'ÿ'; ++sign) {
    if (sign != 0xAD) signs += sign;  // shows nothing
  }
  for (int level = 1; level <= 4; ++level) {
    SCOPED_TRACE(level);
    const std::string name = "gothamCondensedBook_26_at" + std::to_string(level);
    pugi::xml_document document;
    ASSERT_TRUE(document.load_file((package_ / "fnts" / (name + ".fnt")).c_str()));
    const pugi::xml_node font = document.child("font");
    const PixelSize page = sizeOfPicture(".png", readFile(package_ / "fnts" / (name + ".png")));
    // Starts with all signs and strikes out each one the font has; what remains is missing.
    std::u32string missing = signs;
    for (const pugi::xml_node sign : font.child("chars").children()) {
      std::erase(missing, sign.attribute("id").as_uint());
      // A sign that reaches over the edge of the page would be shown cut off.
      EXPECT_LE(sign.attribute("x").as_int() + sign.attribute("width").as_int(), page.width);
      EXPECT_LE(sign.attribute("y").as_int() + sign.attribute("height").as_int(), page.height);
    }
    // The message is put together only on failure, when at least one sign is left for front(). It
    // shows the code point as a number.
    EXPECT_TRUE(missing.empty()) << std::uint32_t(missing.front());
    // A and V have to move closer together. If the pair is absent, pugixml gives an empty node
    // whose amount reads as 0, and the expectation fails as well.
    const pugi::xml_node pair =
        font.child("kernings").find_child([](const pugi::xml_node& kerning) {
          return kerning.attribute("first").as_int() == 'A' &&
                 kerning.attribute("second").as_int() == 'V';
        });
    EXPECT_LT(pair.attribute("amount").as_double(), 0);
  }
}

TEST_P(PackagesTest, StaySmallEnoughToDownload) {
  std::uintmax_t size = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(package_)) {
    // The golden packs' pictures are loaded when their packs open.
    const std::string name = entry.path().string();
    // Matched anywhere in the path and with forward slashes, so everything below folders whose
    // names begin this way is left out of the sum.
    const bool comesLater = name.find("/parcels/mq_golden_") != std::string::npos ||
                            name.find("/parcels/mq_set_") != std::string::npos;
    if (entry.is_regular_file() && !comesLater) size += entry.file_size();
  }
  EXPECT_LT(size, LARGEST_PACKAGE);
}

// Finds names that are misspelt: their source would be left lying and a stand-in shown.
TEST(Packages, UseEverySource) {
  // Gathers, over all editions, every path a source could have had for what was built, relative to
  // art and without extension. Afterwards each file in art has to be among them. Possible paths
  // that no file has do no harm.
  std::set<std::string> used;
  std::set<std::filesystem::path> movies;
  for (const Edition& edition : allEditions()) {
    const std::filesystem::path package = BUILD_FOLDER / edition.folder;
    // Names alone matter here, so the smallest of the three folders is enough.
    for (const auto& entry : std::filesystem::directory_iterator(package / "atlases/at1")) {
      const PackedLibrary library(entry.path());
      for (const auto& [name, symbol] : library.scales().at(1)) {
        // A symbol's source may lie directly in symbols, in a folder named after its library, or
        // in one named after the edition.
        used.insert("symbols/" + name);
        for (const std::string& folder : {entry.path().stem().string(), edition.name})
          used.insert("symbols/" + folder + "/" + name);
      }
      for (const auto& [name, movie] : library.movies()) {
        used.insert("movies/" + name);
        used.insert("movies/" + edition.name + "/" + name);
      }
    }
    for (const char* folder : {"images", "platform", "sounds", "music"}) {
      for (const auto& entry : std::filesystem::recursive_directory_iterator(package / folder)) {
        // Borrows Asset for its stem(), which drops level mark and extension, so that the pictures
        // of all levels lead to one source.
        const Asset file{.name = std::filesystem::relative(entry.path(), package).string()};
        const std::string stem = file.stem();
        // 7 is the length of "images/": images/Sky.png becomes pictures/Sky, while music/a.mp3
        // stays music/a.
        used.insert(stem.starts_with("images/") ? "pictures/" + stem.substr(7) : stem);
        used.insert("pictures/" + stem);
        // Sounds are matched by their last name alone, whatever folder they were built into.
        used.insert("sounds/" + entry.path().stem().string());
      }
    }
  }
  for (const Asset& asset : readAssetList("art/assets.tsv")) {
    if (asset.editions == "none") used.insert("music/" + asset.stem());  // kept for later
  }
  for (const char* folder : {"symbols", "movies", "pictures", "sounds", "music"}) {
    if (!std::filesystem::exists(std::filesystem::path("art") / folder)) continue;
    for (const auto& entry :
         std::filesystem::recursive_directory_iterator(std::filesystem::path("art") / folder)) {
      // Drawings are .svg, and .txt is the other kind of source; other files may lie beside them
      // unchecked.
      const std::string extension = entry.path().extension();
      if (extension != ".svg" && extension != ".txt") continue;
      // For example, art/symbols/Game/Star.svg becomes symbols/Game/Star.
      const std::string source =
          std::filesystem::relative(entry.path(), "art").replace_extension().string();
      EXPECT_TRUE(used.contains(source)) << source;
    }
  }
}

// The matcher lists the names on failure, so the output tells what still has to be drawn or
// recorded.
TEST_P(PackagesTest, HoldNoStandIn) { EXPECT_THAT(standIns_.names(), testing::IsEmpty()); }
