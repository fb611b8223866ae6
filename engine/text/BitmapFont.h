#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/text/Font.h"

namespace engine {

/// A font whose letters are pictures on one page. They are redrawn for each size, so that text is
/// as sharp below and above the page's own size as at it. Only the page's opacity counts.
class BitmapFont : public Font {
 public:
  /// From an XML description of where each letter lies, in pixels of the page. Nothing when it
  /// can't be read. Any thread may call this.
  static std::shared_ptr<BitmapFont> read(std::string_view description, const Bitmap& page);

  bool has(char32_t sign) const override { return letters_.contains(sign); }
  double advance(char32_t sign) const override;
  double kerning(char32_t left, char32_t right) const override;
  FontFace::Letter draw(char32_t sign, double pixelSize, double shift) const override;

 private:
  /// How much of a letter lies above and left of each corner of a fine grid: from it, the share of
  /// any rectangle that the letter covers is had at once.
  struct Shape {
    int columns = 0;
    int rows = 0;
    std::vector<float> sums;
    double sumAt(double column, double row) const;
  };
  struct Letter {
    Shape shape;
    double left = 0;  // of the shape, from the pen on the baseline, in pixels of the page
    double top = 0;
    double advance = 0;
  };

  static Shape shapeOf(const Bitmap& picture, int fineness);

  double size_ = 1;   // in pixels of the page
  int fineness_ = 1;  // steps of the grid in a pixel of the page
  std::unordered_map<char32_t, Letter> letters_;
  std::unordered_map<std::uint64_t, float> kernings_;
};

}  // namespace engine
