/*
 * Puts a sheet together in memory and writes it out as a PNG. Fills, pictures and text go through
 * cairo with colours looked up by their palette name, while enlarged pictures are copied pixel by
 * pixel. The palette is kept by reference and has to outlive the canvas.
 */
#include "tools/sheet/Canvas.h"

#include <cairo.h>

#include <filesystem>
#include <fstream>
#include <iostream>

namespace {

// Where this font is not installed, cairo takes another, and the widths that `text` gives change
// with it.
constexpr const char* FACE = "PT Sans Narrow";

}  // namespace

Canvas::Canvas(int width, int height, const assets::Palette& palette)
    : pixels_(width, height), palette_(palette) {
  fill(0, 0, width, height, "LICHEN");
}

void Canvas::setColour(cairo_t* context, const std::string& colour) const {
  // The first character of the hex value is dropped: "#FF8000" becomes 1, 0.502 and 0.
  const int value = std::stoi(palette_.hex(colour).substr(1), nullptr, 16);
  cairo_set_source_rgb(context, (value >> 16) / 255.0, (value >> 8 & 255) / 255.0,
                       (value & 255) / 255.0);
}

std::string Canvas::groundFor(const assets::Pixels& picture) {
  double light = 0, alpha = 0;
  for (int y = 0; y < picture.height(); ++y) {
    for (int x = 0; x < picture.width(); ++x) {
      const std::uint32_t pixel = picture.at(x, y);
      // Colours are premultiplied, so clear pixels add nothing to either sum. An opaque grey of
      // 200 gives 600 against 0.6 * 765 = 459 and counts as light, one of 100 does not. A fully
      // clear picture gets LICHEN.
      light += (pixel >> 16 & 255) + (pixel >> 8 & 255) + (pixel & 255);
      alpha += 3 * (pixel >> 24);
    }
  }
  return light > 0.6 * alpha ? "BOARD_HARBOUR" : "LICHEN";
}

void Canvas::fill(double x, double y, double width, double height, const std::string& colour) {
  pixels_.draw([&](cairo_t* context) {
    setColour(context, colour);
    cairo_rectangle(context, x, y, width, height);
    cairo_fill(context);
  });
}

void Canvas::picture(const assets::Pixels& picture, double x, double y, double scale,
                     const std::string& tint) {
  // Some letters of a font, such as a space, may have no pixels at all.
  if (picture.width() == 0 || picture.height() == 0) return;
  assets::Pixels copy = picture;
  if (tint != "WHITE") {
    copy.draw([&](cairo_t* context) {
      // IN keeps only the alpha of the picture and replaces its colours by the tint. It works on a
      // copy, because the caller's picture must stay as it is.
      cairo_set_operator(context, CAIRO_OPERATOR_IN);
      setColour(context, tint);
      cairo_paint(context);
    });
  }
  pixels_.draw([&](cairo_t* context) {
    cairo_surface_t* surface = copy.surface();
    // Moved before it is scaled, so that x and y remain pixels of the sheet.
    cairo_translate(context, x, y);
    cairo_scale(context, scale, scale);
    cairo_set_source_surface(context, surface, 0, 0);
    cairo_paint(context);
    cairo_surface_destroy(surface);
  });
}

void Canvas::enlarge(const assets::Pixels& picture, int x, int y, int times) {
  for (int row = 0; row < picture.height() * times; ++row) {
    for (int column = 0; column < picture.width() * times; ++column) {
      // Replaces what was there, without blending or smoothing, so the enlarged picture has to fit
      // on the sheet.
      pixels_.at(x + column, y + row) = picture.at(column / times, row / times);
    }
  }
}

double Canvas::text(const std::string& text, double x, double y, double size,
                    const std::string& colour) {
  cairo_text_extents_t extents;
  pixels_.draw([&](cairo_t* context) {
    cairo_select_font_face(context, FACE, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(context, size);
    setColour(context, colour);
    cairo_move_to(context, x, y);
    cairo_show_text(context, text.c_str());
    // Measured here because font and size belong to this context.
    cairo_text_extents(context, text.c_str(), &extents);
  });
  return extents.x_advance;
}

void Canvas::save(const std::string& file) const {
  std::filesystem::create_directories(std::filesystem::path(file).parent_path());
  const std::string png = pixels_.png();
  std::ofstream(file, std::ios::binary).write(png.data(), std::streamsize(png.size()));
  std::cout << file << '\n';
}
