#pragma once

#include <filesystem>
#include <string>

namespace engine {

/// While it lives, nothing in the folder can be read or written, though it is there: its name leads
/// back to itself.
class UnreadableFolder {
 public:
  explicit UnreadableFolder(const std::string& path) : path_(path) {
    std::filesystem::rename(path_, path_ + ".aside");
    std::filesystem::create_symlink(path_, path_);
  }
  ~UnreadableFolder() {
    std::filesystem::remove(path_);
    std::filesystem::rename(path_ + ".aside", path_);
  }
  UnreadableFolder(const UnreadableFolder&) = delete;
  UnreadableFolder& operator=(const UnreadableFolder&) = delete;

 private:
  const std::string path_;
};

}  // namespace engine
