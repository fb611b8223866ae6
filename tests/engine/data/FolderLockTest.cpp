/*
 * Checks who gets a folder's lock while another holder has it, is about to release it, or when the
 * path is no folder.
 */
#include <chrono>
#include <cstdlib>
#include <memory>
#include <thread>

#include "engine/data/FolderLock.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

using FolderLockTest = TemporaryFiles;

TEST_F(FolderLockTest, OnlyOneHasTheFolderAndNoProgramThatItStarts) {
  const std::string place = folder + "/new/data";
  {
    const FolderLock first(place);
    EXPECT_FALSE(first.isRefused());
    EXPECT_TRUE(FolderLock(place).isRefused());
    EXPECT_FALSE(FolderLock(folder + "/new").isRefused());
    // The sleeping process outlives the block. If it had inherited the lock, the folder would
    // still be refused after first is gone.
    EXPECT_EQ(::system("sleep 2 &"), 0);
  }
  EXPECT_FALSE(FolderLock(place).isRefused());
}

TEST_F(FolderLockTest, AProcessThatIsAboutToEndIsWaitedFor) {
  auto first = std::make_unique<FolderLock>(folder);
  std::thread end([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(60));
    first.reset();
  });
  // The second argument lets it wait for the release 60 milliseconds later.
  EXPECT_FALSE(FolderLock(folder, 10000).isRefused());
  end.join();
}

TEST_F(FolderLockTest, WhereNoLockCanBeHadNobodyIsRefused) {
  Files::stored().write("file", "");
  EXPECT_FALSE(FolderLock(Files::stored().path("file")).isRefused());
}

}  // namespace
}  // namespace engine
