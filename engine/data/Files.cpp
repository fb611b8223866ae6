/*
 * Turns names relative to a root folder into paths and reads, replaces or deletes what lies there,
 * with failure told in the return value. Every name passes through path(); calls that change
 * something take writablePath(), which is empty where nothing may be changed. Whole files are
 * written through an UnfinishedFile, while moving and deleting act on the path directly. The four
 * usual roots share one object, made on first use; setRoots() assigns to it without a lock, hence
 * before other threads use files.
 */
#include "engine/data/Files.h"

#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <system_error>

#include "engine/base/Json.h"
#include "engine/data/UnfinishedFile.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// A relative value of the variable is ignored. With HOME=/root and XDG_DATA_HOME unset or "data",
// the stored root begins with /root/.local/share; without HOME it lies below the working
// directory.
std::string folderFromEnvironment(const char* variable, const char* belowHome) {
  const char* folder = std::getenv(variable);
  if (folder && folder[0] == '/') return folder;
  const char* home = std::getenv("HOME");
  return std::string(home ? home : ".") + "/" + belowHome;
}

fs::path program() {
  std::error_code error;
  return fs::read_symlink("/proc/self/exe", error);
}

template <class Content>
FileReading::Found readWhole(const std::string& path, Content& content) {
  // A refused name comes here as an empty path, for which the status is "not found", so it reads
  // as Missing. So does a folder.
  std::error_code error;
  const fs::file_type type = fs::status(path, error).type();
  if (type == fs::file_type::none || type == fs::file_type::unknown) return FileReading::Unreadable;
  if (type != fs::file_type::regular) return FileReading::Missing;
  // Opened at its end, so that tellg() gives the size. An empty file is Content; one that shrinks
  // before the read ends sets the stream's fail bit and is Unreadable.
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  if (!file) return FileReading::Unreadable;
  content.resize(static_cast<std::size_t>(file.tellg()));
  file.seekg(0);
  file.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()));
  return file ? FileReading::Content : FileReading::Unreadable;
}

template <class Content>
std::optional<Content> readIfThere(const std::string& path) {
  Content content;
  const bool isRead = readWhole(path, content) == FileReading::Content;
  return isRead ? std::optional(std::move(content)) : std::nullopt;
}

bool makeParent(const std::string& path) {
  std::error_code error;
  // The result of create_directories() is false also when the folder exists already, so only the
  // error tells of failure.
  fs::create_directories(fs::path(path).parent_path(), error);
  return !error;
}

bool replaceFile(const std::string& path, std::string_view content, UnfinishedFile::Disk disk) {
  UnfinishedFile file(path);
  // finish() is reached only after a complete write, so content that was cut short never takes the
  // place of the earlier file.
  return file.write(content) && file.finish(disk);
}

}  // namespace

struct Files::All {
  Files packaged, stored, cached, desktop;

  explicit All(const Roots& roots)
      : packaged(roots.packaged, false),
        stored(roots.stored),
        cached(roots.cached),
        desktop(roots.desktop) {}
};

// setRoots() assigns to this same object, so references that packaged() and the others gave out
// earlier stay valid and use the new roots.
Files::All& Files::all() {
  // Never destroyed: stores are written while the process ends.
  static All& all = *new All(usualRoots(program().stem().string()));
  return all;
}

const Files& Files::packaged() { return all().packaged; }
const Files& Files::stored() { return all().stored; }
const Files& Files::cached() { return all().cached; }
const Files& Files::desktop() { return all().desktop; }

// For /opt/game/bin/play the package is /opt/game/package and, by default, the application is
// "play". The desktop folder gets no subfolder of that name.
Files::Roots Files::usualRoots(const std::string& application) {
  return {(program().parent_path().parent_path() / "package").string(),
          folderFromEnvironment("XDG_DATA_HOME", ".local/share") + "/" + application,
          folderFromEnvironment("XDG_CACHE_HOME", ".cache") + "/" + application,
          folderFromEnvironment("XDG_DESKTOP_DIR", "Desktop")};
}

void Files::setRoots(const Roots& roots) { all() = All(roots); }

Files::Files(std::string root, bool writable) : root_(std::move(root)), writable_(writable) {}

// Rebuilds the name part by part: below the root /r, "a//./b" becomes /r/a/b. Any ".." is refused,
// even in "a/../b", which would stay inside. An empty name or "." gives the root itself.
std::string Files::path(std::string_view name) const {
  // System calls take a path only up to its first NUL, so they would use a shorter name than the
  // one examined here.
  if (name.find('\0') != std::string_view::npos) return {};
  std::string path = root_;
  while (!name.empty()) {
    const std::size_t end = std::min(name.find('/'), name.size());
    const std::string_view part = name.substr(0, end);
    // The last part has no "/" behind it; without the limit the view would be moved past its end.
    name.remove_prefix(std::min(end + 1, name.size()));
    if (part == "..") return {};
    if (part.empty() || part == ".") continue;
    path += '/';
    path += part;
  }
  return path;
}

std::string Files::writablePath(std::string_view name) const {
  std::string path = writable_ ? this->path(name) : std::string();
  // Names such as "" and "." come to the root, which must not be replaced, moved or deleted:
  // removeFolder("") would otherwise empty it.
  if (path == root_) path.clear();
  return path;
}

bool Files::isFile(std::string_view name) const {
  std::error_code error;
  return fs::is_regular_file(path(name), error);
}

bool Files::isFolder(std::string_view name) const {
  std::error_code error;
  return fs::is_directory(path(name), error);
}

std::optional<std::string> Files::readText(std::string_view name) const {
  return readIfThere<std::string>(path(name));
}

std::optional<Json> Files::readJson(std::string_view name) const {
  const auto text = readText(name);
  return text ? parseJson(*text) : std::nullopt;
}

FileReading Files::look(std::string_view name) const {
  FileReading reading;
  reading.found = readWhole(path(name), reading.text);
  // The text has its full size before the read, so a failed read would leave zeros or half a file
  // in it.
  if (reading.found != FileReading::Content) reading.text.clear();
  return reading;
}

std::optional<Bytes> Files::readBytes(std::string_view name) const {
  return readIfThere<Bytes>(path(name));
}

bool Files::write(std::string_view name, std::string_view text) const {
  return replaceFile(writablePath(name), text, UnfinishedFile::Disk::Later);
}

bool Files::writeThrough(std::string_view name, std::string_view text) const {
  return replaceFile(writablePath(name), text, UnfinishedFile::Disk::First);
}

// The name "trial" is taken by this in the root: a file called so is replaced and then deleted.
bool Files::canWrite() const {
  constexpr char TRIAL[] = "trial";
  const bool isWritten = write(TRIAL, "1");
  remove(TRIAL);
  return isWritten;
}

std::unique_ptr<UnfinishedFile> Files::begin(std::string_view name) const {
  return std::make_unique<UnfinishedFile>(writablePath(name));
}

bool Files::write(std::string_view name, const Bytes& bytes) const {
  return write(name, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

// The content passes through memory as a whole, so this suits small files. The target is replaced
// as by write().
bool Files::copy(std::string_view from, std::string_view to) const {
  const auto content = readBytes(from);
  return content && write(to, *content);
}

bool Files::move(std::string_view from, std::string_view to) const {
  // The source has to be writable too, since it is gone afterwards.
  const std::string source = writablePath(from);
  const std::string target = writablePath(to);
  if (source.empty() || target.empty() || !makeParent(target)) return false;
  return ::rename(source.c_str(), target.c_str()) == 0;
}

bool Files::remove(std::string_view name) const {
  const std::string path = writablePath(name);
  // A folder is not deleted by unlink() and answers false; removeFolder() is for those.
  return !path.empty() && (::unlink(path.c_str()) == 0 || errno == ENOENT);
}

bool Files::removeFolder(std::string_view name) const {
  const std::string path = writablePath(name);
  if (path.empty()) return false;
  std::error_code error;
  // A folder that doesn't exist is no error, so the answer is then true.
  fs::remove_all(path, error);
  return !error;
}

bool Files::makeFolder(std::string_view name) const {
  const std::string path = writablePath(name);
  if (path.empty()) return false;
  std::error_code error;
  fs::create_directories(path, error);
  return !error;
}

void Files::removeUnfinished() const {
  if (!writable_) return;
  std::error_code error;
  // Stepping with increment(error) keeps the loop from throwing. An error ends the walk, and what
  // lies behind it stays; a missing root ends it at once.
  for (fs::recursive_directory_iterator entry(root_, error), end; !error && entry != end;
       entry.increment(error)) {
    if (UnfinishedFile::isName(entry->path().filename().string())) ::unlink(entry->path().c_str());
  }
}

std::vector<std::string> Files::list(std::string_view folder) const {
  std::vector<std::string> names;
  std::error_code error;
  for (fs::directory_iterator entry(path(folder), error), end; !error && entry != end;
       entry.increment(error)) {
    std::string name = entry->path().filename().string();
    if (!name.starts_with('.')) names.push_back(std::move(name));
  }
  // The system gives entries in no certain order. They are compared by bytes, so "10" comes before
  // "9" and "B" before "a".
  std::sort(names.begin(), names.end());
  return names;
}

}  // namespace engine
