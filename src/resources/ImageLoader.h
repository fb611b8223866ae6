#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/display/Image.h"
#include "resources/ResourceData.h"

namespace engine {
class TextureLoader;
}

namespace tarso {

class ImageCache;

/// Loads a screen's pictures and keeps their textures until it is destroyed.
class ImageLoader : public engine::Object {
 public:
  /// Remote pictures come through that cache of ImageCacheBuckets; "" is the primary one.
  explicit ImageLoader(std::string bucket = {}) : bucket_(std::move(bucket)) {}

  /// A picture whose file is missing is left out without a word; one that can't be read is tried a
  /// few times before it counts as an error.
  void loadLocalAssets(std::vector<ResourceData> pictures);
  engine::Signal<> assetsLoadedSignal;
  engine::Signal<> assetsErrorSignal;

  /// One picture, from the first address that has it. No other picture of the cache has its name.
  void loadRemoteImage(std::vector<std::string> addresses, const std::string& name);
  engine::Signal<std::shared_ptr<engine::Image>> remoteImageLoadedSignal;
  engine::Signal<> remoteImageErrorSignal;

  /// By the picture's filename, or the name of the remote one; nothing when it isn't loaded.
  std::shared_ptr<engine::Texture> getAsset(const std::string& name) const;

  /// Releases the textures and what is still loading.
  virtual void destroy();

 protected:
  /// Makes it when there is none.
  engine::TextureLoader& textures();
  /// Loads what was added to it; `done` is then told whether all of it has arrived.
  void load(engine::Callback<bool> done);

 private:
  void onCompleted();
  void loadLocal();
  void onLocalLoaded(bool well);
  ImageCache& cache() const;
  void loadFromNextAddress();
  void onDownloaded(const std::string& file, const std::string& name);
  void onDownloadFailed(const std::string& name);
  void onRemoteLoaded(bool well);

  std::shared_ptr<engine::TextureLoader> textures_;
  bool allArrived_ = true;
  engine::Callback<bool> done_;
  std::vector<ResourceData> pictures_;
  int repeats_ = 0;
  int repeatTimer_ = 0;
  const std::string bucket_;
  std::vector<std::string> addresses_;
  std::string remoteName_;
  bool isDownloading_ = false;
};

}  // namespace tarso
