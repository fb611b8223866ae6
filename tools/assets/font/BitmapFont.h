#pragma once

#include <filesystem>
#include <string>

namespace assets {

/// A font as pictures of its letters, white, for one resolution level.
struct BitmapFont {
  /// XML with every letter's place, size and kerning, in pixels of the page.
  std::string description;
  std::string page;  // PNG

  /// `file` is an outline font, `name` the name of both files without extension.
  static BitmapFont make(const std::filesystem::path& file, const std::string& name, int level);
};

}  // namespace assets
