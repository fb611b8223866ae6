/*
 * Shares a date and up to two captions between an upper and a lower text, then stacks them and
 * derives the band's height from what they take up. Since the split depends on the screen's
 * orientation, it is worked out at each drawText.
 */
#include "screens/results/ResultsFooter_MQ.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

constexpr double CAPTION_SIZE = Fonts::FONT_SIZE_SMALLER;
constexpr double CAPTION_TOP = 5;
constexpr double CAPTION_BOTTOM = 4;
constexpr double PAD_OF_SINGLE_LINE = 7;
constexpr double CAPTION_GAP = 2;

}  // namespace

/// A promotion has its first caption there while the screen is upright.
std::string ResultsFooter_MQ::upperLine() const {
  if (!remark_.date.empty()) return remark_.date;
  return remark_.isPromo && !Dimentions::IS_LANDSCAPE ? remark_.caption1 : "";
}

std::string ResultsFooter_MQ::lowerLines() const {
  // A first caption that already stands in the upper line is not repeated below.
  if (remark_.caption1.empty() || upperLine() == remark_.caption1) return remark_.caption2;
  if (remark_.caption2.empty()) return remark_.caption1;
  return remark_.caption1 + (Dimentions::IS_LANDSCAPE ? " " : "\n") + remark_.caption2;
}

double ResultsFooter_MQ::drawText() {
  const std::string upper = upperLine(), lower = lowerLines();
  // A single text gets extra room above and below. If it is 20 high, it starts at 5 + 7 = 12 and
  // the band becomes 12 + 20 + 4 + 7 = 43.
  const double pad = upper.empty() || lower.empty() ? PAD_OF_SINGLE_LINE : 0;
  double y = CAPTION_TOP + pad;
  std::shared_ptr<engine::TextField> last;
  if (!upper.empty()) {
    last = addLine(upper, CAPTION_SIZE, remark_.isPromo ? Colours::WHITE : Colours::YELLOW, y);
    y += last->height() + CAPTION_GAP;
  }
  if (!lower.empty()) {
    last = addLine(lower, CAPTION_SIZE, Colours::WHITE, y);
    y += last->height();
  }
  // The link follows the lowest text written; without any text there is no link.
  if (last && !remark_.link.empty()) addLink(*last, remark_.link, CAPTION_SIZE);
  return y + CAPTION_BOTTOM + pad;
}

}  // namespace tarso
