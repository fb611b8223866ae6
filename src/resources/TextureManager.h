#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/data/Files.h"
#include "engine/display/Texture.h"

namespace tarso {

/// Loads pictures from files and servers, decodes them off the main thread, and keeps their
/// textures by name.
class TextureManager : public engine::Object {
 public:
  /// Pixels a point of all its textures.
  explicit TextureManager(double scale) : scale_(scale) {}

  void enqueue(const std::string& name, const engine::Files& files, const std::string& fileName);
  /// Only http and https.
  void enqueueUrl(const std::string& name, const std::string& url);

  /// Loads what was enqueued. Then, never within this call, `done` is told whether all could be
  /// loaded; what could is there in any case. One queue at a time.
  template <class... Listener>
  void loadQueue(Listener&&... done) {
    done_ = engine::Callback<bool>(std::forward<Listener>(done)...);
    load();
  }

  std::shared_ptr<engine::Texture> getTexture(const std::string& name) const;

 private:
  struct Picture {
    std::string name;
    const engine::Files* files = nullptr;  // none: from a server
    std::string address;
  };
  /// Where the pixels come from, also when the graphics context was lost.
  using Source = std::function<engine::Bitmap()>;

  void load();
  void decode(const std::string& name, Source source);
  void onDecoded(const std::string& name, const Source& source, engine::Bitmap bitmap);
  void onLoaded(bool well);

  const double scale_;
  std::vector<Picture> queue_;
  std::size_t missing_ = 0;
  bool allWell_ = true;
  engine::Callback<bool> done_;
  std::map<std::string, std::shared_ptr<engine::Texture>> textures_;
};

}  // namespace tarso
