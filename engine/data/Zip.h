#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Files.h"

namespace engine {

/// A file with its name in the archive, or an empty folder, whose name ends with a slash.
struct ZipEntry {
  std::string name;
  std::string content;
};

/// A whole archive, the same whenever it is packed. Pictures are packed already, so theirs is the
/// quick way.
std::string packZip(std::vector<ZipEntry> entries);

/// A zip archive, read entry by entry. May be used on any thread, but on one at a time.
class Zip {
 public:
  /// Nothing when this is no zip archive, or an empty one.
  static std::optional<Zip> open(Bytes content);
  static std::optional<Zip> open(const Files& files, std::string_view name);

  /// Of files, not of folders, in the order of the archive.
  std::vector<std::string> names() const;

  /// Nothing when there is no such entry, or when it is damaged or too large to be honest.
  std::optional<Bytes> read(const std::string& name) const;

  /// Writes every file into `folder`, replacing those that are there, and makes its folders. An
  /// archive with an entry that would leave the folder, or with more content than is plausible, is
  /// refused as a whole; false also when it is damaged or the disk is full, and then a part of it
  /// may be there. What lies at the top of the archive is written last, so where it exists all else
  /// does. Takes long: a job.
  bool unpack(const Files& files, std::string_view folder) const;

 private:
  struct Archive;
  explicit Zip(std::shared_ptr<Archive> archive) : archive_(std::move(archive)) {}
  static std::optional<Zip> make(std::shared_ptr<Archive> archive);

  std::shared_ptr<Archive> archive_;
};

}  // namespace engine
