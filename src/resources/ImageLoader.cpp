#include "resources/ImageLoader.h"

#include "appearance/Dimentions.h"
#include "engine/data/Timers.h"
#include "engine/loading/TextureLoader.h"

namespace tarso {

namespace {
constexpr int MAX_REPEATS = 5;
constexpr double REPEAT_DELAY = 200;  // milliseconds
}  // namespace

engine::TextureLoader& ImageLoader::textures() {
  if (!textures_) {
    textures_ = engine::make<engine::TextureLoader>(Dimentions::RESOLUTION);
    textures_->failed.add(this, [this] { allArrived_ = false; });
    textures_->completed.add(this, &ImageLoader::onCompleted);
  }
  return *textures_;
}

void ImageLoader::load(engine::Callback<bool> done) {
  done_ = std::move(done);
  allArrived_ = true;
  textures().load();
}

void ImageLoader::onCompleted() { done_(allArrived_); }

void ImageLoader::destroy() {
  engine::Timers::instance().cancel(repeatTimer_);
  textures_ = nullptr;
}

std::shared_ptr<engine::Texture> ImageLoader::getAsset(const std::string& name) const {
  return textures_ ? textures_->texture(name) : nullptr;
}

void ImageLoader::loadLocalAssets(std::vector<ResourceData> pictures) {
  pictures_ = std::move(pictures);
  repeats_ = 0;
  loadLocal();
}

void ImageLoader::loadLocal() {
  for (const ResourceData& picture : pictures_) {
    const ResourceData::File file = picture.getFileReference();
    if (file.exists()) textures().add(picture.filename, *file.files, file.name);
  }
  load({this, &ImageLoader::onLocalLoaded});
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
  textures().addDownload(remoteName_, addresses_.front());
  addresses_.erase(addresses_.begin());
  load({this, &ImageLoader::onRemoteLoaded});
}

void ImageLoader::onRemoteLoaded(bool well) {
  if (!well) return loadFromNextAddress();
  remoteImageLoadedSignal.dispatch(engine::make<engine::Image>(getAsset(remoteName_)));
}

}  // namespace tarso
