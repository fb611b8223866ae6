#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Has files written to the disk itself, so that they also survive a device that loses its power.
/// That takes several milliseconds a file, too long for a frame, so it happens on another thread.
///
/// Until then a file that was replaced may be lost altogether: its new name can reach the disk
/// before its new content does, and what is read after a power cut is zeros.
struct DiskSync {
  /// May be called on any thread. A file that waits already is written once.
  static void soon(const std::string& path);

  /// The same for a file that must not be lost: the version that the disk has is kept under a
  /// second name until it has a later one.
  static void keepSoon(const std::string& path);
  static std::string secondName(std::string_view path);

  /// Waits until everything that was asked for is on the disk.
  static void finish();
};

}  // namespace engine
