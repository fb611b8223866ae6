/*
 * Looks up sources on disk when called, so a file must exist by then to be found.
 */
#include "tools/assets/packing/Commission.h"

namespace assets {

std::filesystem::path Commission::find(const std::filesystem::path& name) const {
  for (const std::filesystem::path& folder : {art, drawn}) {
    if (std::filesystem::exists(folder / name)) return folder / name;
  }
  return {};
}

std::vector<std::filesystem::path> Commission::colourSources() const {
  std::vector<std::filesystem::path> sources{art / "palette.json"};
  // An edition without colours of its own depends on the common palette alone.
  const std::filesystem::path own = art / ("palette-" + edition.name + ".json");
  if (std::filesystem::exists(own)) sources.push_back(own);
  return sources;
}

}  // namespace assets
