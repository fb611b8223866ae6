/*
 * Checks how texts are stored: two bytes of length, high byte first, and then the text. Writing
 * goes through the job queue, so a test that looks at the raw file calls finishAll() first.
 * Reading returns nothing if the file is missing or shorter than its length says.
 */
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "utils/FileUtils.h"

namespace tarso {

using engine::Files;

using FileUtilsTest = engine::TemporaryFiles;

TEST_F(FileUtilsTest, ATextIsFramedByItsLengthInBytes) {
  FileUtils::writeToFile("é", "midpuzzles/a");
  engine::Jobs::instance().finishAll();
  // é takes two bytes in UTF-8. The size 4 is given because the leading zero byte would otherwise
  // end the literal.
  EXPECT_EQ(Files::stored().readText("midpuzzles/a"), std::string("\0\2é", 4));

  const std::string text(300, 'x');
  FileUtils::writeToFile(text, "midpuzzles/a");
  engine::Jobs::instance().finishAll();
  // 300 = 1 * 256 + 44, and 44 is 54 in octal.
  EXPECT_EQ(Files::stored().readText("midpuzzles/a")->substr(0, 3), "\1\54x");
  EXPECT_EQ(FileUtils::readFromFile("midpuzzles/a"), text);
}

TEST_F(FileUtilsTest, OnlyACompleteTextIsRead) {
  EXPECT_FALSE(FileUtils::readFromFile("missing"));
  for (const std::string& damaged :
       {std::string(), std::string("\0", 1), std::string("\0\3ab", 4)}) {
    Files::stored().write("damaged", damaged);
    EXPECT_FALSE(FileUtils::readFromFile("damaged")) << damaged.size();
  }
  // The length decides where the text ends, so "rest" is ignored.
  Files::stored().write("longer", std::string("\0\2{}rest", 8));
  EXPECT_EQ(FileUtils::readFromFile("longer"), "{}");
}

TEST_F(FileUtilsTest, ATextThatIsTooLongLeavesTheEarlierOne) {
  FileUtils::writeToFile("before", "a");
  // Two bytes hold lengths up to 65535, one less than this.
  FileUtils::writeToFile(std::string(65536, 'x'), "a");
  EXPECT_EQ(FileUtils::readFromFile("a"), "before");
}

TEST_F(FileUtilsTest, EmptyingAFolderKeepsIt) {
  FileUtils::writeToFile("1", "midpuzzles/a");
  FileUtils::writeToFile("2", "midpuzzles/b");
  EXPECT_TRUE(FileUtils::deleteAllFilesInFolder("midpuzzles/"));
  EXPECT_TRUE(Files::stored().isFolder("midpuzzles"));
  EXPECT_TRUE(Files::stored().list("midpuzzles").empty());
  // A folder that does not exist counts as emptied.
  EXPECT_TRUE(FileUtils::deleteAllFilesInFolder("missing/"));
}

}  // namespace tarso
