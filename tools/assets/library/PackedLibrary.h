#pragma once

#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "tools/assets/pictures/Pixels.h"

namespace assets {

/// An atlas library as it lies in a package, for tests and contact sheets.
class PackedLibrary {
 public:
  struct Symbol {
    std::string page;
    /// Of the page; more than the group's scale for what the game shows enlarged.
    int pixelsPerPoint = 1;
    /// In pixels of the page.
    int x = 0, y = 0, width = 0, height = 0;
    double originX = 0, originY = 0;
  };

  /// Throws std::runtime_error for a file that is no library.
  explicit PackedLibrary(const std::filesystem::path& file);

  /// The symbols at each scale factor, by name.
  const std::map<int, std::map<std::string, Symbol>>& scales() const { return scales_; }
  /// The description's entry of each movie, by name.
  const std::map<std::string, nlohmann::json>& movies() const { return movies_; }

  const Pixels& page(const std::string& name) const { return pages_.at(name); }
  Pixels picture(const Symbol& symbol) const;

 private:
  std::map<int, std::map<std::string, Symbol>> scales_;
  std::map<std::string, nlohmann::json> movies_;
  std::map<std::string, Pixels> pages_;
};

}  // namespace assets
