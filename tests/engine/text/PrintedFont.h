/*
 * Draws the signs from the blank to 0xFF with a device font, packs them in rows on one page and
 * writes the matching XML description. Registering reads both back through BitmapFont, so tests
 * need no font files of their own.
 */
#pragma once

#include <sstream>

#include "engine/text/BitmapFont.h"
#include "engine/text/FontCatalogue.h"

namespace engine {

/// A bitmap font made of a device font, as a package would hold it: a description and a page.
struct PrintedFont {
  std::string description;
  Bitmap page = Bitmap(1024, 1024);

  explicit PrintedFont(const std::string& face = "PT Sans Narrow", int size = 52) {
    const auto font = FontFace::open(face);
    const int baseline = size * 7 / 8;
    std::ostringstream chars, pairs;
    int x = 1, y = 1;
    for (char32_t sign = ' '; sign <= 0xFF; ++sign) {
      const auto letter = font->draw(sign, size, 0);
      const int width = letter.picture.width(), height = letter.picture.height();
      // Starts a new row when the letter would reach the right edge. At size 52 rows are 78 pixels
      // apart, and the gap of two pixels keeps neighbours from touching.
      if (x + width >= page.width()) {
        x = 1;
        y += size * 3 / 2;
      }
      page.place(letter.picture, x, y);
      chars << "<char id='" << static_cast<unsigned>(sign) << "' x='" << x << "' y='" << y
            << "' width='" << width << "' height='" << height << "' xoffset='" << letter.left
            << "' yoffset='" << letter.top + baseline << "' xadvance='"
            << font->advance(sign) * size << "'/>";
      x += width + 2;
    }
    for (const char32_t left : U"AVTLPWY") {
      for (const char32_t right : U"AVTaoe,.") {
        // A loop over a literal also visits its closing zero, which is no letter.
        if (!left || !right) continue;
        // Kerning is a fraction of the size, but the description wants pixels.
        pairs << "<kerning first='" << static_cast<unsigned>(left) << "' second='"
              << static_cast<unsigned>(right) << "' amount='" << font->kerning(left, right) * size
              << "'/>";
      }
    }
    std::ostringstream all;
    all << "<font><info size='" << size << "'/><common lineHeight='" << size * 1.2 << "' base='"
        << baseline << "'/><chars>" << chars.str() << "</chars><kernings>" << pairs.str()
        << "</kernings></font>";
    description = all.str();
  }

  void registerAs(const std::string& name) const {
    FontCatalogue::instance().add(name, BitmapFont::read(description, page));
  }
};

}  // namespace engine
