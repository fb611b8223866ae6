#include "tools/assets/packing/Commission.h"

namespace assets {

std::vector<std::filesystem::path> Commission::colourSources() const {
  std::vector<std::filesystem::path> sources{art / "palette.json"};
  const std::filesystem::path own = art / ("palette-" + edition.name + ".json");
  if (std::filesystem::exists(own)) sources.push_back(own);
  return sources;
}

}  // namespace assets
