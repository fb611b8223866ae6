/*
 * Collects scenes as they are constructed and hands out those of the running edition, sorted by
 * name.
 */
#include "gallery/GalleryScene.h"

#include <algorithm>

#include "appconfig/AppConfig.h"

namespace tarso {

namespace {
// Scenes register during static initialisation, in no fixed order between source files; a static
// inside the function is ready at the first call, whichever scene makes it.
std::vector<const GalleryScene*>& registeredScenes() {
  static std::vector<const GalleryScene*> scenes;
  return scenes;
}
}  // namespace

GalleryScene::GalleryScene(const char* name, Build build, const char* library,
                           std::vector<std::string> editions)
    : name_(name), library_(library), editions_(std::move(editions)), build_(build) {
  // Keeps the address, so a scene must outlive its use in the list.
  registeredScenes().push_back(this);
}

std::vector<const GalleryScene*> GalleryScene::all() {
  std::vector<const GalleryScene*> scenes;
  for (const GalleryScene* scene : registeredScenes()) {
    const auto& editions = scene->editions_;
    const bool isShown =
        editions.empty() || std::count(editions.begin(), editions.end(), AppConfig::APP_TYPE) > 0;
    if (isShown) scenes.push_back(scene);
  }
  std::sort(scenes.begin(), scenes.end(),
            [](const auto* one, const auto* other) { return one->name_ < other->name_; });
  return scenes;
}

}  // namespace tarso
