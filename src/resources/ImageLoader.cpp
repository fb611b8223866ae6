#include "resources/ImageLoader.h"

#include "appearance/Dimentions.h"
#include "engine/data/Timers.h"
#include "resources/TextureManager.h"

namespace tarso {

namespace {
constexpr int MAX_REPEATS = 5;
constexpr double REPEAT_DELAY = 200;  // milliseconds
}  // namespace

TextureManager& ImageLoader::textures() {
  if (!textures_) textures_ = engine::make<TextureManager>(Dimentions::RESOLUTION);
  return *textures_;
}

void ImageLoader::destroy() {
  engine::Timers::instance().cancel(repeatTimer_);
  textures_ = nullptr;
}

std::shared_ptr<engine::Texture> ImageLoader::getAsset(const std::string& name) const {
  return textures_ ? textures_->getTexture(name) : nullptr;
}

void ImageLoader::loadLocalAssets(std::vector<ResourceData> pictures) {
  pictures_ = std::move(pictures);
  repeats_ = 0;
  loadLocal();
}

void ImageLoader::loadLocal() {
  for (const ResourceData& picture : pictures_) {
    const ResourceData::File file = picture.getFileReference();
    if (file.exists()) textures().enqueue(picture.filename, *file.files, file.name);
  }
  textures().loadQueue(this, &ImageLoader::onLocalLoaded);
}

void ImageLoader::onLocalLoaded(bool well) {
  if (well) {
    assetsLoadedSignal.dispatch();
  } else if (repeats_++ < MAX_REPEATS) {
    repeatTimer_ = engine::Timers::instance().after(REPEAT_DELAY, this, &ImageLoader::loadLocal);
  } else {
    assetsErrorSignal.dispatch();
  }
}

void ImageLoader::loadRemoteImage(std::vector<std::string> addresses, const std::string& name) {
  addresses_ = std::move(addresses);
  remoteName_ = name;
  loadFromNextAddress();
}

void ImageLoader::loadFromNextAddress() {
  if (addresses_.empty()) return remoteImageErrorSignal.dispatch();
  textures().enqueueUrl(remoteName_, addresses_.front());
  addresses_.erase(addresses_.begin());
  textures().loadQueue(this, &ImageLoader::onRemoteLoaded);
}

void ImageLoader::onRemoteLoaded(bool well) {
  if (!well) return loadFromNextAddress();
  remoteImageLoadedSignal.dispatch(engine::make<engine::Image>(getAsset(remoteName_)));
}

}  // namespace tarso
