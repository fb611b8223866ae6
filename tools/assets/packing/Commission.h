#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "tools/assets/build/Workshop.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/Palette.h"
#include "tools/assets/list/StandIns.h"

namespace assets {

/// The making of one edition's package. It must outlive the run of its workshop.
struct Commission {
  std::filesystem::path art;
  std::filesystem::path drawn;  // sources that programs draw, laid out like art/
  Edition edition;
  Palette palette;
  Workshop& workshop;
  /// Paints the recipe of a picture as an SVG.
  std::function<std::string(const std::filesystem::path& recipe)> painter;
  std::vector<std::filesystem::path> painterSources;  // files that it reads
  StandIns standIns;

  /// A source below art/, else among those that are drawn. An empty path when neither has it.
  std::filesystem::path find(const std::filesystem::path& name) const;

  /// Sources that every coloured picture depends on.
  std::vector<std::filesystem::path> colourSources() const;
};

}  // namespace assets
