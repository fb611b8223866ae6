/*
 * Divides the square sheet into one convex cell per seed and can scatter the seeds itself.
 * cellsAround starts each cell as the whole sheet and lets nearerHalf trim it against every other
 * seed in turn.
 */
#include "tools/scenes/ground/Cells.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Sheet.h"

namespace scenes {
namespace {

/// The part of a polygon that is nearer to `own` than to `other`.
Line nearerHalf(const Line& polygon, Point own, Point other) {
  const Point middle{(own.x + other.x) / 2, (own.y + other.y) / 2};
  // Negative on the side of `own`, zero on the line halfway, positive past it. For seeds at x = 0
  // and 10, an edge from x = 2 to 8 gives -30 and 30, so part is 0.5 and the cut falls at x = 5.
  // Two seeds in one place give zero everywhere, and nothing is trimmed.
  const auto beyond = [&](Point p) {
    return (p.x - middle.x) * (other.x - own.x) + (p.y - middle.y) * (other.y - own.y);
  };
  Line result;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const Point from = polygon[i], to = polygon[(i + 1) % polygon.size()];
    const double before = beyond(from), after = beyond(to);
    if (before <= 0) result.push_back(from);
    if ((before < 0) != (after < 0) && before != after) {
      const double part = before / (before - after);
      result.push_back({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
    }
  }
  return result;
}

}  // namespace

std::vector<Line> cellsAround(const Line& seeds) {
  constexpr double SIDE = Sheet::SIDE;
  std::vector<Line> cells;
  for (std::size_t own = 0; own < seeds.size(); ++own) {
    Line cell{{0, 0}, {SIDE, 0}, {SIDE, SIDE}, {0, SIDE}};
    for (std::size_t other = 0; other < seeds.size() && !cell.empty(); ++other) {
      if (other != own) cell = nearerHalf(cell, seeds[own], seeds[other]);
    }
    // Even an empty cell is kept, so that indices still match the seeds.
    cells.push_back(cell);
  }
  return cells;
}

Line spreadSeeds(Chance& chance, int count) {
  constexpr int TRIES = 12;
  Line seeds;
  while (int(seeds.size()) < count) {
    Point best{};
    double most = -1;
    // Of twelve random places the one farthest from its nearest seed wins. For the first seed all
    // tie at 2 * SIDE, more than the sheet's diagonal, and the first try stays.
    for (int i = 0; i < TRIES; ++i) {
      const Point next{chance.between(0, Sheet::SIDE), chance.between(0, Sheet::SIDE)};
      double nearest = 2 * Sheet::SIDE;
      for (const Point& seed : seeds)
        nearest = std::min(nearest, std::hypot(next.x - seed.x, next.y - seed.y));
      if (nearest > most) {
        most = nearest;
        best = next;
      }
    }
    seeds.push_back(best);
  }
  return seeds;
}

}  // namespace scenes
