#include "tools/assets/library/Library.h"

#include <glib.h>
#include <zip.h>

#include <algorithm>
#include <memory>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>
#include <utility>

#include "tools/assets/pictures/SheetLayout.h"

namespace assets {
namespace {

/// Pixels that repeat a symbol's edge around it. One is enough for smooth sampling at full size,
/// the second for pictures drawn at half of it.
constexpr int BORDER = 2;

std::string md5(const std::string& text) {
  const std::unique_ptr<char, decltype(&g_free)> sum(
      g_compute_checksum_for_data(G_CHECKSUM_MD5, reinterpret_cast<const guchar*>(text.data()),
                                  text.size()),
      g_free);
  return sum.get();
}

/// A zip archive in memory. Entries must live until finish().
class ZipWriter {
 public:
  ZipWriter() : source_(zip_source_buffer_create(nullptr, 0, 0, &error_)) {
    zip_source_keep(source_);
    archive_ = zip_open_from_source(source_, ZIP_TRUNCATE, &error_);
    if (!archive_) throw std::runtime_error(zip_error_strerror(&error_));
  }
  ZipWriter(const ZipWriter&) = delete;
  ~ZipWriter() {
    if (archive_) zip_discard(archive_);
    zip_source_free(source_);
  }

  void add(const std::string& name, const std::string& content, bool compress) {
    zip_source_t* entry = zip_source_buffer(archive_, content.data(), content.size(), 0);
    const zip_int64_t index = zip_file_add(archive_, name.c_str(), entry, ZIP_FL_ENC_UTF_8);
    if (index < 0) throw std::runtime_error(zip_strerror(archive_));
    zip_set_file_compression(archive_, index, compress ? ZIP_CM_DEFLATE : ZIP_CM_STORE, 0);
    zip_file_set_mtime(archive_, index, TIME, 0);
  }

  std::string finish() {
    if (zip_close(archive_) != 0) throw std::runtime_error(zip_strerror(archive_));
    archive_ = nullptr;
    zip_source_open(source_);
    zip_source_seek(source_, 0, SEEK_END);
    std::string file(static_cast<std::size_t>(zip_source_tell(source_)), '\0');
    zip_source_seek(source_, 0, SEEK_SET);
    zip_source_read(source_, file.data(), file.size());
    zip_source_close(source_);
    return file;
  }

 private:
  /// The same archive from the same art, whenever it is made.
  static constexpr time_t TIME = 1'600'000'000;

  zip_error_t error_{};
  zip_source_t* source_;
  zip_t* archive_;
};

/// The digit in a page's name is what tells its pixels a point.
constexpr int FINEST = 9;

int pixelsPerPointOf(const Drawing& drawing, int scale) {
  return std::min(scale * drawing.enlarged(), FINEST);
}

std::string pageFile(int index, int scale, int pixelsPerPoint) {
  std::string name = "atlas" + std::to_string(index);
  if (pixelsPerPoint != scale) name = "enlarged" + std::to_string(scale) + "_" + name;
  if (pixelsPerPoint > 1) name += "@" + std::to_string(pixelsPerPoint) + "x";
  return name + ".png";
}

}  // namespace

struct Library::Group {
  nlohmann::ordered_json description;
  std::vector<Page> pages;
};

Library::Group Library::packGroup(int scale) const {
  std::set<int> densities;
  for (const auto& [name, symbol] : symbols_)
    densities.insert(pixelsPerPointOf(symbol.drawing, scale));

  Group group{{{"scaleFactor", scale}, {"atlases", nlohmann::ordered_json::array()}}, {}};
  for (const int pixelsPerPoint : densities) packPages(group, scale, pixelsPerPoint);
  return group;
}

/// Adds the pages of all symbols that have so many pixels a point in a group of this scale.
void Library::packPages(Group& group, int scale, int pixelsPerPoint) const {
  std::vector<std::pair<std::string, Point>> symbols;
  std::vector<Pixels> pictures;
  std::vector<SheetRect> rects;
  for (const auto& [name, symbol] : symbols_) {
    if (pixelsPerPointOf(symbol.drawing, scale) != pixelsPerPoint) continue;
    symbols.emplace_back(name, symbol.origin);
    pictures.push_back(symbol.drawing.render(pixelsPerPoint));
    rects.push_back({.width = pictures.back().width(), .height = pictures.back().height()});
  }
  const SheetLayout layout(std::move(rects), BORDER);

  for (int index = 0; index < int(layout.sheets().size()); ++index) {
    const SheetSize& size = layout.sheets()[index];
    Pixels page(size.width, size.height);
    nlohmann::ordered_json textures = nlohmann::ordered_json::array();
    for (std::size_t i = 0; i < symbols.size(); ++i) {
      const SheetRect& rect = layout.rects()[i];
      if (rect.sheet != index) continue;
      const auto& [name, origin] = symbols[i];
      page.place(pictures[i], rect.x, rect.y, BORDER);
      textures.push_back({{"symbol", name},
                          {"rect", {rect.x, rect.y, rect.width, rect.height}},
                          {"origin", {origin.x * pixelsPerPoint, origin.y * pixelsPerPoint}}});
    }
    group.pages.push_back({pageFile(index, scale, pixelsPerPoint), page.png()});
    group.description["atlases"].push_back(
        {{"file", group.pages.back().file}, {"textures", std::move(textures)}});
  }
}

std::vector<std::string> Library::pack(const std::vector<std::vector<int>>& scales) const {
  std::map<std::string, Point> origins;
  for (const auto& [name, symbol] : symbols_) origins[name] = symbol.origin;
  nlohmann::ordered_json movies = nlohmann::ordered_json::array();
  for (const auto& [name, movie] : movies_) movies.push_back(movie.describe(name, origins));

  std::map<int, Group> groups;
  std::vector<std::string> archives;
  for (const std::vector<int>& choice : scales) {
    nlohmann::ordered_json description{
        {"frameRate", Movie::FRAME_RATE}, {"md5", ""}, {"isNamespaced", false}, {"movies", movies}};
    std::string content;
    for (const int scale : choice) {
      if (!groups.contains(scale)) groups.emplace(scale, packGroup(scale));
      description["textureGroups"].push_back(groups.at(scale).description);
      for (const Page& page : groups.at(scale).pages) content += page.png;
    }
    const std::string sum = md5(description.dump() + content);
    description["md5"] = sum;
    const std::string text = description.dump();
    const std::string version = "2";

    ZipWriter zip;
    zip.add("library.json", text, true);
    zip.add("version", version, false);
    zip.add("md5", sum, false);
    for (const int scale : choice) {
      for (const Page& page : groups.at(scale).pages) zip.add(page.file, page.png, false);
    }
    archives.push_back(zip.finish());
  }
  return archives;
}

}  // namespace assets
