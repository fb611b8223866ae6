/*
 * Draws up to twelve frames of each movie whose bounds aren't empty, wraps them into rows and
 * writes a caption beneath. All strips are built first, since their heights add up to that of the
 * canvas. The painting loop then moves down by the same amounts, so both loops must change
 * together.
 */
#include "tools/sheet/MovieSheet.h"

#include <algorithm>

#include "tools/assets/library/PackedMovie.h"
#include "tools/sheet/Canvas.h"

namespace {

constexpr int PICTURES = 12;  // of a movie at most
constexpr int STRIP_WIDTH = 1600;
constexpr int STRIP_MARGIN = 12;
constexpr int STRIP_CAPTION = 20;

struct Strip {
  std::string caption;
  std::vector<assets::Pixels> pictures;

  // The front picture stands for the whole strip, so a strip needs at least one, and all must
  // share one size.
  int width() const { return pictures.front().width() + STRIP_MARGIN; }
  int height() const { return pictures.front().height() + STRIP_MARGIN; }
  // For pictures 200 wide, 1588 / 212 = 7 fit in a row, and 12 of them take (12 + 6) / 7 = 2 rows.
  // The minimum of 1 lets a picture wider than the sheet have a row and keeps the divisor above
  // zero.
  int perRow() const { return std::max(1, (STRIP_WIDTH - STRIP_MARGIN) / width()); }
  int rows() const { return (int(pictures.size()) + perRow() - 1) / perRow(); }
};

}  // namespace

void drawMovieSheet(const assets::PackedLibrary& library, int scale, const assets::Palette& palette,
                    const std::string& file) {
  std::vector<Strip> strips;
  int height = STRIP_MARGIN;
  for (const auto& [name, entry] : library.movies()) {
    const assets::PackedMovie movie(library, name);
    const assets::PackedMovie::Box box = movie.bounds();
    if (box.left >= box.right) continue;
    const int length = movie.length(), count = std::min(length, PICTURES);
    Strip strip{name + ", " + std::to_string(length) + (length == 1 ? " frame" : " frames"), {}};
    for (int index = 0; index < count; ++index)
      strip.pictures.push_back(movie.draw(index * length / count, scale, box));
    height += strip.rows() * strip.height() + STRIP_CAPTION;
    // Moving empties the strip, so its height has to be added before.
    strips.push_back(std::move(strip));
  }
  if (strips.empty()) return;

  Canvas canvas(STRIP_WIDTH, height, palette);
  int y = STRIP_MARGIN;
  for (const Strip& strip : strips) {
    const std::string ground = Canvas::groundFor(strip.pictures[strip.pictures.size() / 2]);
    for (int index = 0; index < int(strip.pictures.size()); ++index) {
      const int x = STRIP_MARGIN + index % strip.perRow() * strip.width();
      const int row = y + index / strip.perRow() * strip.height();
      canvas.fill(x, row, strip.width() - STRIP_MARGIN, strip.height() - STRIP_MARGIN, ground);
      canvas.picture(strip.pictures[std::size_t(index)], x, row);
    }
    y += strip.rows() * strip.height();
    canvas.text(strip.caption, STRIP_MARGIN, y + 3);
    y += STRIP_CAPTION;
  }
  canvas.save(file);
}
