#pragma once

#include <string>

namespace engine {

/// Keeps a second process from using the same folder.
///
/// The lock lies on the folder itself, so it needs no room on the disk and ends with the process,
/// however that ends. Programs that the process starts don't inherit it.
class FolderLock {
 public:
  /// Makes the folder when there is none. Waits that many milliseconds for a process that may be
  /// about to end.
  explicit FolderLock(const std::string& folder, int patience = 0);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  /// Another process has it. Not so where no lock can be had, as on some network drives.
  bool isRefused() const { return isRefused_; }

 private:
  int folder_;
  bool isRefused_;
};

}  // namespace engine
