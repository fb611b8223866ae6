/*
 * Collects orders, has a job read and decode each, and makes the textures as the answers arrive.
 * The last answer sends `completed`; `round_` tells answers from before a clear() from those that
 * still count.
 */
#include "engine/loading/TextureLoader.h"

#include "engine/base/Error.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

std::optional<PictureData> decode(std::optional<std::string> file) {
  return file ? PictureData::decode(std::move(*file)) : std::nullopt;
}

}  // namespace

TextureLoader::~TextureLoader() { clear(); }

void TextureLoader::add(const std::string& name, const Files& files, const std::string& file) {
  orders_.push_back({name, files, file});
}

void TextureLoader::load() {
  const auto orders = std::move(orders_);
  orders_.clear();
  for (const Order& order : orders) {
    ++loading_;
    // The job gets its own copy of the order, as the list ends with this call.
    Jobs::instance().run([order] { return decode(order.files.readText(order.file)); }, this,
                         &TextureLoader::arrived, round_, order.name);
  }
  // If others are still loading, the last of them sends `completed`.
  if (orders.empty() && loading_ == 0) {
    Jobs::instance().run([] {}, this,
                         [this, round = round_] {
                           if (round == round_ && loading_ == 0) completed.dispatch();
                         });
  }
}

void TextureLoader::arrived(unsigned round, const std::string& name,
                            const std::optional<PictureData>& picture) {
  // clear() has already set the count to 0, so a late answer must not lower it.
  if (round != round_) return;
  --loading_;
  if (picture)
    textures_[name] = picture->createTexture(scale_);
  else
    guard([&] { failed.dispatch(name); });
  // A listener of `failed` may have called clear() or load(), so both are tested afresh.
  if (round == round_ && loading_ == 0) completed.dispatch();
}

std::shared_ptr<Texture> TextureLoader::texture(const std::string& name) const {
  const auto found = textures_.find(name);
  return found == textures_.end() ? nullptr : found->second;
}

void TextureLoader::clear() {
  ++round_;
  loading_ = 0;
  orders_.clear();
  textures_.clear();
}

}  // namespace engine
