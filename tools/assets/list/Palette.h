#pragma once

#include <filesystem>
#include <map>
#include <string>

namespace assets {

/// The colours of one edition. Sources are drawn in the partner edition's values; recolour() puts
/// this edition's in their place.
class Palette {
 public:
  /// Reads palette.json from the folder and, where there is one, the file of what the edition
  /// changes.
  Palette(const std::filesystem::path& folder, const std::string& edition);

  /// "#RRGGBB" of a name. Throws std::out_of_range for a name that the palette lacks.
  const std::string& hex(const std::string& name) const { return colours_.at(name); }

  /// An SVG source with its palette colours exchanged; `picture` is its name, for changes to it
  /// alone.
  std::string recolour(const std::string& svg, const std::string& picture) const;

 private:
  std::map<std::string, std::string> colours_;
  std::map<std::string, std::string> drawnNames_;  // name by the value that sources are drawn in
  std::map<std::string, std::string> changes_;     // value by NAME or picture/NAME
};

}  // namespace assets
