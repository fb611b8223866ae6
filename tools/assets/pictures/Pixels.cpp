/*
 * Keeps a picture as 32-bit pixels in cairo's form, with the colours multiplied by alpha, and
 * converts it from PNG and to PNG or JPEG. cairo draws straight into this memory, whereas the file
 * formats want plain colours, so plain() and multiplied() stand between the two. Errors of the
 * libraries come out as std::runtime_error.
 */
#include "tools/assets/pictures/Pixels.h"

#include <cairo.h>
#include <jpeglib.h>
#include <png.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

namespace assets {
namespace {

// The fields stand in the order of PNG_FORMAT_RGBA, as libpng reads and writes rows of this struct
// directly.
struct Rgba {
  std::uint8_t red, green, blue, alpha;
};

Rgba plain(std::uint32_t pixel) {
  const std::uint32_t alpha = pixel >> 24;
  if (alpha == 0) return {0, 0, 0, 0};
  const auto divide = [&](std::uint32_t colour) {
    // Half of alpha is added for rounding: colour 64 at alpha 128 gives (16320 + 64) / 128 = 128,
    // and multiplied() makes 64 of it again. The cap covers a colour above its alpha.
    return static_cast<std::uint8_t>(std::min(255u, ((colour & 255) * 255 + alpha / 2) / alpha));
  };
  return {divide(pixel >> 16), divide(pixel >> 8), divide(pixel), static_cast<std::uint8_t>(alpha)};
}

std::uint32_t multiplied(Rgba colour) {
  const auto multiply = [&](std::uint32_t part) { return (part * colour.alpha + 127) / 255; };
  return std::uint32_t(colour.alpha) << 24 | multiply(colour.red) << 16 |
         multiply(colour.green) << 8 | multiply(colour.blue);
}

}  // namespace

Pixels Pixels::fromPng(const std::string& file) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size()))
    throw std::runtime_error(image.message);
  image.format = PNG_FORMAT_RGBA;
  std::vector<Rgba> rows(std::size_t(image.width) * image.height);
  if (!png_image_finish_read(&image, nullptr, rows.data(), 0, nullptr))
    throw std::runtime_error(image.message);
  Pixels pixels(int(image.width), int(image.height));
  std::transform(rows.begin(), rows.end(), pixels.data_.begin(), multiplied);
  return pixels;
}

cairo_surface_t* Pixels::surface() {
  // The surface borrows data_ without a copy, so it must be destroyed before the pixels go.
  return cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(data_.data()),
                                             CAIRO_FORMAT_ARGB32, width_, height_, width_ * 4);
}

void Pixels::draw(const std::function<void(cairo_t*)>& drawing) {
  cairo_surface_t* surface = this->surface();
  cairo_t* context = cairo_create(surface);
  try {
    drawing(context);
  } catch (...) {
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    throw;
  }
  // cairo keeps an error in the context, so one look after all the drawing is enough, but it has
  // to come before the context is destroyed.
  const cairo_status_t status = cairo_status(context);
  cairo_destroy(context);
  cairo_surface_destroy(surface);
  if (status != CAIRO_STATUS_SUCCESS) throw std::runtime_error(cairo_status_to_string(status));
}

void Pixels::place(const Pixels& source, int x, int y, int border) {
  for (int row = -border; row < source.height() + border; ++row) {
    // Places outside the source repeat its edge: with 10 rows and a border of 2, rows -2 and -1
    // take row 0, and rows 10 and 11 take row 9. The target needs room for the border on each
    // side.
    const int from = std::clamp(row, 0, source.height() - 1);
    for (int column = -border; column < source.width() + border; ++column) {
      at(x + column, y + row) = source.at(std::clamp(column, 0, source.width() - 1), from);
    }
  }
}

std::string Pixels::png() const {
  std::vector<Rgba> rows(data_.size());
  std::transform(data_.begin(), data_.end(), rows.begin(), plain);
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(width_);
  image.height = static_cast<png_uint_32>(height_);
  image.format = PNG_FORMAT_RGBA;
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string file(size, '\0');
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, rows.data(), 0, nullptr)) {
    throw std::runtime_error(image.message);
  }
  // The file was made as large as a PNG could get; size now holds the true length.
  file.resize(size);
  return file;
}

std::string Pixels::jpeg(int quality, Colour colour) const {
  jpeg_error_mgr errors;
  jpeg_compress_struct encoder;
  encoder.err = jpeg_std_error(&errors);
  // libjpeg's own handler ends the process, and the library counts on this function not to return,
  // so it throws.
  errors.error_exit = [](j_common_ptr common) {
    char message[JMSG_LENGTH_MAX];
    common->err->format_message(common, message);
    throw std::runtime_error(message);
  };
  jpeg_create_compress(&encoder);
  unsigned char* buffer = nullptr;
  unsigned long size = 0;
  // With a null buffer libjpeg allocates one by malloc. The pointer and size hold the result only
  // after jpeg_finish_compress(), and the buffer is left for the caller to free.
  jpeg_mem_dest(&encoder, &buffer, &size);
  encoder.image_width = static_cast<JDIMENSION>(width_);
  encoder.image_height = static_cast<JDIMENSION>(height_);
  encoder.input_components = 3;
  encoder.in_color_space = JCS_RGB;
  jpeg_set_defaults(&encoder);
  jpeg_set_quality(&encoder, quality, TRUE);
  encoder.optimize_coding = TRUE;
  // Component 0 is the brightness: a factor of 2 leaves the colours at half its resolution each
  // way. This must follow jpeg_set_defaults(), which sets the factors too.
  encoder.comp_info[0].h_samp_factor = encoder.comp_info[0].v_samp_factor =
      colour == Colour::coarse ? 2 : 1;
  jpeg_start_compress(&encoder, TRUE);
  std::vector<unsigned char> row(std::size_t(width_) * 3);
  for (int y = 0; y < height_; ++y) {
    for (int x = 0; x < width_; ++x) {
      // JPEG has no alpha, so a half transparent pixel is written in its full colour and a wholly
      // transparent one in black.
      const Rgba colour = plain(at(x, y));
      row[x * 3] = colour.red;
      row[x * 3 + 1] = colour.green;
      row[x * 3 + 2] = colour.blue;
    }
    JSAMPROW pointer = row.data();
    jpeg_write_scanlines(&encoder, &pointer, 1);
  }
  jpeg_finish_compress(&encoder);
  std::string file(reinterpret_cast<char*>(buffer), size);
  jpeg_destroy_compress(&encoder);
  std::free(buffer);
  return file;
}

}  // namespace assets
