/*
 * Writes to a hidden temporary file beside the target and renames it over the target in finish(),
 * so readers see the earlier file or the whole new one. A failed write marks the content as
 * incomplete for good, and finish() then removes the temporary file.
 */
#include "engine/data/UnfinishedFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <system_error>
#include <utility>

#include "engine/data/DiskSync.h"

namespace engine {
namespace {

/// Hidden, and with six letters or digits that mkostemp() replaces.
constexpr std::string_view BEFORE_NAME = ".~", BEHIND_NAME = ".XXXXXX";

bool writeAll(int file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t count = ::write(file, content.data(), content.size());
    if (count < 0 && errno == EINTR) continue;
    // A count of 0 is a failure too, as the loop would otherwise never end.
    if (count <= 0) return false;
    content.remove_prefix(static_cast<std::size_t>(count));
  }
  return true;
}

}  // namespace

UnfinishedFile::UnfinishedFile(std::string path) : path_(std::move(path)) {
  const std::filesystem::path target(path_);
  std::error_code error;
  std::filesystem::create_directories(target.parent_path(), error);
  if (path_.empty() || error) return;
  // For stores/coins.json this gives stores/.~coins.json.XXXXXX. The same folder means the same
  // file system, which rename() needs.
  temporary_ = target.parent_path() / BEFORE_NAME;
  temporary_.append(target.filename().string()).append(BEHIND_NAME);
  file_ = ::mkostemp(temporary_.data(), O_CLOEXEC);
}

UnfinishedFile::~UnfinishedFile() {
  if (file_ < 0) return;
  ::close(file_);
  ::unlink(temporary_.c_str());
}

bool UnfinishedFile::write(std::string_view part) {
  isWhole_ = isWhole_ && file_ >= 0 && writeAll(file_, part);
  return isWhole_;
}

bool UnfinishedFile::finish(Disk disk) {
  if (file_ < 0) return false;
  // With Disk::First the content reaches the disk before the rename, so the name can't point to
  // content that a power cut would lose.
  const bool isWritten = isWhole_ && (disk == Disk::Later || ::fsync(file_) == 0);
  // With file_ at -1 the destructor does nothing, and a second finish() returns false.
  const bool isClosed = ::close(std::exchange(file_, -1)) == 0;
  if (isWritten && isClosed && ::rename(temporary_.c_str(), path_.c_str()) == 0) {
    if (disk == Disk::Later) DiskSync::soon(path_);
    return true;
  }
  ::unlink(temporary_.c_str());
  return false;
}

bool UnfinishedFile::isName(std::string_view name) {
  // The marks take 2 and 7 characters, so a name needs at least 10, as in .~a.k3Zq9B.
  if (name.size() <= BEFORE_NAME.size() + BEHIND_NAME.size()) return false;
  const std::string_view end = name.substr(name.size() - BEHIND_NAME.size());
  return name.starts_with(BEFORE_NAME) && end[0] == '.' &&
         std::all_of(end.begin() + 1, end.end(), [](unsigned char c) { return std::isalnum(c); });
}

}  // namespace engine
