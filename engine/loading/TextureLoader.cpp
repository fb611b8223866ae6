#include "engine/loading/TextureLoader.h"

#include "engine/base/Error.h"
#include "engine/data/Http.h"
#include "engine/data/Jobs.h"

namespace engine {
namespace {

std::optional<PictureData> decode(std::optional<std::string> file) {
  return file ? PictureData::decode(std::move(*file)) : std::nullopt;
}

}  // namespace

TextureLoader::~TextureLoader() { clear(); }

void TextureLoader::add(const std::string& name, const Files& files, const std::string& file) {
  orders_.push_back({name, &files, file});
}

void TextureLoader::addDownload(const std::string& name, const std::string& url) {
  orders_.push_back({name, nullptr, url});
}

void TextureLoader::load() {
  const auto orders = std::move(orders_);
  orders_.clear();
  for (const Order& order : orders) {
    ++loading_;
    if (!order.files) {
      download(order);
      continue;
    }
    Jobs::instance().run([order] { return decode(order.files->readText(order.place)); }, this,
                         &TextureLoader::arrived, round_, order.name);
  }
  if (orders.empty() && loading_ == 0) {
    Jobs::instance().run([] {}, this,
                         [this, round = round_] {
                           if (round == round_ && loading_ == 0) completed.dispatch();
                         });
  }
}

void TextureLoader::download(const Order& order) {
  const auto request = Http::instance().download(order.place);
  downloads_.push_back(request);
  request->finished.add(this, [this, order, round = round_](const HttpReply& reply) {
    std::optional<std::string> file;
    if (reply.arrived() && reply.status < 300) file = reply.body;
    Jobs::instance().run([file = std::move(file)] { return decode(file); }, this,
                         &TextureLoader::arrived, round, order.name);
  });
}

void TextureLoader::arrived(unsigned round, const std::string& name,
                            const std::optional<PictureData>& picture) {
  if (round != round_) return;
  --loading_;
  if (picture)
    textures_[name] = picture->createTexture(scale_);
  else
    guard([&] { failed.dispatch(name); });
  if (round == round_ && loading_ == 0) {
    downloads_.clear();
    completed.dispatch();
  }
}

std::shared_ptr<Texture> TextureLoader::texture(const std::string& name) const {
  const auto found = textures_.find(name);
  return found == textures_.end() ? nullptr : found->second;
}

void TextureLoader::clear() {
  ++round_;
  loading_ = 0;
  for (const auto& request : downloads_) request->close();
  downloads_.clear();
  orders_.clear();
  textures_.clear();
}

}  // namespace engine
