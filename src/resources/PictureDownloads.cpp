/*
 * Fetches a batch of pictures through the primary image cache and then hands their files to a
 * TextureLoader. Each picture travels under an id of its own, and an answer takes that id out of
 * expected_; when none is left, ended_ is called. Add everything before start(), and call moveTo()
 * after the end.
 */
#include "resources/PictureDownloads.h"

#include "engine/data/Files.h"
#include "engine/loading/TextureLoader.h"
#include "services/cache/ImageCache.h"
#include "services/cache/ImageCacheBuckets.h"

namespace tarso {

void PictureDownloads::init() {
  ImageCache& cache = *ImageCacheBuckets::instance().primary;
  cache.imageCompleteSignal.add(this, &PictureDownloads::onArrived);
  cache.imageErrorSignal.add(this, &PictureDownloads::onFailed);
}

void PictureDownloads::add(const std::string& name, const std::string& address) {
  // One counter serves all instances, so batches with equal picture names still tell their answers
  // apart.
  static unsigned lastId = 0;  // every listener of the cache hears of every picture
  expected_["download " + std::to_string(++lastId)] = {name, address};
}

void PictureDownloads::start(const engine::Callback<>& ended) {
  ended_ = ended;
  if (expected_.empty()) return ended();
  // Walks a copy, since an answer within load() erases from expected_.
  const auto pictures = expected_;
  for (const auto& [id, picture] : pictures) {
    ImageCacheBuckets::instance().primary->load(picture.address, id);
  }
}

void PictureDownloads::onArrived(const std::string& file, const std::string& id) {
  const auto picture = expected_.extract(id);
  // An id that isn't expected belongs to someone else's picture.
  if (picture.empty()) return;
  files_[picture.mapped().name] = file;
  endIfLast();
}

void PictureDownloads::onFailed(const std::string& id) {
  if (expected_.erase(id) == 0) return;
  allArrived_ = false;
  endIfLast();
}

void PictureDownloads::endIfLast() {
  if (expected_.empty()) ended_();
}

void PictureDownloads::moveTo(engine::TextureLoader& textures) {
  for (const auto& [name, file] : std::exchange(files_, {})) {
    textures.add(name, engine::Files::cached(), file);
  }
}

}  // namespace tarso
