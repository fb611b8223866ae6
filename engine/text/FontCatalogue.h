#pragma once

#include <map>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/Object.h"
#include "engine/text/Font.h"

namespace engine {

/// The fonts that texts can name: bitmap fonts while they are registered, and those of the device.
class FontCatalogue : public Object {
 public:
  static FontCatalogue& instance();

  /// Texts that exist keep the font that they were made with. A font that could not be read (none)
  /// leaves the name free.
  void add(const std::string& name, std::shared_ptr<const Font> font);
  void remove(const std::string& name) { registered_.erase(name); }
  bool has(const std::string& name) const { return registered_.contains(name); }

  /// The registered font of that name, or what the device has in its place.
  std::shared_ptr<const Font> find(const std::string& name);

  /// For a letter that a text's own font lacks: a registered font before those of the device.
  /// Nothing when no font has it.
  std::shared_ptr<const Font> findWith(char32_t sign);

 private:
  std::map<std::string, std::shared_ptr<const Font>> registered_;
  std::map<std::string, std::shared_ptr<const Font>> device_;
  std::unordered_map<char32_t, std::shared_ptr<const Font>> standIns_;
};

}  // namespace engine
