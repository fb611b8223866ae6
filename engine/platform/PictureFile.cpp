#include "engine/platform/PictureFile.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <memory>
#include <vector>

#include "engine/base/Error.h"

namespace engine {
namespace {

constexpr int LARGEST_SIDE = 16384;

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

/// The library keeps its last error for each thread, and can't know when one of ours ends.
struct ThreadMemory {
  ~ThreadMemory() { SDL_TLSCleanup(); }
};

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

Surface surfaceOf(const Bitmap& bitmap) {
  Surface surface(SDL_CreateRGBSurfaceWithFormat(0, bitmap.width(), bitmap.height(), 32,
                                                 SDL_PIXELFORMAT_RGBA32));
  if (!surface) throw Error(std::string("no picture to write: ") + SDL_GetError());
  for (int y = 0; y < bitmap.height(); ++y) {
    auto* row = reinterpret_cast<std::uint32_t*>(static_cast<char*>(surface->pixels) +
                                                 static_cast<std::size_t>(y) * surface->pitch);
    std::transform(bitmap.row(y), bitmap.row(y) + bitmap.width(), row, dividedByAlpha);
  }
  return surface;
}

/// Collects what an encoder writes, in a buffer that is large enough for the picture unpacked.
template <class Encode>
std::string encoded(const Bitmap& bitmap, Encode encode) {
  const Surface surface = surfaceOf(bitmap);
  std::string bytes(static_cast<std::size_t>(bitmap.width()) * bitmap.height() * 5 + 65536, '\0');
  SDL_RWops* target = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
  const bool written = target && encode(surface.get(), target) == 0;
  const auto length = target ? SDL_RWtell(target) : 0;
  if (target) SDL_RWclose(target);
  if (!written) throw Error(std::string("a picture could not be written: ") + SDL_GetError());
  bytes.resize(static_cast<std::size_t>(length));
  return bytes;
}

}  // namespace

std::optional<Bitmap> decodePicture(std::string_view bytes) {
  static thread_local const ThreadMemory freedWithTheThread;
  SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (!source) return std::nullopt;
  const Surface file(IMG_Load_RW(source, 1));
  if (!file || file->w > LARGEST_SIDE || file->h > LARGEST_SIDE) return std::nullopt;
  const Surface surface(SDL_ConvertSurfaceFormat(file.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!surface) return std::nullopt;
  Bitmap bitmap(surface->w, surface->h);
  for (int y = 0; y < bitmap.height(); ++y) {
    const auto* row = reinterpret_cast<const std::uint32_t*>(
        static_cast<const char*>(surface->pixels) + static_cast<std::size_t>(y) * surface->pitch);
    std::transform(row, row + bitmap.width(), bitmap.row(y), multipliedByAlpha);
  }
  return bitmap;
}

std::string encodePng(const Bitmap& bitmap) {
  return encoded(bitmap, [](SDL_Surface* surface, SDL_RWops* target) {
    return IMG_SavePNG_RW(surface, target, 0);
  });
}

std::string encodeJpeg(const Bitmap& bitmap, int quality) {
  return encoded(bitmap.flattenedOn(0xFFFFFF), [quality](SDL_Surface* surface, SDL_RWops* target) {
    return IMG_SaveJPG_RW(surface, target, 0, quality);
  });
}

}  // namespace engine
