#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

/// An empty folder for one test, removed with it. Tests run beside each other, so none may rely on
/// a fixed name.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string made = (std::filesystem::temp_directory_path() / "test.XXXXXX").string();
    if (!::mkdtemp(made.data())) std::abort();
    path_ = made;
  }
  ~TemporaryFolder() {
    // What was saved last may get a second name meanwhile, from another thread.
    std::error_code error;
    do {
      std::filesystem::remove_all(path_, error);
    } while (error == std::errc::directory_not_empty ||
             error == std::errc::no_such_file_or_directory);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;

  const std::filesystem::path& path() const { return path_; }

 private:
  std::filesystem::path path_;
};
