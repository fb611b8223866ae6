/*
 * Loads the strip of a pack, from local assets if its icons are embedded and else from remote, and
 * shows it at the wanted width. init() starts the load and keeps the loader, whose callback ends
 * in show(); the destructor destroys it.
 */
#include "screens/dialogs/PackViewJustStrip.h"

#include "engine/display/Image.h"
#include "models/packs/PackData.h"
#include "resources/ImageLoader.h"

namespace tarso {

using engine::make;

PackViewJustStrip::PackViewJustStrip(std::shared_ptr<PackData> pack, double width)
    : pack_(std::move(pack)), width_(width) {}

PackViewJustStrip::~PackViewJustStrip() {
  if (loader_) loader_->destroy();
}

void PackViewJustStrip::init() {
  Sprite::init();
  setTouchable(false);
  loader_ = load(*pack_, {this, &PackViewJustStrip::show});
}

std::shared_ptr<ImageLoader> PackViewJustStrip::load(
    const PackData& pack, engine::Callback<std::shared_ptr<engine::Texture>> arrived) {
  const auto loader = make<ImageLoader>();
  if (pack.embeddedIcons) {
    const ResourceData strip = ResourceData::createLocalPackIconResourceData(pack.id);
    // Captures a bare pointer, since a shared one held by the loader's own signal would keep the
    // loader alive.
    loader->assetsLoadedSignal.add(
        loader.get(),
        [arrived, from = loader.get(), name = strip.filename] { arrived(from->getAsset(name)); });
    loader->loadLocalAssets({strip});
  } else {
    const ResourceData strip = ResourceData::createRemoteIconStripResourceData(pack.id);
    loader->remoteImageLoadedSignal.add(
        loader.get(), [arrived](const auto& image) { arrived(image->texture()); });
    loader->loadRemoteImage({strip.path()}, strip.uniqueCacheName);
  }
  return loader;
}

void PackViewJustStrip::show(const std::shared_ptr<engine::Texture>& texture) {
  // Without a texture the sprite just stays empty.
  if (!texture) return;
  const auto image = addChild(make<engine::Image>(texture));
  // One factor for both axes keeps the proportions: 600 wide shown at 150 gives 0.25.
  image->setScale(width_ / image->width());
}

}  // namespace tarso
