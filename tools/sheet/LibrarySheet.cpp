/*
 * Lays the symbols of one scale out in rows, then paints them onto one canvas and saves it. The
 * first pass only collects positions, because the canvas needs its full size before anything can
 * be drawn. The second pass goes through the same cells and adds grounds, ticks and captions.
 */
#include "tools/sheet/LibrarySheet.h"

#include <algorithm>
#include <sstream>

#include "tools/sheet/Canvas.h"

namespace {

using Symbol = assets::PackedLibrary::Symbol;

constexpr int WIDTH = 1400;
constexpr int MARGIN = 12;
constexpr int CAPTION = 32;
constexpr int SMALLEST_CELL = 92;
constexpr int LETTER = 6;  // of a caption, about
constexpr int TICK = 5;

std::string sizeText(const Symbol& symbol) {
  const double scale = symbol.pixelsPerPoint;
  std::ostringstream text;
  text << symbol.width / scale << " x " << symbol.height / scale;
  if (symbol.originX != 0 || symbol.originY != 0)
    text << " (" << symbol.originX / scale << ", " << symbol.originY / scale << ")";
  return text.str();
}

}  // namespace

void drawLibrarySheet(const assets::PackedLibrary& library, int scale,
                      const assets::Palette& palette, const std::string& file) {
  struct Cell {
    const std::string* name;
    const Symbol* symbol;
    int x, y;
  };
  std::vector<Cell> cells;
  int x = MARGIN, y = MARGIN, rowHeight = 0;
  for (const auto& [name, symbol] : library.scales().at(scale)) {
    // The name can decide the width: 20 letters take 20 * 6 = 120, even under a symbol 40 wide.
    const int width = std::max({symbol.width, SMALLEST_CELL, int(name.size()) * LETTER});
    // The first test keeps a symbol wider than the sheet from starting another row when it already
    // stands at the start of one.
    if (x > MARGIN && x + width + MARGIN > WIDTH) {
      x = MARGIN;
      y += rowHeight + CAPTION + MARGIN;
      rowHeight = 0;
    }
    cells.push_back({&name, &symbol, x, y});
    x += width + MARGIN;
    rowHeight = std::max(rowHeight, symbol.height);
  }
  int width = WIDTH;
  // An oversized symbol widens the canvas: 1500 pixels at x = 12 need 12 + 1500 + 12 = 1524.
  for (const Cell& cell : cells) width = std::max(width, cell.x + cell.symbol->width + MARGIN);

  Canvas canvas(width, y + rowHeight + CAPTION + MARGIN, palette);
  for (const Cell& cell : cells) {
    const assets::Pixels picture = library.picture(*cell.symbol);
    canvas.fill(cell.x - 3, cell.y - 3, picture.width() + 6, picture.height() + 6,
                Canvas::groundFor(picture));
    canvas.picture(picture, cell.x, cell.y);
    if (cell.symbol->originX != 0 || cell.symbol->originY != 0) {
      // The ticks end 3 pixels from the picture, where the ground begins, so they stay outside it.
      canvas.fill(cell.x + cell.symbol->originX - 0.5, cell.y - TICK - 3, 1, TICK, "RED");
      canvas.fill(cell.x - TICK - 3, cell.y + cell.symbol->originY - 0.5, TICK, 1, "RED");
    }
    const double below = cell.y + picture.height();
    canvas.text(*cell.name, cell.x, below + 15);
    canvas.text(sizeText(*cell.symbol), cell.x, below + 27, 10, "GRAY");
  }
  canvas.save(file);
}
