#include "tools/assets/font/BitmapFont.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <cmath>
#include <cstdint>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "tools/assets/pictures/Pixels.h"
#include "tools/assets/pictures/SheetLayout.h"

namespace assets {
namespace {

constexpr double NOMINAL_SIZE = 26;  // points
constexpr double GLYPH_SIZE = 0.94;  // of the nominal size, as are the next two
constexpr double LINE_HEIGHT = 1.2;
constexpr double BASELINE = 0.88;
constexpr double HYPHEN_ROOM = 0.06;  // so that hidden letters of a clue can be counted
constexpr int GAP = 2;
constexpr int FIXED_POINT = 64;

struct Glyph {
  char32_t sign;
  FT_UInt index;
  Pixels picture;
  double left, top, advance;
};

std::u32string signs() {
  std::u32string all;
  for (char32_t sign = U' '; sign <= U'~'; ++sign) all += sign;
  for (char32_t sign = 0xA0; sign <= 0xFF; ++sign) {
    if (sign != 0xAD) all += sign;  // a soft hyphen shows nothing
  }
  return all + U"ĀāĞğŒœ„“”‘’•€™–—…";
}

class Face {
 public:
  Face(const std::filesystem::path& file, double pixelSize) {
    if (FT_Init_FreeType(&library_) != 0 || FT_New_Face(library_, file.c_str(), 0, &face_) != 0 ||
        FT_Set_Char_Size(face_, 0, std::lround(pixelSize * FIXED_POINT), 72, 72) != 0) {
      throw std::runtime_error("cannot read the font " + file.string());
    }
  }
  Face(const Face&) = delete;
  ~Face() {
    FT_Done_Face(face_);
    FT_Done_FreeType(library_);
  }

  Glyph glyph(char32_t sign) const {
    const FT_UInt index = FT_Get_Char_Index(face_, sign);
    if (index == 0)
      throw std::runtime_error("the font lacks sign " + std::to_string(std::uint32_t(sign)));
    if (FT_Load_Glyph(face_, index, FT_LOAD_NO_HINTING | FT_LOAD_RENDER) != 0)
      throw std::runtime_error("bad glyph");
    const FT_GlyphSlot slot = face_->glyph;
    Glyph glyph{sign,
                index,
                Pixels(int(slot->bitmap.width), int(slot->bitmap.rows)),
                double(slot->bitmap_left),
                double(slot->bitmap_top),
                double(slot->linearHoriAdvance) / 65536};
    for (int y = 0; y < glyph.picture.height(); ++y) {
      for (int x = 0; x < glyph.picture.width(); ++x) {
        glyph.picture.at(x, y) = slot->bitmap.buffer[y * slot->bitmap.pitch + x] * 0x01010101u;
      }
    }
    return glyph;
  }

  double kerning(FT_UInt left, FT_UInt right) const {
    FT_Vector distance{};
    FT_Get_Kerning(face_, left, right, FT_KERNING_UNFITTED, &distance);
    return double(distance.x) / FIXED_POINT;
  }

 private:
  FT_Library library_ = nullptr;
  FT_Face face_ = nullptr;
};

double tidy(double value) { return std::round(value * 100) / 100; }

}  // namespace

BitmapFont BitmapFont::make(const std::filesystem::path& file, const std::string& name, int level) {
  const double size = NOMINAL_SIZE * level;
  const double baseline =
      std::round(size * BASELINE);  // on whole pixels, so that letters stand sharp
  const Face face(file, size * GLYPH_SIZE);
  std::vector<Glyph> glyphs;
  std::vector<SheetRect> rects;
  for (const char32_t sign : signs()) {
    glyphs.push_back(face.glyph(sign));
    if (sign == U'-') {
      glyphs.back().left += HYPHEN_ROOM / 2 * size;
      glyphs.back().advance += HYPHEN_ROOM * size;
    }
    rects.push_back(
        {.width = glyphs.back().picture.width(), .height = glyphs.back().picture.height()});
  }
  const SheetLayout layout(std::move(rects), GAP);
  if (layout.sheets().size() != 1) throw std::runtime_error("the letters need more than one page");
  Pixels page(layout.sheets()[0].width, layout.sheets()[0].height);

  std::ostringstream xml;
  xml << "<?xml version=\"1.0\"?>\n<font>\n"
      << "  <info face=\"" << name << "\" size=\"" << size << "\" unicode=\"1\" smooth=\"1\"/>\n"
      << "  <common lineHeight=\"" << tidy(size * LINE_HEIGHT) << "\" base=\"" << baseline
      << "\" scaleW=\"" << page.width() << "\" scaleH=\"" << page.height() << "\" pages=\"1\"/>\n"
      << "  <pages>\n    <page id=\"0\" file=\"" << name << ".png\"/>\n  </pages>\n"
      << "  <chars count=\"" << glyphs.size() << "\">\n";
  for (std::size_t index = 0; index < glyphs.size(); ++index) {
    const Glyph& glyph = glyphs[index];
    const SheetRect& rect = layout.rects()[index];
    if (rect.width > 0 && rect.height > 0) page.place(glyph.picture, rect.x, rect.y);
    xml << "    <char id=\"" << std::uint32_t(glyph.sign) << "\" x=\"" << rect.x << "\" y=\""
        << rect.y << "\" width=\"" << rect.width << "\" height=\"" << rect.height << "\" xoffset=\""
        << glyph.left << "\" yoffset=\"" << baseline - glyph.top << "\" xadvance=\""
        << tidy(glyph.advance) << "\" page=\"0\"/>\n";
  }
  xml << "  </chars>\n";

  std::ostringstream pairs;
  int count = 0;
  for (const Glyph& left : glyphs) {
    for (const Glyph& right : glyphs) {
      if (left.sign == U'-' || right.sign == U'-') continue;  // an apostrophe would stand over it
      const double amount = tidy(face.kerning(left.index, right.index));
      if (amount == 0) continue;
      pairs << "    <kerning first=\"" << std::uint32_t(left.sign) << "\" second=\""
            << std::uint32_t(right.sign) << "\" amount=\"" << amount << "\"/>\n";
      ++count;
    }
  }
  xml << "  <kernings count=\"" << count << "\">\n" << pairs.str() << "  </kernings>\n</font>\n";
  return {xml.str(), page.png()};
}

}  // namespace assets
