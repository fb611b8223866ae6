#include "tools/sheet/MovieSheet.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

#include "tools/sheet/Canvas.h"

namespace {

using assets::PackedLibrary;
using assets::Pixels;
using nlohmann::json;

constexpr int kPictures = 12;  // of a movie at most
constexpr int kMargin = 12;
constexpr int kCaption = 20;

struct Box {
  double left = 0, top = 0, right = 0, bottom = 0;
};

int lengthOf(const json& movie) {
  int length = 1;
  for (const json& layer : movie.at("layers")) {
    const json& last = layer.at("keyframes").back();
    length = std::max(length, last.at("index").get<int>() + last.at("duration").get<int>());
  }
  return length;
}

// One value of a keyframe on its way to the next one.
double valueAt(const json& keyframe, const json* next, double part, const char* name, int index, double standard) {
  const auto read = [&](const json& from) {
    const auto value = from.find(name);
    return value == from.end() ? standard : (index < 0 ? *value : value->at(index)).get<double>();
  };
  const double start = read(keyframe);
  return next ? start + (read(*next) - start) * part : start;
}

double easedPart(const json& keyframe, int frame) {
  const double part = double(frame - keyframe.at("index").get<int>()) / keyframe.at("duration").get<int>();
  const double ease = keyframe.value("ease", 0.0), strength = std::abs(ease);
  return strength * (ease < 0 ? 1 - (1 - part) * (1 - part) : part * part) + (1 - strength) * part;
}

// Calls `show` with each layer's symbol and its place, bottom to top.
template <typename Show>
void playFrame(const json& movie, int frame, Show show) {
  for (const json& layer : movie.at("layers")) {
    const json& keyframes = layer.at("keyframes");
    std::size_t index = 0;
    while (index + 1 < keyframes.size() && keyframes[index + 1].at("index") <= frame) ++index;
    const json& now = keyframes[index];
    if (!now.contains("ref") || frame >= now.at("index").get<int>() + now.at("duration").get<int>()) continue;
    const json* next = index + 1 < keyframes.size() && now.value("tweened", true) ? &keyframes[index + 1] : nullptr;
    const double part = easedPart(now, frame);
    const auto value = [&](const char* name, int at, double standard) { return valueAt(now, next, part, name, at, standard); };
    cairo_matrix_t place;
    cairo_matrix_init_translate(&place, value("loc", 0, 0), value("loc", 1, 0));
    cairo_matrix_rotate(&place, value("skew", 0, 0));
    cairo_matrix_scale(&place, value("scale", 0, 1), value("scale", 1, 1));
    cairo_matrix_translate(&place, -valueAt(now, nullptr, 0, "pivot", 0, 0), -valueAt(now, nullptr, 0, "pivot", 1, 0));
    show(now.at("ref").get<std::string>(), place, value("alpha", -1, 1));
  }
}

// What the movie covers in all its frames, in points.
Box boundsOf(const json& movie, const std::map<std::string, PackedLibrary::Symbol>& symbols, int scale) {
  Box box{1e6, 1e6, -1e6, -1e6};
  for (int frame = 0; frame < lengthOf(movie); ++frame) {
    playFrame(movie, frame, [&](const std::string& name, const cairo_matrix_t& place, double) {
      const PackedLibrary::Symbol& symbol = symbols.at(name);
      for (int corner = 0; corner < 4; ++corner) {
        double x = corner & 1 ? double(symbol.width) / scale : 0, y = corner & 2 ? double(symbol.height) / scale : 0;
        cairo_matrix_transform_point(&place, &x, &y);
        box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x), std::max(box.bottom, y)};
      }
    });
  }
  return box;
}

Pixels drawFrame(const PackedLibrary& library, const json& movie, int frame, int scale, const Box& box) {
  Pixels picture(int(std::ceil((box.right - box.left) * scale)), int(std::ceil((box.bottom - box.top) * scale)));
  playFrame(movie, frame, [&](const std::string& name, const cairo_matrix_t& place, double alpha) {
    Pixels symbol = library.picture(library.scales().at(scale).at(name));
    picture.draw([&](cairo_t* context) {
      cairo_surface_t* surface = symbol.surface();
      cairo_scale(context, scale, scale);
      cairo_translate(context, -box.left, -box.top);
      cairo_transform(context, &place);
      cairo_scale(context, 1.0 / scale, 1.0 / scale);
      cairo_set_source_surface(context, surface, 0, 0);
      cairo_paint_with_alpha(context, alpha);
      cairo_surface_destroy(surface);
    });
  });
  return picture;
}

}  // namespace

void drawMovieSheet(const PackedLibrary& library, int scale, const assets::Palette& palette, const std::string& file) {
  struct Strip {
    std::string caption;
    std::vector<Pixels> pictures;
  };
  std::vector<Strip> strips;
  int width = 0, height = kMargin;
  for (const auto& [name, movie] : library.movies()) {
    const Box box = boundsOf(movie, library.scales().at(scale), scale);
    if (box.left >= box.right) continue;
    const int length = lengthOf(movie), count = std::min(length, kPictures);
    Strip strip{name + ", " + std::to_string(length) + " frames", {}};
    for (int index = 0; index < count; ++index) {
      strip.pictures.push_back(drawFrame(library, movie, index * length / count, scale, box));
    }
    width = std::max(width, kMargin + count * (strip.pictures.front().width() + kMargin));
    height += strip.pictures.front().height() + kCaption + kMargin;
    strips.push_back(std::move(strip));
  }
  if (strips.empty()) return;

  Canvas canvas(width, height, palette);
  int y = kMargin;
  for (const Strip& strip : strips) {
    const std::string ground = Canvas::groundFor(strip.pictures[strip.pictures.size() / 2]);
    int x = kMargin;
    for (const Pixels& picture : strip.pictures) {
      canvas.fill(x, y, picture.width(), picture.height(), ground);
      canvas.picture(picture, x, y);
      x += picture.width() + kMargin;
    }
    y += strip.pictures.front().height();
    canvas.text(strip.caption, kMargin, y + 15);
    y += kCaption + kMargin;
  }
  canvas.save(file);
}
