/*
 * Checks reading, unpacking and packing of zip archives, with good ones and with ones that are
 * damaged or name places outside the folder. Most tests write a.zip into the cached root by
 * makeZip, then open it there or change its bytes in memory first.
 */
#include <algorithm>

#include "engine/base/Error.h"
#include "engine/data/Zip.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace engine {
namespace {

class ZipTest : public TemporaryFiles {
 protected:
  void makeZip(const ZipEntries& entries) { writeZip(Files::cached().path("a.zip"), entries); }

  bool unpack() {
    const auto zip = Zip::open(Files::cached(), "a.zip");
    return zip && zip->unpack(Files::stored(), "parcels");
  }
};

TEST_F(ZipTest, ReadsEntriesByName) {
  const std::string large(100000, 'x');
  makeZip({{"library.json", "{}"}, {"pages/", ""}, {"pages/1.png", large}});
  const auto zip = Zip::open(*Files::cached().readBytes("a.zip"));
  ASSERT_TRUE(zip);
  // The entry "pages/" is a folder and is not listed.
  EXPECT_EQ(zip->names(), (std::vector<std::string>{"library.json", "pages/1.png"}));
  EXPECT_EQ(zip->read("pages/1.png"), Bytes(large.begin(), large.end()));
  EXPECT_EQ(zip->read("missing"), std::nullopt);
  EXPECT_FALSE(Zip::open(Bytes{1, 2, 3}));
  EXPECT_FALSE(Zip::open(Bytes{}));
  EXPECT_FALSE(Zip::open(Files::cached(), "missing.zip"));
}

TEST_F(ZipTest, UnpacksIntoAFolderReplacingFiles) {
  Files::stored().write("parcels/p.json", "old");
  Files::stored().write("parcels/other.json", "kept");
  makeZip({{"p.json", "new"}, {"p/clues/1.jpg", "picture"}});
  EXPECT_TRUE(unpack());
  EXPECT_EQ(Files::stored().readText("parcels/p.json"), "new");
  EXPECT_EQ(Files::stored().readText("parcels/p/clues/1.jpg"), "picture");
  EXPECT_EQ(Files::stored().readText("parcels/other.json"), "kept");
}

TEST_F(ZipTest, PacksNoTwoFilesOfOneName) {
  EXPECT_THROW(packZip({{"a", "one"}, {"a", "other"}}), Error);
}

TEST_F(ZipTest, PacksTheSameAtAnyTime) {
  // A zip entry's header holds time and date at offset 10, low byte first. The time is 0 and the
  // date 0x0021 = 1 * 32 + 1, month 1 and day 1 of 1980.
  const std::string_view firstDay("\0\0\x21\0", 4);  // where an entry begins with its time
  EXPECT_EQ(firstDay, packZip({{"a", "one"}}).substr(10, 4));
}

TEST_F(ZipTest, RefusesArchivesThatLeaveTheFolder) {
  for (const char* name : {"../evil", "a/../../evil", "/evil", ".."}) {
    // The good entry comes first, so unpacking that checked names only as it went would leave the
    // folder parcels behind.
    makeZip({{"honest", "x"}, {name, "x"}});
    EXPECT_FALSE(unpack()) << name;
  }
  EXPECT_FALSE(Files::stored().exists("parcels"));
  EXPECT_FALSE(Files::stored().exists("evil"));
}

TEST_F(ZipTest, FindsDamage) {
  makeZip({{"a", std::string(1000, 'a') + "b"}});
  const Bytes whole = *Files::cached().readBytes("a.zip");
  Bytes changed = whole;
  // The header takes 30 bytes and the name 1, so this byte lies behind both. The damage may show
  // on opening or only on reading.
  changed[33] ^= 0x55;
  const auto zip = Zip::open(changed);
  EXPECT_TRUE(!zip || !zip->read("a"));
  EXPECT_FALSE(Zip::open(Bytes(whole.begin(), whole.begin() + 40)));

  // An entry that says it is larger than anything honest is not even begun.
  Bytes bomb = whole;
  const std::string directory = "PK\1\2";
  const auto header = std::search(bomb.begin(), bomb.end(), directory.begin(), directory.end());
  // Bytes 24 to 27 of a directory entry hold the unpacked size. It now says 0x7F7F7F7F, about 2.1
  // billion, where 1001 is true.
  std::fill_n(header + 24, 4, std::uint8_t{0x7F});
  const auto opened = Zip::open(bomb);
  ASSERT_TRUE(opened);
  EXPECT_FALSE(opened->read("a"));
  EXPECT_FALSE(opened->unpack(Files::stored(), "parcels"));
}

}  // namespace
}  // namespace engine
