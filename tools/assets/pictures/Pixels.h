#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

typedef struct _cairo cairo_t;
typedef struct _cairo_surface cairo_surface_t;

namespace assets {

/// A picture in memory: one 0xAARRGGBB a pixel, colours multiplied by alpha, row after row.
class Pixels {
 public:
  Pixels(int width, int height)
      : width_(width), height_(height), data_(std::size_t(width) * height) {}

  /// Throws std::runtime_error for anything but a PNG file.
  static Pixels fromPng(const std::string& file);

  int width() const { return width_; }
  int height() const { return height_; }
  std::uint32_t at(int x, int y) const { return data_[std::size_t(y) * width_ + x]; }
  std::uint32_t& at(int x, int y) { return data_[std::size_t(y) * width_ + x]; }

  /// Draws with cairo on top of what is there, in pixels.
  void draw(const std::function<void(cairo_t*)>& drawing);

  /// These pixels for cairo; the caller destroys the surface before them.
  cairo_surface_t* surface();

  /// Copies `source` with its corner at x, y. Around it come `border` pixels that repeat its
  /// outermost ones. All of it must lie inside this picture.
  void place(const Pixels& source, int x, int y, int border = 0);

  std::string png() const;
  /// Coarse colour is kept for squares of four pixels: a quarter smaller, but marks finer than two
  /// pixels turn grey. Alpha is dropped.
  enum class Colour { fine, coarse };
  std::string jpeg(int quality, Colour colour = Colour::fine) const;

 private:
  int width_;
  int height_;
  std::vector<std::uint32_t> data_;
};

}  // namespace assets
