#include "engine/platform/PngFile.h"

#include <png.h>

#include <algorithm>
#include <cstring>
#include <vector>

#include "engine/base/Error.h"
#include "engine/platform/PictureFile.h"

// The library leaves by a jump when a file is damaged. No destructor may be skipped by it, so the
// functions that set its goal own nothing themselves.

namespace engine {
namespace {

std::uint32_t scaled(std::uint32_t channel, std::uint32_t alpha) {
  return (channel * alpha + 127) / 255;
}

std::uint32_t multipliedByAlpha(std::uint32_t pixel) {
  const std::uint32_t alpha = pixel >> 24;
  if (alpha == 255) return pixel;
  return scaled(pixel & 0xFF, alpha) | scaled((pixel >> 8) & 0xFF, alpha) << 8 |
         scaled((pixel >> 16) & 0xFF, alpha) << 16 | alpha << 24;
}

std::uint32_t dividedByAlpha(std::uint32_t pixel) {
  const std::uint32_t alpha = pixel >> 24;
  if (alpha == 255 || alpha == 0) return pixel;
  const auto grown = [alpha](std::uint32_t channel) {
    return std::min<std::uint32_t>(255, (channel * 255 + alpha / 2) / alpha);
  };
  return grown(pixel & 0xFF) | grown((pixel >> 8) & 0xFF) << 8 | grown((pixel >> 16) & 0xFF) << 16 |
         alpha << 24;
}

[[noreturn]] void giveUp(png_structp png, png_const_charp) { png_longjmp(png, 1); }
void ignoreWarning(png_structp, png_const_charp) {}

struct PngReader {
  std::string_view bytes;  // not read yet
  png_structp png = png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, giveUp, ignoreWarning);
  png_infop info = png ? png_create_info_struct(png) : nullptr;

  explicit PngReader(std::string_view file) : bytes(file) {}
  PngReader(const PngReader&) = delete;
  ~PngReader() { png_destroy_read_struct(&png, &info, nullptr); }

  static void readBytes(png_structp png, png_bytep to, std::size_t count) {
    std::string_view& bytes = static_cast<PngReader*>(png_get_io_ptr(png))->bytes;
    if (count > bytes.size()) png_error(png, "ends too early");
    std::memcpy(to, bytes.data(), count);
    bytes.remove_prefix(count);
  }

  /// Everything becomes eight bits of red, green, blue and alpha.
  void askForPlainPixels() const {
    png_set_expand(png);
    png_set_strip_16(png);
    png_set_gray_to_rgb(png);
    png_set_add_alpha(png, 0xFF, PNG_FILLER_AFTER);
  }

  bool read(Bitmap& bitmap) {
    if (!info || setjmp(png_jmpbuf(png))) return false;
    png_set_read_fn(png, this, readBytes);
    png_set_user_limits(png, LONGEST_SIDE, LONGEST_SIDE);
    png_set_keep_unknown_chunks(png, PNG_HANDLE_CHUNK_NEVER, nullptr, -1);
    png_read_info(png, info);
    const std::size_t width = png_get_image_width(png, info);
    const std::size_t height = png_get_image_height(png, info);
    if (width * height > MOST_PIXELS) return false;
    askForPlainPixels();
    const int passes = png_set_interlace_handling(png);
    png_read_update_info(png, info);
    if (png_get_rowbytes(png, info) != width * sizeof(std::uint32_t)) return false;
    bitmap = Bitmap(static_cast<int>(width), static_cast<int>(height));
    for (int pass = 1; pass <= passes; ++pass) {
      for (int y = 0; y < bitmap.height(); ++y) {
        std::uint32_t* row = bitmap.row(y);
        png_read_row(png, reinterpret_cast<png_bytep>(row), nullptr);
        if (pass == passes) std::transform(row, row + width, row, multipliedByAlpha);
      }
    }
    return true;
  }
};

struct PngWriter {
  std::string bytes;
  std::vector<std::uint32_t> row;
  png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, giveUp, ignoreWarning);
  png_infop info = png ? png_create_info_struct(png) : nullptr;

  PngWriter() = default;
  PngWriter(const PngWriter&) = delete;
  ~PngWriter() { png_destroy_write_struct(&png, &info); }

  static void writeBytes(png_structp png, png_bytep from, std::size_t count) {
    static_cast<PngWriter*>(png_get_io_ptr(png))
        ->bytes.append(reinterpret_cast<const char*>(from), count);
  }

  bool write(const Bitmap& bitmap) {
    if (!info || setjmp(png_jmpbuf(png))) return false;
    png_set_write_fn(png, this, writeBytes, [](png_structp) {});
    png_set_IHDR(png, info, static_cast<png_uint_32>(bitmap.width()),
                 static_cast<png_uint_32>(bitmap.height()), 8, PNG_COLOR_TYPE_RGBA,
                 PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    row.resize(static_cast<std::size_t>(bitmap.width()));
    for (int y = 0; y < bitmap.height(); ++y) {
      std::transform(bitmap.row(y), bitmap.row(y) + bitmap.width(), row.begin(), dividedByAlpha);
      png_write_row(png, reinterpret_cast<png_const_bytep>(row.data()));
    }
    png_write_end(png, info);
    return true;
  }
};

}  // namespace

bool PngFile::isOne(std::string_view bytes) { return bytes.starts_with("\x89PNG\r\n\x1A\n"); }

std::optional<Bitmap> PngFile::decode(std::string_view bytes) {
  Bitmap bitmap;
  if (!PngReader(bytes).read(bitmap)) return std::nullopt;
  return bitmap;
}

std::string PngFile::encode(const Bitmap& bitmap) {
  PngWriter writer;
  if (!writer.write(bitmap)) throw Error("a picture could not be written");
  return std::move(writer.bytes);
}

}  // namespace engine
