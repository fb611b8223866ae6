#pragma once

#include <string>
#include <string_view>

namespace engine {

/// A file that is written part by part, for Files::begin(). It takes its name only once it is
/// finished: until then readers find the earlier file, or none. On one thread at a time.
class UnfinishedFile {
 public:
  /// Makes missing folders. Nothing can be written to an empty path.
  explicit UnfinishedFile(std::string path);
  /// Removes what was not finished.
  ~UnfinishedFile();
  UnfinishedFile(const UnfinishedFile&) = delete;
  UnfinishedFile& operator=(const UnfinishedFile&) = delete;

  /// False when there is no room; the file can't be finished then.
  bool write(std::string_view part);

  /// Whether the name waits until the disk has the content, which takes too long for a frame.
  enum class Disk { Later, First };
  bool finish(Disk disk = Disk::Later);

  /// Whether a file of that name was left by a program that was killed while it wrote.
  static bool isName(std::string_view name);

 private:
  std::string path_;
  std::string temporary_;
  int file_ = -1;
  bool isWhole_ = true;
};

}  // namespace engine
