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
  loader_ = make<ImageLoader>();
  if (pack_->embeddedIcons) {
    const ResourceData strip = ResourceData::createLocalPackIconResourceData(pack_->id);
    loader_->assetsLoadedSignal.add(
        this, [this, name = strip.filename] { show(loader_->getAsset(name)); });
    return loader_->loadLocalAssets({strip});
  }
  loader_->remoteImageLoadedSignal.add(this, [this](const auto& image) { show(image->texture()); });
  const ResourceData strip = ResourceData::createRemoteIconStripResourceData(pack_->id);
  loader_->loadRemoteImage({strip.path()}, strip.uniqueCacheName);
}

void PackViewJustStrip::show(const std::shared_ptr<engine::Texture>& texture) {
  if (!texture) return;
  const auto image = addChild(make<engine::Image>(texture));
  image->setScale(width_ / image->width());
}

}  // namespace tarso
