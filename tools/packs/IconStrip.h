#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry/Point.h"

namespace packs {

/// What stands for a pack of jigsaws in the menus: a row of small squares, each with one clear
/// thing from one of its pictures.
class IconStrip {
 public:
  /// Throws a Refusal for a text that makes no sense, and for a picture that isn't there.
  IconStrip(const std::filesystem::path& text, const std::filesystem::path& art);

  /// The sources of the pictures that it shows.
  std::vector<std::filesystem::path> sources() const;

  /// As an SVG.
  std::string draw() const;

 private:
  struct Detail {
    std::filesystem::path source;
    std::optional<engine::Point> middle;  ///< none for what the picture itself is about
  };

  std::filesystem::path art_;
  std::vector<Detail> details_;
};

}  // namespace packs
