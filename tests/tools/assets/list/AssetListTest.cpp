/*
 * Checks how the list of assets is read: a line with ranges becomes several assets, and its
 * columns become their fields. readLines() writes the given lines below a header into a temporary
 * file and reads it back as the real list would be. Expanding names is also tested on its own,
 * without a file.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/assets/list/AssetList.h"

using namespace assets;
using testing::ElementsAre;

namespace {

std::vector<Asset> readLines(const std::string& lines) {
  const TemporaryFolder folder;
  const std::filesystem::path file = folder.path() / "assets.tsv";
  std::ofstream(file) << "kind\tlibrary\tname\tsize\tpoint\tframes\tshows\tused\teditions\n"
                      << lines;
  return readAssetList(file);
}

}  // namespace

TEST(AssetList, ExpandsRangesOfLettersAndNumbers) {
  EXPECT_THAT(expandNames("Tick"), ElementsAre("Tick"));
  EXPECT_THAT(expandNames("a[X-Z], b"), ElementsAre("aX", "aY", "aZ", "b"));
  // Numbers keep the width they are written with, so 8 stays 08.
  EXPECT_THAT(expandNames("s[08-10]"), ElementsAre("s08", "s09", "s10"));
  // With two ranges the last one turns fastest.
  EXPECT_THAT(expandNames("BG_[1-2]_@[1-2].jpg"),
              ElementsAre("BG_1_@1.jpg", "BG_1_@2.jpg", "BG_2_@1.jpg", "BG_2_@2.jpg"));
}

TEST(AssetList, PutsFilesIntoTheFolderOfTheirLevel) {
  const std::vector<Asset> assets =
      readLines("background\tgrounds/N/\tBG_@[1-2].jpg\t~32 x 64\t-\t-\t\t\tKT, LQX\n");
  ASSERT_EQ(assets.size(), 2);
  EXPECT_EQ(assets[1].place, "grounds/2/");
  // Both the level mark and the extension are gone, so all levels share one stem.
  EXPECT_EQ(assets[1].stem(), "BG");
  EXPECT_TRUE(assets[1].belongsTo("LQX"));
  EXPECT_FALSE(assets[1].belongsTo("MQ"));
}

TEST(AssetList, ReadsMoviesWithTheirLayers) {
  const Asset movie =
      readLines("movie\tGame\tTitle\t20 x 10\tcentre\t1 frame; layers word, mark; still\t\t\tall\n")
          .at(0);
  // The frames column holds several notes, parted by semicolons, and the layers keep their order.
  EXPECT_THAT(movie.layers, ElementsAre("word", "mark"));
  EXPECT_EQ(movie.frames, 1);
  // Centre means half the given size: 20 wide puts the point at 10.
  EXPECT_EQ(movie.registrationPoint(20, 10)->x, 10);
}

TEST(AssetList, NamesTheLineItCannotRead) {
  try {
    readLines("music\tmusic/\ta.mp3\t-\t-\t-\t\t\tall\nnoise\tmusic/\tb.mp3\t-\t-\t-\t\t\tall\n");
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_THAT(error.what(), testing::HasSubstr("assets.tsv:3: "));
  }
}
