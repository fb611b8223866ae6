#include "engine/driver/TextCheck.h"

#include "engine/display/Stage.h"
#include "engine/text/TextField.h"

namespace engine {

std::string faultOfText(const Sight& sight, const Matrix& toPoints) {
  constexpr double TOLERANCE = 0.5;  // points, which nobody misses
  constexpr double SMALLEST = 2.0 / 3;
  const auto* field = dynamic_cast<const TextField*>(sight.object);
  if (!field || field->text().empty()) return {};
  const TextLayout& layout = field->layout();
  if (layout.breaksWords()) return "broken within a word";
  if (layout.size() < field->format().size * SMALLEST) return "shrunk too far";
  const Rect text = field->textBounds();
  const Rect box = field->bounds(field);
  // Boxes as high as one line are often a little lower than its letters need.
  const bool isTooHigh = text.height > box.height + layout.lineHeight() / 2;
  if (text.width > box.width + TOLERANCE || isTooHigh) return "larger than its box";
  // Lists cut their first and last rows, so above and below it means nothing.
  const Rect shown = field->matrixTo(field->stage()).then(toPoints).mapBounds(text);
  const bool isCut = shown.x < sight.area.x - TOLERANCE ||
                     shown.x + shown.width > sight.area.x + sight.area.width + TOLERANCE;
  return isCut ? "cut at a side" : "";
}

}  // namespace engine
