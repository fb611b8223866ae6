/*
 * Turns a font description in XML and its page picture into letters that can be drawn at any size.
 * Each letter's opacity is enlarged to a finer grid, its edges are sharpened, and the grid is
 * stored as running sums. Drawing then finds how much of a pixel is covered from a few sums,
 * however many grid cells the pixel spans. Letter measures stay in pixels of the description,
 * while advances, kernings and font measures are given out as parts of the font size.
 */
#include "engine/text/BitmapFont.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <pugixml.hpp>

namespace engine {
namespace {

/// Size in pixels of the fine grid on which letters are kept.
constexpr double FINE_SIZE = 160;

// The left sign fills the upper 32 bits, so the order counts: 'A' (0x41) before 'V' (0x56) gives
// 0x4100000056, and the reverse another key.
std::uint64_t pairOf(char32_t left, char32_t right) {
  return static_cast<std::uint64_t>(left) << 32 | right;
}

/// Weights of four neighbours for a smooth curve through the values; `share` is the way from the
/// second to the third.
std::array<float, 4> curveWeights(float share) {
  // The weights add up to 1. A share of 0 gives 0, 1, 0, 0, so the curve passes through the
  // values; 0.5 gives -0.0625, 0.5625, 0.5625, -0.0625. The negative ones can carry results
  // slightly outside 0 to 1.
  const float s = share, s2 = s * s, s3 = s2 * s;
  return {(-s3 + 2 * s2 - s) / 2, (3 * s3 - 5 * s2 + 2) / 2, (-3 * s3 + 4 * s2 + s) / 2,
          (s3 - s2) / 2};
}

// Values row after row, all 0 at first, which widenedAndTurned() needs because it adds to them.
struct Grid {
  int width;
  int height;
  std::vector<float> values;

  Grid(int width, int height)
      : width(width), height(height), values(static_cast<std::size_t>(width) * height) {}
  float* row(int y) { return values.data() + static_cast<std::size_t>(y) * width; }
  const float* row(int y) const { return values.data() + static_cast<std::size_t>(y) * width; }
};

Grid opacityOf(const Bitmap& picture) {
  Grid grid(picture.width(), picture.height());
  for (int y = 0; y < grid.height; ++y) {
    for (int x = 0; x < grid.width; ++x)
      grid.row(y)[x] = static_cast<float>(picture.alphaAt(x, y)) / 255;
  }
  return grid;
}

/// `times` as wide, and with rows and columns exchanged: twice this is the whole picture larger.
Grid widenedAndTurned(const Grid& from, int times) {
  Grid to(from.height, from.width * times);
  for (int fine = 0; fine < to.height; ++fine) {
    // Matches the centres of fine and coarse cells. For 4 times, fine cell 0 lies at -0.375 and
    // cell 2 at 0.125. Places can be negative, so they are rounded with floor: a plain cast would
    // make -0.375 column 0 instead of -1.
    const float place = (static_cast<float>(fine) + 0.5F) / static_cast<float>(times) - 0.5F;
    const int before = static_cast<int>(std::floor(place));
    const auto weights = curveWeights(place - std::floor(place));
    for (int i = 0; i < 4; ++i) {
      const int column = before - 1 + i;
      // Beyond the picture counts as transparent, and the other weights are not raised to make up
      // for it.
      if (column < 0 || column >= from.width) continue;
      const float weight = weights[static_cast<std::size_t>(i)];
      const float* value = from.values.data() + column;
      float* sum = to.row(fine);
      for (int row = 0; row < from.height; ++row, value += from.width) sum[row] += weight * *value;
    }
  }
  return to;
}

}  // namespace

std::shared_ptr<BitmapFont> BitmapFont::read(std::string_view description, const Bitmap& page) {
  pugi::xml_document document;
  if (!document.load_buffer(description.data(), description.size())) return nullptr;
  const pugi::xml_node root = document.child("font"), common = root.child("common");
  const double size = std::abs(root.child("info").attribute("size").as_double());
  const double lineHeight = common.attribute("lineHeight").as_double();
  const double baseline = common.attribute("base").as_double(lineHeight * 0.8);
  // Both are divisors or bases of the measures below. Written this way round, the test also turns
  // away values that are not numbers.
  if (!(size > 0) || !(lineHeight > 0)) return nullptr;

  const auto font = std::make_shared<BitmapFont>();
  font->size_ = size;
  // Grid cells for each pixel of the page, in each direction: size 32 gives 5, size 8 would give
  // 20 and is held at 16, and size 200 still gets 1.
  font->fineness_ = std::clamp(static_cast<int>(std::lround(FINE_SIZE / size)), 1, 16);
  for (const pugi::xml_node node : root.child("chars").children("char")) {
    const auto number = [&](const char* name) { return node.attribute(name).as_int(); };
    Letter& letter = font->letters_[node.attribute("id").as_uint()];
    // Limited by the page, so a wrong description cannot ask for a huge letter. A missing or
    // negative width becomes 0.
    const int width = std::clamp(number("width"), 0, page.width());
    const int height = std::clamp(number("height"), 0, page.height());
    letter.shape = shapeOf(page.part(number("x"), number("y"), width, height), font->fineness_);
    letter.left = node.attribute("xoffset").as_double();
    // Measured from the baseline, downwards: an offset of 6 with the baseline at 26 gives -20,
    // which is 20 pixels above it.
    letter.top = node.attribute("yoffset").as_double() - baseline;
    letter.advance = node.attribute("xadvance").as_double();
  }
  for (const pugi::xml_node node : root.child("kernings").children("kerning")) {
    font->kernings_[pairOf(node.attribute("first").as_uint(), node.attribute("second").as_uint())] =
        node.attribute("amount").as_float() / static_cast<float>(size);
  }
  Measures measures = {lineHeight / size, baseline / size, 0.7};
  const auto capital = font->letters_.find('H');
  // The top of the H is negative when it is above the baseline, hence the sign: -20 at size 32
  // gives 0.625. Without an H the 0.7 stays.
  if (capital != font->letters_.end()) measures.capitals = -capital->second.top / size;
  font->setMeasures(measures);
  return font;
}

double BitmapFont::advance(char32_t sign) const {
  const auto found = letters_.find(sign);
  return found == letters_.end() ? 0 : found->second.advance / size_;
}

double BitmapFont::kerning(char32_t left, char32_t right) const {
  const auto found = kernings_.find(pairOf(left, right));
  return found == kernings_.end() ? 0 : static_cast<double>(found->second);
}

// Opacity of everything above and to the left of a point on the fine grid, blended between the
// four nearest corners. Points outside are moved to the border, so nothing is added beyond it. The
// shape must not be empty.
double BitmapFont::Shape::sumAt(double column, double row) const {
  column = std::clamp(column, 0.0, static_cast<double>(columns));
  row = std::clamp(row, 0.0, static_cast<double>(rows));
  // At the far border the last cell is used with a share of 1, so the corner beyond it is never
  // read.
  const int x = std::min(static_cast<int>(column), columns - 1);
  const int y = std::min(static_cast<int>(row), rows - 1);
  const float* corner = sums.data() + static_cast<std::size_t>(y) * (columns + 1) + x;
  const float* below = corner + columns + 1;
  const double across = column - x, down = row - y;
  return (corner[0] * (1 - across) + corner[1] * across) * (1 - down) +
         (below[0] * (1 - across) + below[1] * across) * down;
}

BitmapFont::Shape BitmapFont::shapeOf(const Bitmap& picture, int fineness) {
  Shape shape;
  if (picture.isEmpty()) return shape;
  // Each pass widens and turns, so after two the letter is larger both ways and upright again.
  const Grid fine = widenedAndTurned(widenedAndTurned(opacityOf(picture), fineness), fineness);
  shape.columns = fine.width;
  shape.rows = fine.height;
  const std::size_t stride = static_cast<std::size_t>(fine.width) + 1;
  // One row and one column more than the grid has cells; the first of each stay 0, so sums at the
  // border need no special case.
  shape.sums.assign(stride * (static_cast<std::size_t>(fine.height) + 1), 0);
  // At a fineness of 5, an opacity of 0.4 becomes 0, 0.5 stays, and 0.6 becomes 1.
  const auto steepness = static_cast<float>(fineness);
  for (int y = 0; y < fine.height; ++y) {
    float row = 0;
    for (int x = 0; x < fine.width; ++x) {
      // An edge is as soft as a pixel of the page was wide: it becomes as soft as one of the grid.
      row += std::clamp((fine.row(y)[x] - 0.5F) * steepness + 0.5F, 0.0F, 1.0F);
      const std::size_t above = static_cast<std::size_t>(y) * stride + static_cast<std::size_t>(x);
      // The sum of this row so far, added to that of all rows above up to the same column.
      shape.sums[above + stride + 1] = shape.sums[above + 1] + row;
    }
  }
  return shape;
}

FontFace::Letter BitmapFont::draw(char32_t sign, double pixelSize, double shift) const {
  const auto found = letters_.find(sign);
  // Signs without a picture, such as a space, give an empty letter but still have their advance.
  if (found == letters_.end() || found->second.shape.sums.empty()) return {};
  const Letter& letter = found->second;
  const Shape& shape = letter.shape;
  // At size 32, fineness 5 and 16 pixels, the scale is 0.5 and a grid cell is 0.1 pixels wide; a
  // pixel then covers 10 by 10 cells, an area of 100.
  const double scale = pixelSize / size_, fineScale = scale / fineness_;
  const double left = letter.left * scale + shift, top = letter.top * scale;
  // Widened to whole pixels: a letter from 1.3 to 9.3 starts at column 1 and is 9 wide. The
  // fraction is not lost, as it shows in the opacity of the border pixels.
  const double firstColumn = std::floor(left), firstRow = std::floor(top);
  const int width = static_cast<int>(std::ceil(left + shape.columns * fineScale) - firstColumn);
  const int height = static_cast<int>(std::ceil(top + shape.rows * fineScale) - firstRow);
  FontFace::Letter drawn = {Bitmap(width, height), static_cast<int>(firstColumn),
                            static_cast<int>(firstRow)};
  const double pixelArea = 1 / (fineScale * fineScale);
  for (int y = 0; y < height; ++y) {
    const double above = (firstRow + y - top) / fineScale, below = above + 1 / fineScale;
    std::uint32_t* row = drawn.picture.row(y);
    double before = 0;
    for (int x = 0; x < width; ++x) {
      const double right = (firstColumn + x + 1 - left) / fineScale;
      // All of this pixel row up to the pixel's right edge. Taking off the same sum for the pixel
      // before leaves this pixel alone; the first starts at 0 because its left edge is not inside
      // the letter.
      const double sum = shape.sumAt(right, below) - shape.sumAt(right, above);
      const double opacity = (sum - before) / pixelArea;
      before = sum;
      // The opacity goes into all four bytes: 0.5 becomes 128 and the pixel 0x80808080.
      row[x] = static_cast<std::uint32_t>(std::lround(std::clamp(opacity, 0.0, 1.0) * 255)) *
               0x01010101U;
    }
  }
  return drawn;
}

}  // namespace engine
