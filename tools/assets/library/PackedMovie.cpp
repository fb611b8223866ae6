/*
 * Computes what a movie shows at a frame and paints it with cairo. frame() does the central work:
 * for each layer it finds the keyframe in force, blends it towards the next one and builds a
 * matrix from the result. bounds() runs it over the whole length to find the area covered, and
 * draw() paints one frame of it into such an area. The library is held by reference and has to
 * outlive the movie.
 */
#include "tools/assets/library/PackedMovie.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

namespace assets {
namespace {

using nlohmann::json;

/// `values` holds one number or a pair; `index` is -1 for one.
double read(const json& keyframe, const char* name, int index, double standard) {
  // A property that the keyframe leaves out takes the standard value, so an entry without "scale"
  // is shown at scale 1.
  const auto value = keyframe.find(name);
  if (value == keyframe.end()) return standard;
  return (index < 0 ? *value : value->at(std::size_t(index))).get<double>();
}

// Mixes a linear course with a quadratic one by the strength of the ease. Halfway through, ease 1
// gives 0.25, ease -1 gives 0.75, and ease 0.5 gives 0.5 * 0.25 + 0.5 * 0.5 = 0.375.
double easedPart(const json& keyframe, int frame) {
  const double part =
      double(frame - keyframe.at("index").get<int>()) / keyframe.at("duration").get<int>();
  const double ease = keyframe.value("ease", 0.0), strength = std::abs(ease);
  return strength * (ease < 0 ? 1 - (1 - part) * (1 - part) : part * part) + (1 - strength) * part;
}

// The first frame after the keyframe: index 10 with duration 5 covers frames 10 to 14 and gives
// 15.
int endOf(const json& keyframe) {
  return keyframe.at("index").get<int>() + keyframe.at("duration").get<int>();
}

cairo_matrix_t matrix(const std::array<double, 6>& place) {
  return {place[0], place[1], place[2], place[3], place[4], place[5]};
}

}  // namespace

int PackedMovie::length() const {
  int length = 0;
  // Layers may end at different frames, and the longest decides. Each layer needs at least one
  // keyframe, because back() is undefined on an empty array.
  for (const json& layer : entry_.at("layers"))
    length = std::max(length, endOf(layer.at("keyframes").back()));
  return length;
}

std::vector<std::string> PackedMovie::layers() const {
  std::vector<std::string> names;
  for (const json& layer : entry_.at("layers")) names.push_back(layer.at("name"));
  return names;
}

std::vector<PackedMovie::Shown> PackedMovie::frame(int frame) const {
  std::vector<Shown> result;
  for (const json& layer : entry_.at("layers")) {
    const json& keyframes = layer.at("keyframes");
    // Relies on keyframes sorted by index: the search stops at the last one that starts at or
    // before the frame.
    std::size_t index = 0;
    while (index + 1 < keyframes.size() && keyframes[index + 1].at("index") <= frame) ++index;
    const json& now = keyframes[index];
    // A keyframe without "ref" leaves its layer empty. The end test matters for a layer that stops
    // before the movie does.
    if (!now.contains("ref") || frame >= endOf(now)) continue;
    const bool moves = index + 1 < keyframes.size() && now.value("tweened", true);
    // Without a tween, both ends of the blend are the same keyframe, so value() returns its start
    // whatever the part is.
    const json& next = moves ? keyframes[index + 1] : now;
    const double part = easedPart(now, frame);
    const auto value = [&](const char* name, int at, double standard) {
      const double start = read(now, name, at, standard);
      return start + (read(next, name, at, standard) - start) * part;
    };
    cairo_matrix_t place;
    // Cairo applies the latest of these calls to a point first: the pivot moves to the origin,
    // then come scaling, rotation and the shift to "loc". With pivot (10, 0), scale 2, no rotation
    // and loc (100, 50), the point (15, 0) becomes (5, 0), (10, 0) and finally (110, 50).
    cairo_matrix_init_translate(&place, value("loc", 0, 0), value("loc", 1, 0));
    cairo_matrix_rotate(&place, value("skew", 0, 0));
    cairo_matrix_scale(&place, value("scale", 0, 1), value("scale", 1, 1));
    cairo_matrix_translate(&place, -read(now, "pivot", 0, 0), -read(now, "pivot", 1, 0));
    result.push_back({now.at("ref"),
                      {place.xx, place.yx, place.xy, place.yy, place.x0, place.y0},
                      value("alpha", -1, 1)});
  }
  return result;
}

PackedMovie::Box PackedMovie::bounds() const {
  // Sizes are converted to points below, so one scale is enough; the map's order makes it the
  // lowest.
  const auto& symbols = library_.scales().begin()->second;
  // Starts inside out, so that the first corner replaces all four sides. A movie that shows
  // nothing returns the box in this state.
  Box box{HUGE_VAL, HUGE_VAL, -HUGE_VAL, -HUGE_VAL};
  for (int index = 0; index < length(); ++index) {
    for (const Shown& shown : frame(index)) {
      const PackedLibrary::Symbol& symbol = symbols.at(shown.symbol);
      const cairo_matrix_t place = matrix(shown.place);
      // Rotation or a negative scale can make any corner the outermost, so all four are
      // transformed.
      for (const bool right : {false, true}) {
        for (const bool low : {false, true}) {
          double x = right ? double(symbol.width) / symbol.pixelsPerPoint : 0,
                 y = low ? double(symbol.height) / symbol.pixelsPerPoint : 0;
          cairo_matrix_transform_point(&place, &x, &y);
          box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x),
                 std::max(box.bottom, y)};
        }
      }
    }
  }
  return box;
}

Pixels PackedMovie::draw(int index, int scale, const Box& part) const {
  // Rounds up so that a partly covered pixel at the edge is kept: 10.3 points at scale 2 are 20.6
  // and become 21 pixels.
  Pixels picture(int(std::ceil((part.right - part.left) * scale)),
                 int(std::ceil((part.bottom - part.top) * scale)));
  for (const Shown& shown : frame(index)) {
    const PackedLibrary::Symbol& packed = library_.scales().at(scale).at(shown.symbol);
    Pixels symbol = library_.picture(packed);
    const cairo_matrix_t place = matrix(shown.place);
    picture.draw([&](cairo_t* context) {
      cairo_surface_t* surface = symbol.surface();
      // Read from the last transformation to the first: page pixels become points of the symbol,
      // then points of the movie, then points from the corner of `part`, then output pixels.
      cairo_scale(context, scale, scale);
      cairo_translate(context, -part.left, -part.top);
      cairo_transform(context, &place);
      cairo_scale(context, 1.0 / packed.pixelsPerPoint, 1.0 / packed.pixelsPerPoint);
      cairo_set_source_surface(context, surface, 0, 0);
      cairo_paint_with_alpha(context, shown.alpha);
      cairo_surface_destroy(surface);
    });
  }
  return picture;
}

}  // namespace assets
