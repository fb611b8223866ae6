/*
 * Exchanges palette colours in SVG text for those of an edition. The constructor builds a map from
 * name to value, its reverse, and the edition's changes; recolour() goes from a value in the text
 * to its name and from there to the changed value. The reverse map has to be filled before the
 * changes overwrite colours_, since the sources contain the unchanged values.
 */
#include "tools/assets/list/Palette.h"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace assets {
namespace {

constexpr std::size_t HEX_LENGTH = 7;  // "#RRGGBB"

// Applied to the palette files and to the text searched, so "#a1b2c3" and "#A1B2C3" are the same
// colour.
std::string upper(std::string text) {
  std::transform(text.begin(), text.end(), text.begin(),
                 [](unsigned char sign) { return std::toupper(sign); });
  return text;
}

std::map<std::string, std::string> readColours(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("cannot read " + file.string());
  std::map<std::string, std::string> colours;
  const nlohmann::json entries = nlohmann::json::parse(stream);
  for (const auto& [name, colour] : entries.items()) {
    colours[name] = upper(colour.at("hex").get<std::string>());
  }
  return colours;
}

}  // namespace

Palette::Palette(const std::filesystem::path& folder, const std::string& edition)
    : colours_(readColours(folder / "palette.json")) {
  // Two names with one value would make the way back from value to name ambiguous.
  for (const auto& [name, hex] : colours_) {
    if (!drawnNames_.emplace(hex, name).second)
      throw std::runtime_error("two palette colours are " + hex);
  }
  const std::filesystem::path own = folder / ("palette-" + edition + ".json");
  if (std::filesystem::exists(own)) changes_ = readColours(own);
  for (const auto& [name, hex] : changes_) {
    // Without a slash, find() gives npos, and adding 1 wraps to 0, so the whole name remains.
    // Equality below therefore marks a change for the whole edition, and only such a change
    // reaches colours_.
    const std::string colour = name.substr(name.find('/') + 1);
    if (!colours_.contains(colour))
      throw std::runtime_error(own.string() + ": no colour is called " + colour);
    if (colour == name) colours_[name] = hex;
  }
}

std::string Palette::recolour(const std::string& svg, const std::string& picture) const {
  if (changes_.empty()) return svg;
  std::string result = svg;
  // The search goes on behind the "#" just handled, so a value put in is not exchanged a second
  // time.
  for (std::size_t at = result.find('#'); at != std::string::npos; at = result.find('#', at + 1)) {
    const auto drawn = drawnNames_.find(upper(result.substr(at, HEX_LENGTH)));
    if (drawn == drawnNames_.end()) continue;
    // A change for this picture alone takes precedence over the edition's general one.
    auto change = changes_.find(picture + "/" + drawn->second);
    if (change == changes_.end()) change = changes_.find(drawn->second);
    if (change != changes_.end()) result.replace(at, HEX_LENGTH, change->second);
  }
  return result;
}

}  // namespace assets
