/*
 * Shows how the parts of joined tiles meet when they do not fall on whole pixels. A small piece is
 * drawn in software at several shifts and turns, each on a canvas of its own, and then copied
 * enlarged into the sheet. For each pixel, Screen goes back to the place in the symbol that it
 * shows, samples the page there and blends the result over what was drawn before. So the order of
 * drawing matters.
 */
#include "tools/sheet/JoinedTilesSheet.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "tools/sheet/Canvas.h"

namespace {

using assets::PackedLibrary;
using assets::Pixels;

constexpr int CELL = 32;
constexpr int TILE = 30;
// The gap between neighbouring tiles, which the inner borders fill.
constexpr int FOLD = CELL - TILE;
constexpr int ENLARGED = 4;  // pixels of the sheet for each pixel of the screen

/// A part of the screen on which tiles are drawn.
class Screen {
 public:
  // x and y are the pixels where the point 0, 0 lies, and `turn` is in radians. Library and pixels
  // are only referred to and must outlive the screen.
  Screen(const PackedLibrary& library, int scale, Pixels& pixels, double x, double y, double turn)
      : library_(library),
        scale_(scale),
        pixels_(pixels),
        x_(x),
        y_(y),
        cosine_(std::cos(turn)),
        sine_(std::sin(turn)) {}

  /// A symbol stretched over a box in points. Only pixels whose middle lies in the box are drawn,
  /// each with the colour between the four nearest pixels of the page.
  void draw(const std::string& name, double left, double top, double width, double height) {
    const PackedLibrary::Symbol& symbol = library_.scales().at(scale_).at(name);
    const Pixels& page = library_.page(symbol.page);
    for (int row = 0; row < pixels_.height(); ++row) {
      for (int column = 0; column < pixels_.width(); ++column) {
        const double dx = (column + 0.5 - x_) / scale_, dy = (row + 0.5 - y_) / scale_;
        // Turns the pixel back and gives its place as a fraction of the box.
        const double u = (dx * cosine_ + dy * sine_ - left) / width,
                     v = (dy * cosine_ - dx * sine_ - top) / height;
        // The far edge is left out, so a pixel whose middle is on the edge between two boxes
        // belongs to just one of them.
        if (u < 0 || u >= 1 || v < 0 || v >= 1) continue;
        blend(pixels_.at(column, row),
              sample(page, symbol.x + u * symbol.width, symbol.y + v * symbol.height));
      }
    }
  }

 private:
  using Colour = std::array<double, 4>;

  static Colour sample(const Pixels& page, double x, double y) {
    // The middle of a pixel is at one half: at x = 10.25, column 9 has a share of 0.25 and column
    // 10 one of 0.75. Near the edge of a symbol this takes in its neighbours on the page.
    const double left = std::floor(x - 0.5), top = std::floor(y - 0.5);
    Colour colour{};
    for (int corner = 0; corner < 4; ++corner) {
      const double column = left + corner % 2, row = top + corner / 2;
      const double share = (1 - std::abs(x - 0.5 - column)) * (1 - std::abs(y - 0.5 - row));
      const std::uint32_t pixel = page.at(int(column), int(row));
      for (int part = 0; part < 4; ++part) colour[part] += share * (pixel >> 8 * part & 255);
    }
    return colour;
  }

  static void blend(std::uint32_t& pixel, const Colour& colour) {
    std::uint32_t result = 0;
    for (int part = 0; part < 4; ++part) {
      const double below = pixel >> 8 * part & 255;
      // Colours are premultiplied, with alpha in the highest byte. 100 with an alpha of 128 over
      // 200 gives 199.6, so 200. Without the limit, a larger sum would run over into the next
      // part.
      result |=
          std::uint32_t(std::min(255.0, std::round(colour[part] + below * (1 - colour[3] / 255))))
          << 8 * part;
    }
    pixel = result;
  }

  const PackedLibrary& library_;
  int scale_;
  Pixels& pixels_;
  double x_, y_, cosine_, sine_;
};

/// A corner of four tiles.
void drawPiece(Screen& screen) {
  constexpr double SHADE = 3;
  static const struct {
    int column, row;
    const char* letter;
  } tiles[] = {{0, 0, "Letter_S"}, {1, 0, "Letter_E"}, {2, 0, "Letter_A"}, {1, 1, "Letter_A"}};
  // All shadows come before the first tile, so that none can darken a tile, whatever the order of
  // the table.
  for (const auto& [column, row, letter] : tiles) {
    screen.draw("TileBgShadow", column * CELL + SHADE, row * CELL + SHADE, CELL, CELL);
  }
  for (const auto& [column, row, letter] : tiles)
    screen.draw("TileBg1", column * CELL, row * CELL, TILE, TILE);
  // Upright folds at 30 and 62, to the right of the first two tiles. The one after them lies flat,
  // between the middle tile and the one below it.
  for (const int column : {0, 1})
    screen.draw("TileInnerBorder", column * CELL + TILE, 0, FOLD, TILE);
  screen.draw("TileInnerBorder", CELL, TILE, TILE, FOLD);
  for (const auto& [column, row, letter] : tiles)
    screen.draw(letter, column * CELL, row * CELL, TILE, TILE);
}

}  // namespace

void drawJoinedTilesSheet(const PackedLibrary& game, int scale, const assets::Palette& palette,
                          const std::string& file) {
  // The shift is in pixels of the screen and not in points, as it is added after scaling.
  static constexpr struct {
    double shift, degrees;
  } PLACES[] = {{0, 0}, {0.25, 0}, {0.5, 0}, {0.75, 0}, {0.3, 1}, {0.3, 7}, {0.3, 30}, {0.3, 45}};
  constexpr int PER_ROW = 4, WIDTH = 130, HEIGHT = 120;
  const int width = WIDTH * scale, height = HEIGHT * scale;
  // Scale 1 is enlarged 4 times and scale 2 twice, so that a point is equally large on both
  // sheets. From scale 3 on, pixels stay as they are.
  const int enlarged = std::max(1, ENLARGED / scale);
  // Two rows hold the eight places; more of them would need another row.
  Canvas canvas(PER_ROW * width * enlarged, 2 * height * enlarged, palette);
  for (int index = 0; index < int(std::size(PLACES)); ++index) {
    Canvas part(width, height, palette);
    part.fill(0, 0, width, height, "BOARD_HARBOUR");
    const auto [shift, degrees] = PLACES[index];
    // At 45 degrees the lower left corner of the bottom tile swings about 21 points to the left of
    // the origin, more than the usual 15.
    const double right = degrees >= 30 ? 40 : 15;  // so that a turned piece stays in sight
    Screen screen(game, scale, part.pixels(), right * scale + shift, 12 * scale + shift,
                  degrees * std::numbers::pi / 180);
    drawPiece(screen);
    canvas.enlarge(part.pixels(), index % PER_ROW * width * enlarged,
                   index / PER_ROW * height * enlarged, enlarged);
  }
  canvas.save(file);
}
