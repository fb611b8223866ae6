/*
 * Collects pictures in one TextureLoader and reports by signals how that went. Local pictures are
 * added as a batch, which a timer repeats after a failure. A remote picture goes from the image
 * cache to a file and from there to a texture, and a failure at either step moves on to the next
 * address. Both paths end in load(), which holds a single done_ callback, so one load must end
 * before another begins.
 */
#include "resources/ImageLoader.h"

#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Timers.h"
#include "engine/loading/TextureLoader.h"
#include "services/cache/ImageCache.h"
#include "services/cache/ImageCacheBuckets.h"

namespace tarso {

namespace {
constexpr int MAX_REPEATS = 5;
constexpr double REPEAT_DELAY = 200;  // milliseconds
}  // namespace

engine::TextureLoader& ImageLoader::textures() {
  // Made on first use, and again after destroy(), with the asset resolution of that moment.
  if (!textures_) {
    textures_ = engine::make<engine::TextureLoader>(Dimentions::getAssetResolution());
    textures_->failed.add(this, [this] { allArrived_ = false; });
    textures_->completed.add(this, &ImageLoader::onCompleted);
  }
  return *textures_;
}

void ImageLoader::load(engine::Callback<bool> done) {
  done_ = std::move(done);
  // Raised for each load, since the failed handler only clears it: one failure among ten pictures
  // makes done_ receive false.
  allArrived_ = true;
  textures().load();
}

void ImageLoader::onCompleted() { done_(allArrived_); }

void ImageLoader::destroy() {
  // A repeat that is still pending would call loadLocal, where textures() makes a new loader.
  engine::Timers::instance().cancel(repeatTimer_);
  textures_ = nullptr;
  isDownloading_ = false;
}

std::shared_ptr<engine::Texture> ImageLoader::getAsset(const std::string& name) const {
  return textures_ ? textures_->texture(name) : nullptr;
}

void ImageLoader::loadLocalAssets(std::vector<ResourceData> pictures) {
  pictures_ = std::move(pictures);
  repeats_ = 0;
  loadLocal();
}

// Works from the stored pictures_, so that a repeat by the timer looks up the files anew.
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
    // repeats_ is compared before it grows, so the values 0 to 4 each plan a repeat: with the
    // first try, six tries in all before the error signal.
    repeatTimer_ = engine::Timers::instance().after(REPEAT_DELAY, this, &ImageLoader::loadLocal);
  } else {
    assetsErrorSignal.dispatch();
  }
}

void ImageLoader::loadRemoteImage(std::vector<std::string> addresses, const std::string& name) {
  if (name.empty()) throw engine::Error("RemoteLoad needs uniqueImageName");
  addresses_ = std::move(addresses);
  remoteName_ = name;
  cache().imageCompleteSignal.add(this, &ImageLoader::onDownloaded);
  cache().imageErrorSignal.add(this, &ImageLoader::onDownloadFailed);
  loadFromNextAddress();
}

ImageCache& ImageLoader::cache() const {
  return ImageCacheBuckets::instance().getCacheForBucket(bucket_);
}

void ImageLoader::loadFromNextAddress() {
  if (addresses_.empty()) return remoteImageErrorSignal.dispatch();
  const std::string address = addresses_.front();
  // Taken off before the request, so that a failure finds the next address in front and an empty
  // list means that all were tried.
  addresses_.erase(addresses_.begin());
  // Raised before the cache is asked, or an answer given within the call would be ignored.
  isDownloading_ = true;
  cache().load(address, remoteName_);
}

void ImageLoader::onDownloaded(const std::string& file, const std::string& name) {
  // The cache also reports pictures that others asked for, hence the name. The exchange lets one
  // answer through for each request, and none after destroy().
  if (name != remoteName_ || !std::exchange(isDownloading_, false)) return;
  textures().add(name, engine::Files::cached(), file);
  load({this, &ImageLoader::onRemoteLoaded});
}

void ImageLoader::onDownloadFailed(const std::string& name) {
  if (name == remoteName_ && std::exchange(isDownloading_, false)) loadFromNextAddress();
}

void ImageLoader::onRemoteLoaded(bool well) {
  // A file that arrived but gave no texture counts like a failed download.
  if (!well) return loadFromNextAddress();
  remoteImageLoadedSignal.dispatch(engine::make<engine::Image>(getAsset(remoteName_)));
}

}  // namespace tarso
