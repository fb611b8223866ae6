#include "tools/scenes/lands/Atlas.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "tools/scenes/lands/Chart.h"
#include "tools/scenes/shapes/Lines.h"

namespace scenes {
namespace {

/// About 100 points large, and cut no finer than that needs.
Shape drawAlone(const Outlines& outlines, const std::string& land) {
  constexpr double SIDE = 100, BLADE = 0.35;
  const Outlines alone = outlines.only(land);
  return Chart(alone, {land}, {.side = SIDE, .blade = BLADE}).land(land);
}

/// A large island may lie farther off than a small one before it makes the whole land look small.
void dropFarIslands(Shape& shape) {
  constexpr double REACH = 3.5;
  const Bounds main = boundsOf(mainPartsOf(shape));
  std::erase_if(shape, [&](const Line& ring) {
    const Bounds island = boundsOf(ring);
    const double beyond = std::max({main.left - island.left, island.right - main.right,
                                    main.top - island.top, island.bottom - main.bottom});
    return beyond > REACH * std::sqrt(areaOf(ring));
  });
}

/// Around a hole the ring runs the other way.
void turnClockwise(Shape& shape) {
  for (Line& ring : shape) {
    const auto around = std::count_if(shape.begin(), shape.end(), [&](const Line& other) {
      return &other != &ring && isWithin(other, ring[0]);
    });
    if (isClockwise(ring) != (around % 2 == 0)) std::reverse(ring.begin(), ring.end());
  }
}

}  // namespace

Atlas::Atlas(const std::filesystem::path& art)
    : world_(Outlines::read(filesIn(art)[0])), newYork_(Outlines::read(filesIn(art)[1])) {}

std::vector<std::filesystem::path> Atlas::filesIn(const std::filesystem::path& art) {
  return {art / "maps/world.txt", art / "maps/new-york.txt"};
}

const Outlines& Atlas::outlinesOf(const std::string& land) const {
  for (const Outlines* outlines : {&world_, &newYork_}) {
    if (outlines->lands.contains(land)) return *outlines;
  }
  throw std::invalid_argument("no land is called " + land);
}

std::string Atlas::cutOut(const std::string& land, const Bounds& box) const {
  Shape shape = drawAlone(outlinesOf(land), land);
  dropFarIslands(shape);
  const Bounds bounds = boundsOf(shape);
  const double down =
                   std::min(std::abs(box.width()) / bounds.width(), box.height() / bounds.height()),
               across = std::copysign(down, box.width());
  for (Line& ring : shape) {
    for (Point& point : ring) {
      point = {box.centre().x + across * (point.x - bounds.centre().x),
               box.centre().y + down * (point.y - bounds.centre().y)};
    }
  }
  turnClockwise(shape);
  return path(shape);
}

}  // namespace scenes
