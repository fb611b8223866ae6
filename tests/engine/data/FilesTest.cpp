/*
 * Checks Files against real folders on the disk: round trips, names that point outside the root,
 * failed writes, moving and removing, cleaning up and listing. The fixture starts each test with
 * an empty stored root, so counts and lists hold only what the test itself wrote.
 */
#include <fstream>

#include "engine/data/Files.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

class FilesTest : public TemporaryFiles {
 protected:
  const Files& files = Files::stored();
};

TEST_F(FilesTest, ReadsBackWhatWasWrittenInNewFolders) {
  // The length is given because the text holds a zero byte, at which a plain C string would end
  // after one letter.
  const std::string text("a\0\xC3\xA9\n", 5);
  EXPECT_TRUE(files.write("a/b/c.txt", text));
  EXPECT_EQ(files.readText("a//b/./c.txt"), text);
  EXPECT_EQ(files.readBytes("a/b/c.txt"), Bytes(text.begin(), text.end()));
  EXPECT_TRUE(files.write("a/b/c.txt", ""));
  EXPECT_EQ(files.readText("a/b/c.txt"), "");
  EXPECT_EQ(files.readText("a/b"), std::nullopt);
  EXPECT_EQ(files.readText("a/missing"), std::nullopt);
}

TEST_F(FilesTest, NoNameLeavesItsFolder) {
  std::ofstream(folder + "/secret.txt") << "secret";
  files.makeFolder("a");
  // The folder "a" exists, so the second name would lead to a real file if it were passed on to
  // the disk as it stands.
  for (const char* name : {"../secret.txt", "a/../../secret.txt", "/../secret.txt"}) {
    EXPECT_FALSE(files.exists(name)) << name;
    EXPECT_FALSE(files.readText(name)) << name;
    EXPECT_FALSE(files.write(name, "x")) << name;
    EXPECT_FALSE(files.remove(name)) << name;
    EXPECT_FALSE(files.move(name, "stolen")) << name;
  }
  EXPECT_FALSE(files.removeFolder(".."));
  EXPECT_FALSE(files.removeFolder(""));
  EXPECT_FALSE(files.exists(folder + "/secret.txt"));
  // Asked past Files, the file is still there, so the answers above were refusals and not a
  // missing file.
  EXPECT_TRUE(std::filesystem::exists(folder + "/secret.txt"));
}

TEST_F(FilesTest, AFailedWriteSaysSoAndLeavesNothingBehind) {
  files.write("folder/inside", "x");
  EXPECT_FALSE(files.write("folder", "x"));
  EXPECT_FALSE(files.write("folder/inside/deeper", "x"));
  EXPECT_FALSE(Files::packaged().write("a", "x"));
  // Only "folder" is at the top level. A half-written file beside it would make the count 2.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder + "/stored"), {}), 1);
}

TEST_F(FilesTest, MovesCopiesAndRemoves) {
  files.write("old", "old");
  files.write("new", "new");
  EXPECT_TRUE(files.copy("old", "copies/one"));
  EXPECT_TRUE(files.move("new", "copies/one"));
  EXPECT_EQ(files.readText("copies/one"), "new");
  EXPECT_FALSE(files.exists("new"));
  EXPECT_FALSE(files.move("new", "old"));
  EXPECT_TRUE(files.remove("old"));
  // Removing succeeds when the name is gone afterwards, even if nothing was there to remove.
  EXPECT_TRUE(files.remove("old"));
  EXPECT_TRUE(files.removeFolder("copies"));
  EXPECT_TRUE(files.list("").empty());
}

TEST_F(FilesTest, OnlyWhatAKilledProgramLeftHalfWrittenIsCleanedUp) {
  for (const char* name : {"a/.~b.json.x1Y2z3", ".~b.XXXXXX"}) files.write(name, "x");
  // Each name misses a part of the pattern: the first has no ".~", the second does not end in a
  // dot and six characters, the third has only that ending.
  for (const char* name : {"a/.kept.b.json", "a/.~lock.b.odt#", "a/b.x1Y2z3"})
    files.write(name, "x");
  files.removeUnfinished();
  EXPECT_FALSE(files.exists("a/.~b.json.x1Y2z3") || files.exists(".~b.XXXXXX"));
  for (const char* name : {"a/.kept.b.json", "a/.~lock.b.odt#", "a/b.x1Y2z3"}) {
    EXPECT_TRUE(files.exists(name)) << name;
  }
}

TEST_F(FilesTest, ListsInAStableOrderWithoutUnfinishedFiles) {
  for (const char* name : {"b.jpg", "a.jpg", "c/d", "10", "9", ".~b.jpg.123456"}) {
    files.write(name, "");
  }
  // Names are compared as text, so "10" comes before "9". The folder "c" is listed without its
  // content.
  EXPECT_EQ(files.list(""), (std::vector<std::string>{"10", "9", "a.jpg", "b.jpg", "c"}));
  EXPECT_TRUE(files.list("missing").empty());
}

}  // namespace
}  // namespace engine
