/*
 * Holds an exclusive flock on the folder's descriptor for as long as the object lives; a folder
 * that can't be opened or locked for another reason counts as not refused.
 */
#include "engine/data/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <filesystem>
#include <system_error>
#include <thread>

namespace engine {

FolderLock::FolderLock(const std::string& folder, int patience) {
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  folder_ = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // True means refused, not locked.
  const auto tryOnce = [this] {
    return folder_ >= 0 && ::flock(folder_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  };
  constexpr int PAUSE = 50;
  // A patience of 120 allows four tries, the last after about 150 ms.
  for (isRefused_ = tryOnce(); isRefused_ && patience > 0; patience -= PAUSE) {
    std::this_thread::sleep_for(std::chrono::milliseconds(PAUSE));
    isRefused_ = tryOnce();
  }
}

FolderLock::~FolderLock() {
  if (folder_ >= 0) ::close(folder_);
}

}  // namespace engine
