/*
 * Packs rectangles greedily, tallest first. The constructor grows each one by its gap, then fills
 * one sheet after another: it tries widths in steps on a fresh Sheet, keeps the result with the
 * smallest area, and carries over what did not fit. Sheet.add chooses the place and cut takes it
 * out of the free space. Each trial works on its own copy of the rectangles, so a rejected width
 * leaves no trace.
 */
#include "tools/assets/pictures/SheetLayout.h"

#include <algorithm>
#include <numeric>
#include <optional>
#include <stdexcept>

namespace assets {
namespace {

/// One sheet while it is filled: the free space as the largest rectangles that fit into it, which
/// may overlap. Each rectangle goes as high up as it can, then as far left.
class Sheet {
 public:
  explicit Sheet(int width) : free_{{0, 0, width, SheetLayout::LARGEST_SIDE}} {}

  // Sets only x and y, and leaves the rectangle as it was when it returns false. The position is
  // copied before cut, because best points into the list that cut rebuilds.
  bool add(SheetRect& rect) {
    const SheetRect* best = nullptr;
    for (const SheetRect& space : free_) {
      if (space.width < rect.width || space.height < rect.height) continue;
      if (!best || space.y < best->y || (space.y == best->y && space.x < best->x)) best = &space;
    }
    if (!best) return false;
    rect.x = best->x;
    rect.y = best->y;
    cut(rect);
    usedHeight_ = std::max(usedHeight_, rect.y + rect.height);
    return true;
  }

  int usedHeight() const { return usedHeight_; }

 private:
  // Each free rectangle that is hit gives way to the full strips beside, above and below the taken
  // part. A 100 by 100 space with 30 by 20 taken at its top left leaves 70 by 100 at x 30 and 100
  // by 80 at y 20, which overlap.
  void cut(const SheetRect& taken) {
    std::vector<SheetRect> left;
    for (const SheetRect& space : free_) {
      const int right = space.x + space.width, bottom = space.y + space.height;
      const int takenRight = taken.x + taken.width, takenBottom = taken.y + taken.height;
      if (taken.x >= right || takenRight <= space.x || taken.y >= bottom ||
          takenBottom <= space.y) {
        left.push_back(space);
        continue;
      }
      if (taken.x > space.x) left.push_back({space.x, space.y, taken.x - space.x, space.height});
      if (takenRight < right)
        left.push_back({takenRight, space.y, right - takenRight, space.height});
      if (taken.y > space.y) left.push_back({space.x, space.y, space.width, taken.y - space.y});
      if (takenBottom < bottom)
        left.push_back({space.x, takenBottom, space.width, bottom - takenBottom});
    }
    free_.clear();
    const auto holds = [](const SheetRect& outer, const SheetRect& inner) {
      return inner.x >= outer.x && inner.y >= outer.y &&
             inner.x + inner.width <= outer.x + outer.width &&
             inner.y + inner.height <= outer.y + outer.height;
    };
    // Drops what lies inside another rectangle, or the list would swell with useless entries. Of
    // two equal ones the first stays; without the test of the order both would go and their space
    // would be lost.
    for (std::size_t index = 0; index < left.size(); ++index) {
      bool needless = false;
      for (std::size_t other = 0; other < left.size() && !needless; ++other) {
        needless = other != index && holds(left[other], left[index]) &&
                   (other < index || !holds(left[index], left[other]));
      }
      if (!needless) free_.push_back(left[index]);
    }
  }

  std::vector<SheetRect> free_;
  int usedHeight_ = 0;
};

}  // namespace

SheetLayout::SheetLayout(std::vector<SheetRect> rects, int gap) : rects_(std::move(rects)) {
  constexpr int WIDTH_STEP = 64;
  std::vector<std::size_t> waiting(rects_.size());
  std::iota(waiting.begin(), waiting.end(), 0);
  for (SheetRect& rect : rects_) {
    rect.width += 2 * gap;
    rect.height += 2 * gap;
  }
  // Sorts indices and not the rectangles, so that rects() keeps the caller's order.
  std::stable_sort(waiting.begin(), waiting.end(), [&](std::size_t a, std::size_t b) {
    return std::pair(rects_[a].height, rects_[a].width) >
           std::pair(rects_[b].height, rects_[b].width);
  });

  while (!waiting.empty()) {
    // The smallest sheet that holds all that is left, or else a full one with what goes on it.
    std::optional<SheetSize> smallest;
    std::vector<SheetRect> placed;
    std::vector<std::size_t> remaining;
    for (int width = WIDTH_STEP; width <= LARGEST_SIDE; width += WIDTH_STEP) {
      const bool last = width == LARGEST_SIDE;
      Sheet sheet(width);
      std::vector<SheetRect> trial = rects_;
      std::vector<std::size_t> left;
      for (const std::size_t index : waiting) {
        if (!sheet.add(trial[index])) left.push_back(index);
        // A narrower sheet is given up at the first rectangle that does not fit; only the widest
        // goes on and takes what it can.
        if (!left.empty() && !last) break;
      }
      const SheetSize size{width, sheet.usedHeight()};
      if (left.empty() ? !smallest || size.width * size.height < smallest->width * smallest->height
                       : last && !smallest) {
        smallest = size;
        placed = std::move(trial);
        remaining = std::move(left);
      }
    }
    // Nothing fitted even on an empty sheet of full size, so another round would never end.
    if (remaining.size() == waiting.size())
      throw std::runtime_error("a picture is larger than a sheet");
    for (const std::size_t index : waiting) {
      if (std::find(remaining.begin(), remaining.end(), index) != remaining.end()) continue;
      rects_[index] = placed[index];
      rects_[index].sheet = static_cast<int>(sheets_.size());
    }
    sheets_.push_back(*smallest);
    waiting = std::move(remaining);
  }
  for (SheetRect& rect : rects_) {
    rect.x += gap;
    rect.y += gap;
    rect.width -= 2 * gap;
    rect.height -= 2 * gap;
  }
}

}  // namespace assets
