#pragma once

#include <map>
#include <string>

#include "engine/base/Listener.h"

namespace engine {
class TextureLoader;
}

namespace tarso {

/// Pictures of servers on their way to textures. They come through the primary cache of
/// ImageCacheBuckets. Whoever lets go of it is told nothing more.
class PictureDownloads : public engine::Object {
 public:
  /// The name is that of the texture.
  void add(const std::string& name, const std::string& address);

  /// Calls `ended` once the last one has arrived or failed, perhaps within the call.
  void start(const engine::Callback<>& ended);

  // Then:
  void moveTo(engine::TextureLoader& textures);
  bool allArrived() const { return allArrived_; }

 protected:
  void init() override;

 private:
  struct Picture {
    std::string name;
    std::string address;
  };

  void onArrived(const std::string& file, const std::string& id);
  void onFailed(const std::string& id);
  void endIfLast();

  std::map<std::string, Picture> expected_;   // by their ids in the cache
  std::map<std::string, std::string> files_;  // by name, among Files::cached()
  bool allArrived_ = true;
  engine::Callback<> ended_;
};

}  // namespace tarso
