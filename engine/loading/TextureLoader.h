#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/data/Files.h"
#include "engine/loading/PictureData.h"

namespace engine {

/// Loads PNG and JPEG pictures into textures and keeps them by name. No frame waits for it.
///
///     loader_->add("clue", Files::stored(), "clues/7.jpg");
///     loader_->completed.addOnce(this, &Card::show);
///     loader_->load();
class TextureLoader : public Object {
 public:
  /// The textures made from now on have that many pixels a point.
  explicit TextureLoader(double scale = 1) : scale_(scale) {}
  ~TextureLoader() override;

  /// A picture of a name that is already there takes its place once it has arrived.
  void add(const std::string& name, const Files& files, const std::string& file);

  /// Starts what was added since the last call. `completed` follows when the last one has arrived
  /// or failed, never within this call, also when there was nothing to load.
  void load();

  Signal<> completed;
  /// Each picture that is missing or damaged, by name; before `completed`.
  Signal<const std::string&> failed;

  /// Nothing when no such picture has arrived.
  std::shared_ptr<Texture> texture(const std::string& name) const;

  /// Forgets everything; of what is still loading nothing more is told.
  void clear();

 private:
  struct Order {
    std::string name;
    Files files;
    std::string file;
  };

  void arrived(unsigned round, const std::string& name, const std::optional<PictureData>& picture);

  double scale_;
  unsigned round_ = 0;  // grows when everything is forgotten
  int loading_ = 0;
  std::vector<Order> orders_;
  std::map<std::string, std::shared_ptr<Texture>> textures_;
};

}  // namespace engine
