#pragma once

#include <string>

namespace engine {

/// Has files written to the disk itself, so that they also survive a device that loses its power.
/// That takes several milliseconds a file, too long for a frame, so it happens on another thread.
struct DiskSync {
  /// May be called on any thread. A file that waits already is written once.
  static void soon(const std::string& path);
};

}  // namespace engine
