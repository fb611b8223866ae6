#include "tools/sheet/LibrarySheet.h"

#include <algorithm>
#include <sstream>

#include "tools/sheet/Canvas.h"

namespace {

using Symbol = assets::PackedLibrary::Symbol;

constexpr int kWidth = 1400;
constexpr int kMargin = 12;
constexpr int kCaption = 32;
constexpr int kSmallestCell = 92;
constexpr int kLetter = 6;  // of a caption, about
constexpr int kTick = 5;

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
  int x = kMargin, y = kMargin, rowHeight = 0;
  for (const auto& [name, symbol] : library.scales().at(scale)) {
    const int width = std::max({symbol.width, kSmallestCell, int(name.size()) * kLetter});
    if (x > kMargin && x + width + kMargin > kWidth) {
      x = kMargin;
      y += rowHeight + kCaption + kMargin;
      rowHeight = 0;
    }
    cells.push_back({&name, &symbol, x, y});
    x += width + kMargin;
    rowHeight = std::max(rowHeight, symbol.height);
  }
  int width = kWidth;
  for (const Cell& cell : cells) width = std::max(width, cell.x + cell.symbol->width + kMargin);

  Canvas canvas(width, y + rowHeight + kCaption + kMargin, palette);
  for (const Cell& cell : cells) {
    const assets::Pixels picture = library.picture(*cell.symbol);
    canvas.fill(cell.x - 3, cell.y - 3, picture.width() + 6, picture.height() + 6,
                Canvas::groundFor(picture));
    canvas.picture(picture, cell.x, cell.y);
    if (cell.symbol->originX != 0 || cell.symbol->originY != 0) {
      canvas.fill(cell.x + cell.symbol->originX - 0.5, cell.y - kTick - 3, 1, kTick, "RED");
      canvas.fill(cell.x - kTick - 3, cell.y + cell.symbol->originY - 0.5, kTick, 1, "RED");
    }
    const double below = cell.y + picture.height();
    canvas.text(*cell.name, cell.x, below + 15);
    canvas.text(sizeText(*cell.symbol), cell.x, below + 27, 10, "GRAY");
  }
  canvas.save(file);
}
