#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace tarso {

/// Single texts of up to 65535 bytes, one a file, in the player's storage. Names are relative to
/// it, with "/" between folders. What can't be done is left undone without a word: the reader gets
/// the last text that was stored completely, or none.
///
/// Writing and deleting happen on another thread, in order, and hold up no frame. Reading waits for
/// them. A file is deleted once the disk has everything that was written before, such as what makes
/// it superfluous: a power cut takes at most one of the two.
struct FileUtils {
  static void writeToFile(std::string_view text, std::string_view fileName);
  static std::optional<std::string> readFromFile(std::string_view fileName);
  static void deleteFile(std::string_view fileName);

  /// Waits until all this is done: when the player leaves, the device may stop every thread.
  static void finish();

  /// The folder itself stays. False when something in it couldn't be deleted.
  static bool deleteAllFilesInFolder(std::string_view folder);
};

}  // namespace tarso
