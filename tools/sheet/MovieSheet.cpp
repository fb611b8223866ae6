#include "tools/sheet/MovieSheet.h"

#include <algorithm>

#include "tools/assets/library/PackedMovie.h"
#include "tools/sheet/Canvas.h"

namespace {

constexpr int kPictures = 12;  // of a movie at most
constexpr int kStripWidth = 1600;
constexpr int kStripMargin = 12;
constexpr int kStripCaption = 20;

struct Strip {
  std::string caption;
  std::vector<assets::Pixels> pictures;

  int width() const { return pictures.front().width() + kStripMargin; }
  int height() const { return pictures.front().height() + kStripMargin; }
  int perRow() const { return std::max(1, (kStripWidth - kStripMargin) / width()); }
  int rows() const { return (int(pictures.size()) + perRow() - 1) / perRow(); }
};

}  // namespace

void drawMovieSheet(const assets::PackedLibrary& library, int scale, const assets::Palette& palette,
                    const std::string& file) {
  std::vector<Strip> strips;
  int height = kStripMargin;
  for (const auto& [name, entry] : library.movies()) {
    const assets::PackedMovie movie(library, name);
    const assets::PackedMovie::Box box = movie.bounds();
    if (box.left >= box.right) continue;
    const int length = movie.length(), count = std::min(length, kPictures);
    Strip strip{name + ", " + std::to_string(length) + (length == 1 ? " frame" : " frames"), {}};
    for (int index = 0; index < count; ++index)
      strip.pictures.push_back(movie.draw(index * length / count, scale, box));
    height += strip.rows() * strip.height() + kStripCaption;
    strips.push_back(std::move(strip));
  }
  if (strips.empty()) return;

  Canvas canvas(kStripWidth, height, palette);
  int y = kStripMargin;
  for (const Strip& strip : strips) {
    const std::string ground = Canvas::groundFor(strip.pictures[strip.pictures.size() / 2]);
    for (int index = 0; index < int(strip.pictures.size()); ++index) {
      const int x = kStripMargin + index % strip.perRow() * strip.width();
      const int row = y + index / strip.perRow() * strip.height();
      canvas.fill(x, row, strip.width() - kStripMargin, strip.height() - kStripMargin, ground);
      canvas.picture(strip.pictures[std::size_t(index)], x, row);
    }
    y += strip.rows() * strip.height();
    canvas.text(strip.caption, kStripMargin, y + 3);
    y += kStripCaption;
  }
  canvas.save(file);
}
