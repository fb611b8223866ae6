/*
 * Lays a text out in a box and turns it into patches for the mesh. Changes to text, format or box
 * go through layOutAgain, which marks both the layout and the drawn letters as out of date. The
 * layout is made when something next measures the text, the letters when prepare runs. Since
 * layOut writes the sides that follow the text back into box_, measuring methods call layout()
 * before they read the box.
 */
#include "engine/text/TextField.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/display/Stage.h"
#include "engine/text/FontCatalogue.h"
#include "engine/text/GlyphAtlas.h"

namespace engine {
namespace {

/// Shrunk texts take one of few sizes, so that many of them share their letters.
constexpr double SIZE_STEP = 0.25;

// Depends on the order of the enumerators: 0, 1 and 2 become 0, 0.5 and 1, the share of the spare
// room that goes before the text.
double share(HorizontalAlign align) { return static_cast<double>(align) / 2; }
double share(VerticalAlign align) { return static_cast<double>(align) / 2; }

}  // namespace

TextField::TextField(double width, double height, std::string text, TextFormat format)
    : text_(std::move(text)), format_(std::move(format)), box_{0, 0, width, height} {}

void TextField::init() {
  Mesh::init();
  // Looks the font up for the first time. A layout needs it, so the text can't be measured before
  // init.
  setFormat(format_);
}

void TextField::setText(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  layOutAgain();
}

void TextField::setFormat(TextFormat format) {
  format_ = std::move(format);
  font_ = FontCatalogue::instance().find(format_.font);
  setColour(format_.colour);
  layOutAgain();
}

void TextField::setSizing(Sizing sizing) {
  sizing_ = sizing;
  layOutAgain();
}

void TextField::setWrapping(bool wrapping) {
  wrapping_ = wrapping;
  layOutAgain();
}

void TextField::setShrinking(bool shrinking) {
  shrinking_ = shrinking;
  layOutAgain();
}

void TextField::balanceLines() {
  const std::size_t lines = layout().lines().size();
  const double size = layout().size();
  double tooNarrow = 0, enough = width();
  // Halves the range between a width that fails and one that fits until they are at most 1 apart.
  // Every trial changes the real box and lays the text out anew; the last may have failed, hence
  // the final setWidth.
  while (enough - tooNarrow > 1) {
    const double middle = (tooNarrow + enough) / 2;
    setWidth(middle);
    const bool fits =
        layout().lines().size() == lines && layout().size() == size && !layout().breaksWords();
    (fits ? enough : tooNarrow) = middle;
  }
  setWidth(enough);
}

void TextField::layOutAgain() {
  layoutKnown_ = false;
  // No density above 0 equals this, so the next prepare draws the letters even if the density is
  // the same.
  drawnFor_ = 0;
  boundsChanged();
  changed(ORDER);
}

const TextLayout& TextField::layout() const {
  if (!layoutKnown_) layOut();
  return layout_;
}

void TextField::layOut() const {
  layoutKnown_ = true;
  layout_ = TextLayout(toCharacters(text_), font_, format_.size, widest());
  if (shrinking_ && !fits(layout_)) layout_ = shrunk();
  if (widthFollows()) box_.width = layout_.width();
  if (heightFollows()) box_.height = layout_.height();
}

double TextField::widest() const {
  return wrapping_ && !widthFollows() ? box_.width : std::numeric_limits<double>::infinity();
}

bool TextField::fits(const TextLayout& layout) const {
  // Keeps a box that was set to the measured size of its text from failing by a rounding error.
  constexpr double TOLERANCE = 1e-6;
  return !layout.breaksWords() && (widthFollows() || layout.width() <= box_.width + TOLERANCE) &&
         (heightFollows() || layout.height() <= box_.height + TOLERANCE);
}

TextLayout TextField::shrunk() const {
  const std::u32string text = toCharacters(text_);
  const auto sized = [&](int steps) {
    return TextLayout(text, font_, steps * SIZE_STEP, widest());
  };
  // Counts sizes in steps of SIZE_STEP. For size 16 the upper end is 64, which layOut has already
  // found too large, so 15.75 is the largest result. Step 1 is taken untested when nothing above
  // it fits.
  int fitting = 1, tooLarge = static_cast<int>(std::ceil(format_.size / SIZE_STEP));
  while (tooLarge - fitting > 1) {
    const int middle = (fitting + tooLarge) / 2;
    (fits(sized(middle)) ? fitting : tooLarge) = middle;
  }
  return sized(fitting);
}

Point TextField::originOf(std::size_t line) const {
  const TextLayout& text = layout();
  // A line wider than the box sticks out by the same shares: 120 wide in a box of 100, it starts
  // at -10 when centred and at -20 when aligned right.
  return {(box_.width - text.lines()[line].width) * share(format_.horizontal),
          (box_.height - text.heightOf(text.lines().size())) * share(format_.vertical) +
              text.lineHeight() * static_cast<double>(line)};
}

Rect TextField::textBounds() const {
  const TextLayout& text = layout();
  const double width = text.width();
  return {(box_.width - width) * share(format_.horizontal), originOf(0).y, width, text.height()};
}

Rect TextField::caretAt(std::size_t letter) const {
  const TextLayout& text = layout();
  // Searches from the end, so a letter that starts a line has its caret there and not behind the
  // line before.
  std::size_t line = text.lines().size() - 1;
  while (line > 0 && text.lines()[line].first > letter) --line;
  const Point origin = originOf(line);
  // Stays 0 when the last line is empty, as in an empty text or after a final break.
  double x = 0;
  if (letter < text.letters().size()) {
    x = text.letters()[letter].x;
  } else if (text.lines()[line].end > text.lines()[line].first) {
    x = text.letters().back().x + text.letters().back().advance;
  }
  return {origin.x + x, origin.y, 0, text.heightOf(1)};
}

std::size_t TextField::letterAt(Point point) const {
  const TextLayout& text = layout();
  const double down = (point.y - originOf(0).y) / text.lineHeight();
  const double lowest = static_cast<double>(text.lines().size() - 1);
  // A point above or below the text counts for the first or last line. The clamp must come before
  // the cast, as a negative number has no unsigned value.
  const auto line = static_cast<std::size_t>(std::clamp(std::floor(down), 0.0, lowest));
  const double x = point.x - originOf(line).x;
  // From here the caret passes each letter whose middle lies left of the point: for a letter at 10
  // with an advance of 8, a point at 15 is behind it and one at 13 before it.
  std::size_t letter = text.lines()[line].first;
  // The place behind a line's last blank or break is the start of the next line.
  const std::size_t end = text.lines()[line].end - (line < text.lines().size() - 1 ? 1 : 0);
  while (letter < end && x > text.letters()[letter].x + text.letters()[letter].advance / 2)
    ++letter;
  return letter;
}

Rect TextField::ownArea() const {
  // Called for its effect on box_, whose sides may follow the text.
  layout();
  return box_;
}

double TextField::width() const { return ownArea().width * std::abs(scaleX()); }

double TextField::height() const { return ownArea().height * std::abs(scaleY()); }

void TextField::setWidth(double width) {
  const double inside = insideWidth(width);
  if (inside == box_.width) return;
  box_.width = inside;
  layOutAgain();
}

void TextField::setHeight(double height) {
  const double inside = insideHeight(height);
  if (inside == box_.height) return;
  box_.height = inside;
  layOutAgain();
}

void TextField::prepare(double pixelsAPoint) {
  // On the stage letters are drawn for its density whatever scale they have there, which may change
  // from frame to frame.
  const double density = stage() ? stage()->pixelsAPoint() : pixelsAPoint;
  if (density == drawnFor_ || density <= 0) return;
  drawnFor_ = density;
  const TextLayout& text = layout();
  std::vector<GlyphAtlas::Letter> letters;
  for (std::size_t line = 0; line < text.lines().size(); ++line) {
    const Point origin = originOf(line);
    // The origin already counts the lines above, so the baseline of the first line is added for
    // each.
    const double baseline = origin.y + text.baselineOf(0);
    for (std::size_t i = text.lines()[line].first; i < text.lines()[line].end; ++i) {
      const TextLayout::Letter& letter = text.letters()[i];
      if (letter.sign <= U' ') continue;  // fonts draw a box for breaks
      letters.push_back({letter.font, letter.sign, Point{origin.x + letter.x, baseline} * density});
    }
  }
  // The atlas works in pixels and the mesh in points. At density 2 a text of size 16 is drawn at
  // 32, and a corner at pixel 50 goes back to 25.
  GlyphAtlas::Drawing drawing = GlyphAtlas::instance().draw(letters, text.size() * density);
  for (Patch& patch : drawing.patches) {
    for (PatchCorner& corner : patch) {
      corner.x = static_cast<float>(corner.x / density);
      corner.y = static_cast<float>(corner.y / density);
    }
  }
  show(std::move(drawing.texture), std::move(drawing.patches), density);
}

}  // namespace engine
