/*
 * Draws letters into one shared page and returns patches that show them. For a whole text, place
 * rounds each pen and asks glyph for the picture, which comes from the cache or is drawn into room
 * that findRoom gives it on a shelf. When there is no room, draw turns the page and starts the
 * text again, so that all its patches lie in one texture. The page, texture, shelves and cache
 * describe the same picture and must be replaced together, as turnPage does.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Services.h"

namespace engine {
namespace {

constexpr int FIRST_SIDE = 1024;
constexpr int LARGEST_SIDE = 4096;
constexpr int BORDER = 1;  // keeps the edges of turned and scaled letters smooth

/// Letters stand at quarters of a pixel: evenly spaced and yet not blurred.
constexpr int SHIFTS = 4;

}  // namespace

/// What was put where, to fill the picture again after the graphics context was lost.
struct GlyphAtlas::Page {
  struct Part {
    int x, y, width, height;
    std::vector<std::uint8_t> opacity;
  };
  int side;
  std::vector<Part> parts;

  Bitmap picture() const {
    Bitmap whole(side, side);
    for (const Part& part : parts) {
      const std::uint8_t* from = part.opacity.data();
      for (int row = part.y; row < part.y + part.height; ++row, from += part.width) {
        // Repeats the opacity in all four bytes, so 0x80 becomes 0x80808080.
        std::transform(from, from + part.width, whole.row(row) + part.x,
                       [](std::uint8_t opacity) { return opacity * 0x01010101U; });
      }
    }
    return whole;
  }
};

GlyphAtlas& GlyphAtlas::instance() { return service<GlyphAtlas>(); }

std::size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
  std::uint64_t hash = key.sign;
  // The shift is below SHIFTS, so size and shift pack without overlap: size 200 with shift 3 gives
  // 803, and size 201 with shift 0 gives 804.
  for (const unsigned part : {key.font, static_cast<unsigned>(key.size * SHIFTS + key.shift)}) {
    hash = (hash ^ part) * 0x9E3779B97F4A7C15ULL;
    hash ^= hash >> 32;
  }
  return hash;
}

GlyphAtlas::Drawing GlyphAtlas::draw(const std::vector<Letter>& letters, double pixelSize) {
  Drawing drawing;
  if (!page_) turnPage();
  int coarseness = 1;
  bool isEmptyPage = false;
  while (!place(letters, pixelSize, coarseness, drawing.patches)) {
    // One text may have more letters than any page holds: they are drawn smaller and stretched.
    if (isEmptyPage && side_ == LARGEST_SIDE) coarseness *= 2;
    turnPage();
    isEmptyPage = true;
    // These patches are parts of the page just left and would not match the new texture.
    drawing.patches.clear();
  }
  drawing.texture = texture_;
  return drawing;
}

bool GlyphAtlas::place(const std::vector<Letter>& letters, double pixelSize, int coarseness,
                       std::vector<Patch>& patches) {
  for (const Letter& letter : letters) {
    const Point pen = letter.pen * (1.0 / coarseness);
    const double quarters = std::round(pen.x * SHIFTS);
    // Rounding down keeps the shift between 0 and 3, left of zero too: 10.6 is 42 quarters, so
    // pixel 10 and shift 2; -0.25 is pixel -1 and shift 3.
    const double whole = std::floor(quarters / SHIFTS);
    const Glyph* found =
        glyph(letter, pixelSize / coarseness, static_cast<int>(quarters - whole * SHIFTS));
    if (!found) return false;
    const Rect& place = found->place;
    if (place.isEmpty()) continue;
    const auto part = texture_->part(place);
    patches.push_back(patchOver(
        {(whole + found->left) * coarseness, (std::round(pen.y) + found->top) * coarseness,
         place.width * coarseness, place.height * coarseness},
        part.get()));
  }
  return true;
}

const GlyphAtlas::Glyph* GlyphAtlas::glyph(const Letter& letter, double pixelSize, int shift) {
  // Sizes are told apart in sixteenths of a pixel, so 12.5 is kept as 200. Sizes that round alike
  // share the picture drawn for the first of them.
  const Key key = {letter.font->number(), letter.sign,
                   static_cast<int>(std::lround(pixelSize * 16)), shift};
  const auto known = glyphs_.find(key);
  if (known != glyphs_.end()) return &known->second;

  const FontFace::Letter drawn =
      letter.font->draw(letter.sign, pixelSize, static_cast<double>(shift) / SHIFTS);
  Glyph glyph;
  if (!drawn.picture.isEmpty()) {
    const int width = drawn.picture.width() + 2 * BORDER;
    const int height = drawn.picture.height() + 2 * BORDER;
    if (!findRoom(width, height, glyph.place)) return nullptr;
    glyph.left = drawn.left - BORDER;
    glyph.top = drawn.top - BORDER;
    Bitmap cell(width, height);
    cell.place(drawn.picture, BORDER, BORDER);
    const int x = static_cast<int>(glyph.place.x), y = static_cast<int>(glyph.place.y);
    GraphicsDevice::instance().update(texture_->pixels(), x, y, cell);
    page_->parts.push_back({x, y, width, height, cell.opacity()});
  }
  // Signs without a picture are kept too, with an empty place. The pointer holds until turnPage
  // clears the map; adding further glyphs doesn't move it.
  return &(glyphs_[key] = glyph);
}

bool GlyphAtlas::findRoom(int width, int height, Rect& place) {
  if (width > side_) return false;
  Shelf* best = nullptr;
  for (Shelf& shelf : shelves_) {
    const bool fits = shelf.height >= height && shelf.used + width <= side_;
    if (fits && (!best || shelf.height < best->height)) best = &shelf;
  }
  const int top = shelves_.empty() ? 0 : shelves_.back().top + shelves_.back().height;
  // A letter may waste a quarter of a shelf; a lower one gets a shelf of its own while there is
  // room.
  if (!best || (best->height * 3 > height * 4 && top + height <= side_)) {
    // A letter 24 high still goes onto a shelf of 32, but for one of 33 it gets a new shelf if
    // there is height left. So this fails only when no shelf fits at all.
    if (top + height > side_) return false;
    best = &shelves_.emplace_back(Shelf{top, height, 0});
  }
  place = {static_cast<double>(best->used), static_cast<double>(best->top),
           static_cast<double>(width), static_cast<double>(height)};
  best->used += width;
  return true;
}

void GlyphAtlas::turnPage() {
  // From 0 the first page gets 1024, the next 2048, and all later ones 4096.
  side_ = std::clamp(side_ * 2, FIRST_SIDE, LARGEST_SIDE);
  glyphs_.clear();
  shelves_.clear();
  page_ = std::make_shared<Page>(Page{side_, {}});
  texture_ = Texture::create(GraphicsDevice::instance().createStencil(side_, side_));
  // The function shares the page, so a texture that old texts still show can be filled again after
  // page_ has moved on, including parts added later.
  texture_->pixels()->source = [page = page_] { return page->picture(); };
}

}  // namespace engine
