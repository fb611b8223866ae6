/*
 * Unpacks a zip archive into memory and cuts single pictures out of its atlas pages. The
 * constructor loads the archive's entries, requires version "2" before it parses the description,
 * and then walks that: each texture becomes a Symbol that names its page, pages are decoded once
 * into pixels, and movie entries stay as JSON. picture() later copies a symbol's rectangle from
 * the decoded page, so the archive is not opened again.
 */
#include "tools/assets/library/PackedLibrary.h"

#include <zip.h>

#include <memory>
#include <stdexcept>

namespace assets {
namespace {

std::map<std::string, std::string> readEntries(const std::filesystem::path& file) {
  // zip_discard closes the archive without writing anything back. The streams below live inside
  // the loop, so each one is closed before the archive is.
  const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(
      zip_open(file.c_str(), ZIP_RDONLY, nullptr), zip_discard);
  if (!archive) throw std::runtime_error("cannot read " + file.string());
  std::map<std::string, std::string> entries;
  for (zip_int64_t index = 0; index < zip_get_num_entries(archive.get(), 0); ++index) {
    zip_stat_t entry;
    zip_stat_index(archive.get(), index, 0, &entry);
    std::string content(entry.size, '\0');
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> stream(
        zip_fopen_index(archive.get(), index, 0), zip_fclose);
    // A short read counts as a failure just like an error result, so no partly filled entry gets
    // into the map.
    if (!stream ||
        zip_fread(stream.get(), content.data(), content.size()) != zip_int64_t(content.size())) {
      throw std::runtime_error("cannot read " + std::string(entry.name) + " in " + file.string());
    }
    entries[entry.name] = std::move(content);
  }
  return entries;
}

/// "atlas0@2x.png" has 2 pixels a point.
int pixelsPerPointOf(const std::string& page) {
  const std::size_t sign = page.rfind('@');
  // std::stoi stops at the first character that is no digit, so "2x.png" gives 2. A page without
  // "@" has 1 pixel a point.
  return sign == std::string::npos ? 1 : std::stoi(page.substr(sign + 1));
}

}  // namespace

PackedLibrary::PackedLibrary(const std::filesystem::path& file) {
  const std::map<std::string, std::string> entries = readEntries(file);
  if (!entries.contains("version") || entries.at("version") != "2") {
    throw std::runtime_error(file.string() + " is not of version 2");
  }
  const nlohmann::json description = nlohmann::json::parse(entries.at("library.json"));
  for (const nlohmann::json& group : description.at("textureGroups")) {
    // Groups with the same scale factor share one map, in which a later texture replaces an
    // earlier one of the same symbol.
    std::map<std::string, Symbol>& symbols = scales_[group.at("scaleFactor")];
    for (const nlohmann::json& atlas : group.at("atlases")) {
      const std::string page = atlas.at("file");
      pages_.emplace(page, Pixels::fromPng(entries.at(page)));
      for (const nlohmann::json& texture : atlas.at("textures")) {
        const nlohmann::json &rect = texture.at("rect"), &origin = texture.at("origin");
        symbols[texture.at("symbol")] = {
            page,       pixelsPerPointOf(page), rect.at(0),  rect.at(1), rect.at(2),
            rect.at(3), origin.at(0),           origin.at(1)};
      }
    }
  }
  for (const nlohmann::json& movie : description.at("movies")) movies_[movie.at("id")] = movie;
}

Pixels PackedLibrary::picture(const Symbol& symbol) const {
  const Pixels& source = page(symbol.page);
  Pixels result(symbol.width, symbol.height);
  for (int y = 0; y < symbol.height; ++y) {
    for (int x = 0; x < symbol.width; ++x) result.at(x, y) = source.at(symbol.x + x, symbol.y + y);
  }
  return result;
}

}  // namespace assets
