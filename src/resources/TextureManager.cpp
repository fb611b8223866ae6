/*
 * Turns queued pictures, from files or from web addresses, into textures kept by name. load()
 * empties the queue and counts its pictures in missing_. Each is decoded as a job, a web picture
 * after its download, and success or failure ends in onLoaded. When the count reaches zero, done_
 * is told whether all went well.
 */
#include "resources/TextureManager.h"

#include "engine/data/Http.h"
#include "engine/data/Jobs.h"
#include "engine/platform/PictureFile.h"

namespace tarso {

using engine::Bitmap;

void TextureManager::enqueue(const std::string& name, const engine::Files& files,
                             const std::string& fileName) {
  queue_.push_back({name, &files, fileName});
}

void TextureManager::enqueueUrl(const std::string& name, const std::string& url) {
  queue_.push_back({name, nullptr, url});
}

void TextureManager::load() {
  allWell_ = true;
  // Set before any picture starts, as onLoaded counts it down. Another load() before done_ would
  // overwrite it.
  missing_ = queue_.size();
  if (queue_.empty()) {
    // Calls done_ itself, because onLoaded would take missing_ below zero.
    engine::Jobs::instance().run([] {}, this, [this] { done_(true); });
  }
  for (const Picture& picture : std::exchange(queue_, {})) {
    if (picture.files) {
      decode(picture.name, [files = picture.files, fileName = picture.address] {
        // A file that can't be read or decoded gives an empty Bitmap, which onDecoded counts as a
        // failure.
        return engine::decodePicture(files->readText(fileName).value_or("")).value_or(Bitmap());
      });
      continue;
    }
    const auto request = engine::Http::instance().download(picture.address);
    request->finished.add(this, [this, name = picture.name](const engine::HttpReply& reply) {
      // No job is started for a failed download, so it has to be counted here or done_ would never
      // be called.
      if (!reply.arrived() || reply.status >= 400) return onLoaded(false);
      decode(name, [body = reply.body] { return engine::decodePicture(body).value_or(Bitmap()); });
    });
  }
}

void TextureManager::decode(const std::string& name, Source source) {
  engine::Jobs::instance().run(source, this, [this, name, source](Bitmap bitmap) {
    onDecoded(name, source, std::move(bitmap));
  });
}

void TextureManager::onDecoded(const std::string& name, const Source& source, Bitmap bitmap) {
  if (!bitmap.isEmpty()) {
    const auto texture = engine::Texture::create(bitmap, scale_);
    // For a file the source holds just its place, so the Files object must outlive it; for a
    // download it holds the whole body.
    texture->pixels()->source = source;
    textures_[name] = texture;
  }
  onLoaded(!bitmap.isEmpty());
}

void TextureManager::onLoaded(bool well) {
  // Once false, it stays so until the next load().
  allWell_ &= well;
  if (--missing_ == 0) done_(allWell_);
}

std::shared_ptr<engine::Texture> TextureManager::getTexture(const std::string& name) const {
  const auto texture = textures_.find(name);
  return texture == textures_.end() ? nullptr : texture->second;
}

}  // namespace tarso
