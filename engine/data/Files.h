#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/JsonForward.h"

namespace engine {

class UnfinishedFile;

using Bytes = std::vector<std::uint8_t>;

/// What a look at a file has found.
struct FileReading {
  enum Found {
    Missing,
    Content,
    Unreadable,  ///< there is one, but not to be read now: no descriptor is left, or the disk fails
  };
  Found found = Missing;
  std::string text;
};

/// The files below one of the few folders that the game may touch.
///
///     Files::stored().write("midpuzzles/5.json", text);
///     if (auto text = Files::packaged().readText("puzzles/packList.json")) ...
///
/// Names are relative to the folder, with "/" between their parts; a name that leads out of it
/// names nothing. No call throws: a missing file is read as nothing, and what can't be done answers
/// false. May be used on any thread.
class Files {
 public:
  struct Roots {
    std::string packaged;
    std::string stored;
    std::string cached;
    std::string desktop;
  };

  static const Files& packaged();  ///< what the game was delivered with; read only
  static const Files& stored();    ///< the player's data
  static const Files& cached();    ///< may be emptied by the device while the game is closed
  static const Files& desktop();   ///< where people look for files; for reports of developers

  /// Any other folder, for programs that are not the game.
  static Files in(std::string folder) { return Files(std::move(folder)); }

  /// The package beside the program, and the rest where the desktop keeps such data, in folders
  /// named after the application.
  static Roots usualRoots(const std::string& application);

  /// To be called before other threads use files. Without it the roots are the usual ones of an
  /// application named after the program. Dropping all services changes nothing here.
  static void setRoots(const Roots& roots);

  bool exists(std::string_view name) const { return isFile(name) || isFolder(name); }
  bool isFile(std::string_view name) const;
  bool isFolder(std::string_view name) const;

  std::optional<std::string> readText(std::string_view name) const;
  /// Nothing also when the file holds no JSON.
  std::optional<Json> readJson(std::string_view name) const;
  /// For who must not take a file that can't be read now for one that is not there.
  FileReading look(std::string_view name) const;
  std::optional<Bytes> readBytes(std::string_view name) const;

  /// Replaces the whole file, or leaves the earlier one as it was: a reader never finds half a
  /// file, even when the program ends meanwhile. Makes missing folders. Doesn't wait for the disk,
  /// which has the file a moment later (see DiskSync).
  bool write(std::string_view name, std::string_view text) const;
  bool write(std::string_view name, const Bytes& bytes) const;
  /// The same, but waits for the disk, so that not even a power cut leaves neither file. Takes too
  /// long for a frame.
  bool writeThrough(std::string_view name, std::string_view text) const;

  /// Tried with a byte: the folder may be locked, or the disk full.
  bool canWrite() const;

  /// For what is too large to lie in memory.
  std::unique_ptr<UnfinishedFile> begin(std::string_view name) const;

  /// `to` is replaced and its missing folders are made.
  bool copy(std::string_view from, std::string_view to) const;
  bool move(std::string_view from, std::string_view to) const;

  /// True when there is no such file afterwards.
  bool remove(std::string_view name) const;
  /// With everything in it; never the root itself.
  bool removeFolder(std::string_view name) const;
  bool makeFolder(std::string_view name) const;

  /// Deletes what a program left that was killed while it wrote. To be called while no other one
  /// writes here, this one's threads included.
  void removeUnfinished() const;

  /// The names of the files and folders directly in a folder, sorted, without hidden ones: files
  /// that are still being written, and second names of others (see DiskSync).
  std::vector<std::string> list(std::string_view folder) const;

  /// Where the file lies on this device, for libraries that open files themselves. Empty when the
  /// name leads out of the root.
  std::string path(std::string_view name) const;

 private:
  explicit Files(std::string root, bool writable = true);
  std::string writablePath(std::string_view name) const;

  struct All;
  static All& all();

  std::string root_;
  bool writable_;
};

}  // namespace engine
