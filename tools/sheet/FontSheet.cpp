/*
 * Shows a bitmap font in ten sizes on three grounds. The letters are cut out of the font's page
 * once, then each sample is written sign by sign, with advances and kerning scaled from the size
 * the font was made in. The layout is reckoned in points and multiplied by `level` only when
 * something is drawn.
 */
#include "tools/sheet/FontSheet.h"

#include <map>
#include <pugixml.hpp>
#include <stdexcept>

#include "tools/ReadFile.h"
#include "tools/sheet/Canvas.h"

namespace {

// Holds each letter as a picture of its own, so that it can be tinted and scaled without its
// neighbours on the page.
class Letters {
 public:
  explicit Letters(const std::string& font)
      : page_(assets::Pixels::fromPng(tools::readFile(font + ".png"))) {
    pugi::xml_document document;
    // The page has been read by now, as the letters below are copied from it.
    if (!document.load_file((font + ".fnt").c_str()))
      throw std::runtime_error("cannot read " + font + ".fnt");
    const pugi::xml_node root = document.child("font");
    size_ = root.child("info").attribute("size").as_double();
    for (const pugi::xml_node node : root.child("chars").children()) {
      // pugixml gives 0 for an attribute that is absent.
      const auto number = [&](const char* name) { return node.attribute(name).as_double(); };
      assets::Pixels picture(int(number("width")), int(number("height")));
      for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x)
          picture.at(x, y) = page_.at(int(number("x")) + x, int(number("y")) + y);
      }
      // If an id comes twice, the first letter stays; for kernings below, the last amount counts.
      letters_.insert(
          {int(number("id")),
           {std::move(picture), number("xoffset"), number("yoffset"), number("xadvance")}});
    }
    for (const pugi::xml_node node : root.child("kernings").children()) {
      kernings_[{node.attribute("first").as_int(), node.attribute("second").as_int()}] =
          node.attribute("amount").as_double();
    }
  }

  /// `size` in pixels, `y` the top of the line.
  void write(Canvas& canvas, const std::u32string& text, double x, double y, double size,
             const std::string& colour) const {
    // Text of 24 pixels from a font made at 48 has a scale of 0.5, which applies to offsets,
    // advances and kerning alike.
    const double scale = size / size_;
    // Stands for no sign, so that the first one finds no kerning.
    int before = 0;
    for (const char32_t sign : text) {
      // Throws if the font lacks the sign, so a font has to contain everything in SAMPLES.
      const Letter& letter = letters_.at(int(sign));
      // Kerning belongs to the pair and moves the second sign, so it comes before drawing.
      if (const auto kerning = kernings_.find({before, int(sign)}); kerning != kernings_.end())
        x += kerning->second * scale;
      canvas.picture(letter.picture, x + letter.x * scale, y + letter.y * scale, scale, colour);
      x += letter.advance * scale;
      before = int(sign);
    }
  }

 private:
  struct Letter {
    assets::Pixels picture;
    double x, y, advance;
  };

  assets::Pixels page_;
  double size_ = 1;
  std::map<int, Letter> letters_;
  std::map<std::pair<int, int>, double> kernings_;
};

}  // namespace

void drawFontSheet(const std::string& font, int level, const assets::Palette& palette,
                   const std::string& file) {
  static constexpr int SIZES[] = {8, 11, 14, 16, 18, 22, 24, 30, 34, 55};
  static constexpr struct {
    const char* ground;
    const char* letters;
  } COLOURS[] = {{"ROW_PAPER", "BLACK"}, {"STRIP", "WHITE"}, {"STRIP", "YELLOW"}};
  // With 32 bits a sign, an index counts whole characters, and cutting a sample short cannot split
  // one.
  static const std::u32string SAMPLES[] = {U"AVOCADO To Tarso 47%", U"Things at the beach, 12/30",
                                           U"¿Qué? Œuvre „Größe“ ğ €5"};
  constexpr int COLUMN = 330, MARGIN = 8;

  const Letters letters(font);
  double height = MARGIN;
  // Adds the same steps as the loop that writes, so both must change together. These sizes give
  // 366.4 points, or 732 pixels at level 2.
  for (const int size : SIZES) height += size * 1.2 + MARGIN;
  Canvas canvas(3 * COLUMN * level, int(height * level), palette);
  for (int column = 0; column < 3; ++column) {
    canvas.fill(column * COLUMN * level, 0, COLUMN * level, height * level, COLOURS[column].ground);
    double y = MARGIN;
    for (const int size : SIZES) {
      // Large sizes show only ten signs, such as "AVOCADO To", to stay within the column.
      const std::u32string text = size < 34 ? SAMPLES[column] : SAMPLES[column].substr(0, 10);
      letters.write(canvas, text, (column * COLUMN + MARGIN) * level, y * level, size * level,
                    COLOURS[column].letters);
      y += size * 1.2 + MARGIN;
    }
  }
  canvas.save(file);
}
