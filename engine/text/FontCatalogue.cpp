/*
 * Finds fonts by name, or by a sign they must have. Registered fonts are asked first; those of the
 * device are opened on demand and then kept, so that asking again opens nothing. A name the device
 * can't open gets a font without pictures, so find never returns null, while findWith may.
 */
#include "engine/text/FontCatalogue.h"

#include "engine/base/Services.h"
#include "engine/text/DeviceFont.h"

namespace engine {
namespace {

/// What a device without any fonts draws in.
class NoFont : public Font {
 public:
  bool has(char32_t) const override { return true; }
  double advance(char32_t) const override { return 0.5; }
  double kerning(char32_t, char32_t) const override { return 0; }
  FontFace::Letter draw(char32_t, double, double) const override { return {}; }
};

}  // namespace

FontCatalogue& FontCatalogue::instance() { return service<FontCatalogue>(); }

void FontCatalogue::add(const std::string& name, std::shared_ptr<const Font> font) {
  if (font)
    registered_[name] = std::move(font);
  else
    remove(name);
}

std::shared_ptr<const Font> FontCatalogue::find(const std::string& name) {
  const auto registered = registered_.find(name);
  if (registered != registered_.end()) return registered->second;
  std::shared_ptr<const Font>& font = device_[name];
  if (!font) {
    if (auto face = FontFace::open(name))
      font = std::make_shared<DeviceFont>(std::move(face));
    else
      font = std::make_shared<NoFont>();
  }
  return font;
}

std::shared_ptr<const Font> FontCatalogue::findWith(char32_t sign) {
  for (const auto& [name, font] : registered_) {
    if (font->has(sign)) return font;
  }
  const auto [entry, isNew] = standIns_.try_emplace(sign);
  if (!isNew) return entry->second;
  // A font opened for another sign may have this one too. The null test passes over signs that no
  // font had, and the entry just added.
  for (const auto& [known, font] : standIns_) {
    if (font && font->has(sign)) return entry->second = font;
  }
  if (auto face = FontFace::openWith(sign))
    entry->second = std::make_shared<DeviceFont>(std::move(face));
  return entry->second;
}

}  // namespace engine
