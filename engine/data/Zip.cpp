/*
 * Packs entries into a zip archive in memory with libzip, and opens, lists, reads and unpacks such
 * archives. Both ways of opening end in make(), which refuses what failed to open or has no
 * entries. The library works on buffers it doesn't own: when packing, the entries must live until
 * zip_close(), and when reading, the bytes must live as long as the Archive. Sizes and names come
 * from the archive itself, so they are checked before memory is taken or files are written.
 */
#include "engine/data/Zip.h"

#include <zip.h>

#include <algorithm>
#include <memory>

#include "engine/base/Error.h"

namespace engine {
namespace {

// 256 MiB for one entry; the next limit, 1 GiB, is for the sum that unpack() writes.
constexpr zip_uint64_t LARGEST_ENTRY = 256 << 20;
constexpr zip_uint64_t LARGEST_ARCHIVE = 1 << 30;

// The day is in the low five bits, the month from bit 5 up, and the year above them counts from
// 1980, so this is 33.
constexpr zip_uint16_t FIRST_DAY = 1 << 5 | 1;  // 1 January 1980, as archives write it

struct Entry {
  zip_uint64_t index;
  std::string name;
  zip_uint64_t size;
};

bool isFolder(const std::string& name) { return name.ends_with('/'); }

// The added slashes let one search find ".." at the start, in the middle and at the end: "a/.."
// becomes "/a/../" and is refused, while "a..b" passes.
bool staysInside(const std::string& name) {
  return !name.starts_with('/') && ("/" + name + "/").find("/../") == std::string::npos;
}

void addEntry(zip_t* zip, const ZipEntry& entry) {
  if (isFolder(entry.name)) {
    zip_dir_add(zip, entry.name.c_str(), ZIP_FL_ENC_UTF_8);
    return;
  }
  // The zero leaves the memory with the caller: the library reads it at zip_close(), not here.
  zip_source_t* content = zip_source_buffer(zip, entry.content.data(), entry.content.size(), 0);
  const zip_int64_t index = zip_file_add(zip, entry.name.c_str(), content, ZIP_FL_ENC_UTF_8);
  if (index < 0) {
    // The archive takes over the source only when adding succeeds.
    zip_source_free(content);
    throw Error("A file can't be packed: " + entry.name);
  }
  // Stored as they are, since compressing them again would cost time for next to nothing. The
  // endings are compared with their case, so "a.PNG" is compressed.
  const bool isPacked = entry.name.ends_with(".jpg") || entry.name.ends_with(".png");
  zip_set_file_compression(zip, static_cast<zip_uint64_t>(index),
                           isPacked ? ZIP_CM_STORE : ZIP_CM_DEFAULT, 0);
}

}  // namespace

std::string packZip(std::vector<ZipEntry> entries) {
  zip_source_t* archive = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> owner(archive, &zip_source_free);
  // Closing the zip gives up one reference to the source; this second one, held by `owner`, keeps
  // the finished bytes readable afterwards.
  zip_source_keep(archive);
  std::unique_ptr<zip_t, decltype(&zip_discard)> zip(
      zip_open_from_source(archive, ZIP_TRUNCATE, nullptr), &zip_discard);
  if (!zip) throw Error("There is no room for an archive");
  for (const ZipEntry& entry : entries) addEntry(zip.get(), entry);
  for (zip_uint64_t i = 0; i < entries.size(); ++i) {
    // Without a fixed time the library would write the present one, and equal entries would give
    // different bytes.
    zip_file_set_dostime(zip.get(), i, 0, FIRST_DAY, 0);
  }
  // The entries are read and compressed here. On failure the zip isn't freed, so `zip` still
  // discards it.
  if (zip_close(zip.get()) != 0) throw Error("The archive can't be packed");
  static_cast<void>(zip.release());  // closing has freed it
  entries = {};                      // before the archive takes as much memory once more
  zip_stat_t about;
  zip_stat_init(&about);
  std::string bytes;
  if (zip_source_open(archive) == 0 && zip_source_stat(archive, &about) == 0) {
    bytes.resize(about.size);
    zip_source_read(archive, bytes.data(), bytes.size());
    zip_source_close(archive);
  }
  return bytes;
}

struct Zip::Archive {
  Bytes content;  // read by the library for as long as the archive is open
  zip_t* zip = nullptr;

  // Runs before `content` is destroyed, so the library lets go of the bytes while they still
  // exist.
  ~Archive() {
    if (zip) zip_discard(zip);
  }

  std::vector<Entry> entries() const {
    std::vector<Entry> entries;
    const zip_int64_t count = zip_get_num_entries(zip, 0);
    for (zip_int64_t i = 0; i < count; ++i) {
      zip_stat_t about;
      const auto index = static_cast<zip_uint64_t>(i);
      // A skipped entry makes positions in the list differ from those in the archive, which is why
      // Entry carries its index.
      if (zip_stat_index(zip, index, 0, &about) != 0) continue;
      entries.push_back({index, about.name, about.size});
    }
    return entries;
  }

  std::optional<Bytes> read(const Entry& entry) const {
    // Checked before the buffer is made, as the size is no more than a claim of the archive.
    if (entry.size > LARGEST_ENTRY) return std::nullopt;
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(
        zip_fopen_index(zip, entry.index, 0), &zip_fclose);
    if (!file) return std::nullopt;
    Bytes bytes(entry.size);
    if (zip_fread(file.get(), bytes.data(), entry.size) != static_cast<zip_int64_t>(entry.size)) {
      return std::nullopt;
    }
    // The end must come now; reaching it is also what compares the checksum.
    std::uint8_t beyond = 0;
    if (zip_fread(file.get(), &beyond, 1) != 0) return std::nullopt;
    return bytes;
  }
};

std::optional<Zip> Zip::open(Bytes content) {
  auto archive = std::make_shared<Archive>();
  // Moved to its final place first, because the source keeps a pointer to these bytes.
  archive->content = std::move(content);
  zip_source_t* source =
      zip_source_buffer_create(archive->content.data(), archive->content.size(), 0, nullptr);
  if (!source) return std::nullopt;
  archive->zip = zip_open_from_source(source, ZIP_RDONLY, nullptr);
  // A failed opening leaves the source with the caller; make() then sees the missing zip.
  if (!archive->zip) zip_source_free(source);
  return make(std::move(archive));
}

std::optional<Zip> Zip::open(const Files& files, std::string_view name) {
  auto archive = std::make_shared<Archive>();
  archive->zip = zip_open(files.path(name).c_str(), ZIP_RDONLY, nullptr);
  return make(std::move(archive));
}

std::optional<Zip> Zip::make(std::shared_ptr<Archive> archive) {
  // An empty file would pass for an archive without entries.
  if (!archive->zip || zip_get_num_entries(archive->zip, 0) == 0) return std::nullopt;
  return Zip(std::move(archive));
}

std::vector<std::string> Zip::names() const {
  std::vector<std::string> names;
  for (Entry& entry : archive_->entries()) {
    if (!isFolder(entry.name)) names.push_back(std::move(entry.name));
  }
  return names;
}

std::optional<Bytes> Zip::read(const std::string& name) const {
  zip_stat_t about;
  if (zip_stat(archive_->zip, name.c_str(), 0, &about) != 0) return std::nullopt;
  return archive_->read({about.index, name, about.size});
}

bool Zip::unpack(const Files& files, std::string_view folder) const {
  // The first loop judges the whole archive before anything is written. `total` never exceeds the
  // limit, so the subtraction can't wrap.
  std::vector<Entry> entries = archive_->entries();
  zip_uint64_t total = 0;
  for (const Entry& entry : entries) {
    // Compared before adding: a forged size may be as large as the type.
    if (entry.size > LARGEST_ARCHIVE - total || !staysInside(entry.name)) return false;
    total += entry.size;
  }
  // Entries within folders come first and those at the top last: "index.json", "data/a.png"
  // becomes "data/a.png", "index.json". Otherwise the order stays.
  std::stable_partition(entries.begin(), entries.end(), [](const Entry& entry) {
    return entry.name.find('/') != std::string::npos;
  });
  for (const Entry& entry : entries) {
    const std::string name = std::string(folder) + "/" + entry.name;
    if (isFolder(name)) {
      if (!files.makeFolder(name)) return false;
      continue;
    }
    const auto bytes = archive_->read(entry);
    if (!bytes || !files.write(name, *bytes)) return false;
  }
  return true;
}

}  // namespace engine
