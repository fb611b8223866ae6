/*
 * Checks that the workshop makes files anew only when something they depend on has changed, clears
 * away what is no longer asked for and survives a failing source. Each test writes small sources
 * into a temporary folder and lets copy() turn them into files below out. The number that copy()
 * returns, and what then lies in the folder, tell what the workshop did.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/assets/build/Workshop.h"

using assets::Workshop;

namespace {

class WorkshopTest : public testing::Test {
 protected:
  WorkshopTest() {
    write("program", "1");
    write("ink", "black");
    write("paper", "white");
  }

  // Does not create folders: files below out can be written only after a first copy.
  void write(const std::string& file, const std::string& content) {
    std::ofstream(folder_ / file) << content;
  }

  // Reads a single word, up to the first white space; a missing file gives an empty string.
  std::string read(const std::string& file) {
    std::string content;
    std::ifstream(folder_ / file) >> content;
    return content;
  }

  // Makes a copy of each source, and says how many were made.
  int copy(const std::vector<std::string>& names) {
    // A new Workshop each time, so what it knows of earlier copies cannot come from this object
    // and has to be found in the folder.
    Workshop workshop(folder_, "made", folder_ / "program");
    for (const std::string& name : names) {
      // Each task has one file and returns one content for it. The name is captured by value,
      // because make runs in run(), when the loop variable is gone.
      workshop.add({.files = {"out/" + name}, .sources = {folder_ / name}, .make = [this, name] {
                      const std::string content = read(name);
                      if (content == "bad") throw std::runtime_error("bad source");
                      return std::vector{content};
                    }});
    }
    return workshop.run();
  }

  // Has to be declared before folder_, which refers into it.
  const TemporaryFolder temporary_;
  const std::filesystem::path& folder_ = temporary_.path();
};

}  // namespace

TEST_F(WorkshopTest, MakesOnlyWhatHasChanged) {
  EXPECT_EQ(copy({"ink", "paper"}), 2);
  EXPECT_EQ(copy({"ink", "paper"}), 0);
  write("ink", "blue");
  EXPECT_EQ(copy({"ink", "paper"}), 1);
  EXPECT_EQ(read("out/ink"), "blue");
  std::filesystem::remove(folder_ / "out/paper");
  EXPECT_EQ(copy({"ink", "paper"}), 1);
  // The program counts as a source of everything, so a change to it makes both files again.
  write("program", "2");
  EXPECT_EQ(copy({"ink", "paper"}), 2);
}

TEST_F(WorkshopTest, RemovesWhatIsNoLongerMade) {
  copy({"ink", "paper"});
  // Lies among the made files but was not made by the workshop, so it has to stay.
  write("out/foreign", "kept");
  copy({"ink"});
  EXPECT_FALSE(std::filesystem::exists(folder_ / "out/paper"));
  EXPECT_TRUE(std::filesystem::exists(folder_ / "out/foreign"));
}

TEST_F(WorkshopTest, MakesTheRestWhenOneFailsAndTriesItAgain) {
  write("ink", "bad");
  EXPECT_THROW(copy({"ink", "paper"}), std::runtime_error);
  EXPECT_EQ(read("out/paper"), "white");
  // Throws again although ink has not changed since: a failure must not be remembered as done.
  EXPECT_THROW(copy({"ink", "paper"}), std::runtime_error);
  write("ink", "black");
  // Just ink is made; paper was finished during the failed run and still counts.
  EXPECT_EQ(copy({"ink", "paper"}), 1);
}

TEST_F(WorkshopTest, KnowsWhatNobodyUses) {
  Workshop workshop(folder_, "made", folder_ / "program");
  write("used.svg", "");
  write("unused.svg", "");
  workshop.add({.sources = {folder_ / "used.svg"}});
  // The fixture's own files are not reported, since none of them ends in .svg. The workshop need
  // not have run; adding the task is enough.
  EXPECT_EQ(workshop.unusedSources(folder_, ".svg"), std::vector{folder_ / "unused.svg"});
}
