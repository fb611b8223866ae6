/*
 * Turns the JSON text of a library into plain structures of pages, symbols and movies. A missing
 * required field stops the parsing with an Error, while optional keyframe fields fall back to a
 * resting state. Pixel measures are divided by their page's scale on the way in, so everything
 * after works in points. Groups are sorted by scale at the end of parsing, and groupFor() relies
 * on that order.
 */
#include "engine/movies/LibraryDescription.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Json.h"

namespace engine {
namespace {

// The message carries the whole object as text, so the faulty place can be found in the file.
const Json& required(const Json& object, std::string_view field) {
  if (!object.is_object() || !object.contains(field)) {
    throw Error("Required field '" + std::string(field) + "' not present in " + writeJson(object));
  }
  return object[field];
}

Point pointOf(const Json& object, const std::string& field, Point otherwise) {
  const Json& value = member(object, field);
  if (value.is_null()) return otherwise;
  return {value.at(0).get<double>(), value.at(1).get<double>()};
}

// Only index and duration must be given. Without the rest, a keyframe is opaque, visible, unscaled
// and moves evenly to the next.
MovieDescription::Keyframe parseKeyframe(const Json& json) {
  MovieDescription::Keyframe frame;
  frame.index = required(json, "index").get<int>();
  frame.duration = required(json, "duration").get<int>();
  frame.symbol = json.value("ref", "");
  frame.place = pointOf(json, "loc", {0, 0});
  frame.scale = pointOf(json, "scale", {1, 1});
  frame.skew = pointOf(json, "skew", {0, 0});
  frame.pivot = pointOf(json, "pivot", {0, 0});
  frame.alpha = json.value("alpha", 1.0);
  frame.visible = json.value("visible", true);
  frame.tweened = json.value("tweened", true);
  frame.ease = json.value("ease", 0.0);
  frame.label = json.value("label", "");
  return frame;
}

MovieDescription parseMovie(const Json& json, double frameRate) {
  MovieDescription movie;
  movie.frameRate = frameRate;
  for (const Json& layer : required(json, "layers")) {
    auto& parsed = movie.layers.emplace_back();
    parsed.name = required(layer, "name").get<std::string>();
    for (const Json& keyframe : required(layer, "keyframes"))
      parsed.keyframes.push_back(parseKeyframe(keyframe));
  }
  return movie;
}

/// "atlas0@2x.png" has 2 pixels a point.
int scaleOf(const std::string& file) {
  // A name without a dot stays whole, as substr() then takes everything.
  const std::string base = file.substr(0, file.rfind('.'));
  const std::size_t length = base.size();
  const bool says = length > 2 && base[length - 3] == '@' && base[length - 1] == 'x';
  const char digit = says ? base[length - 2] : '1';
  return digit > '0' && digit <= '9' ? digit - '0' : 1;
}

LibraryDescription::Page parsePage(const Json& json) {
  LibraryDescription::Page page;
  page.file = required(json, "file").get<std::string>();
  page.scale = scaleOf(page.file);
  for (const Json& texture : required(json, "textures")) {
    // On a page of scale 2, a rect 64 pixels wide becomes 32 points.
    const auto number = [&](const char* field, int index) {
      return required(texture, field).at(static_cast<std::size_t>(index)).get<double>() /
             page.scale;
    };
    page.symbols.push_back(
        {required(texture, "symbol").get<std::string>(),
         {number("rect", 0), number("rect", 1), number("rect", 2), number("rect", 3)},
         {number("origin", 0), number("origin", 1)}});
  }
  return page;
}

}  // namespace

// The longest layer decides. A last keyframe at index 10 that lasts 5 frames makes 15; only the
// last one of each layer is looked at, so they must be in order of time.
int MovieDescription::frameCount() const {
  int count = 0;
  for (const Layer& layer : layers) {
    if (layer.keyframes.empty()) continue;
    count = std::max(count, layer.keyframes.back().index + layer.keyframes.back().duration);
  }
  return count;
}

LibraryDescription LibraryDescription::parse(std::string_view text) {
  const std::optional<Json> json = parseJson(text);
  if (!json) throw Error("library.json is no JSON text");
  LibraryDescription library;
  // One rate for the whole library, copied into each movie.
  const double frameRate = required(*json, "frameRate").get<double>();
  // Only its presence is checked; the value is not used.
  required(*json, "md5");
  if (member(*json, "textureFormat") == "atf") throw Error("compressed pages are not supported");
  for (const Json& group : required(*json, "textureGroups")) {
    Group& parsed = library.groups.emplace_back();
    parsed.scale = required(group, "scaleFactor").get<int>();
    for (const Json& page : required(group, "atlases")) parsed.pages.push_back(parsePage(page));
  }
  for (const Json& movie : required(*json, "movies")) {
    // A later movie with the same id replaces the earlier one.
    library.movies[required(movie, "id").get<std::string>()] =
        std::make_shared<const MovieDescription>(parseMovie(movie, frameRate));
  }
  std::stable_sort(library.groups.begin(), library.groups.end(),
                   [](const Group& one, const Group& other) { return one.scale < other.scale; });
  return library;
}

const LibraryDescription::Group& LibraryDescription::groupFor(double pixelsAPoint) const {
  if (groups.empty()) throw Error("the library has no pages");
  const Group* best = &groups.front();
  // The last group that fits wins. Of scales 1, 2 and 3, a density of 2.5 gets 2, while 0.5 fits
  // none and keeps the first. The reference points into this description and lives no longer than
  // it.
  for (const Group& group : groups) {
    if (group.scale <= std::floor(pixelsAPoint)) best = &group;
  }
  return *best;
}

}  // namespace engine
