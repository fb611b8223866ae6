#include "particles/Orb.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "resources/Atlases.h"

namespace tarso {

using engine::Point;

namespace {

/// Somewhere about the middle, so that no two lights take the same way.
Point orbWayPoint(const Orb::Flight& flight) {
  const double width = flight.spread * std::abs(flight.to.x - flight.from.x);
  const double height = 0.3 * std::abs(flight.to.y - flight.from.y);
  const Point middle = (flight.from + flight.to) * 0.5;
  return middle + Point{(engine::random() - 0.5) * width, (engine::random() - 0.5) * height};
}

}  // namespace

void Orb::fly(engine::Sprite& parent, const Flight& flight, const engine::Callback<>& landed) {
  const auto orb = parent.addChild(Atlases::mcGame().createImage("Orb"));
  orb->setTouchable(false);
  orb->setPosition(flight.from);
  engine::tween(orb, flight.seconds)
      .through(engine::X, engine::Y, {orbWayPoint(flight), flight.to})
      .ease(engine::ease::quadIn)
      .onEnd(orb.get(), [orb = orb.get(), landed] {
        const engine::Callback<> told = landed;
        orb->destroy();
        told();
      });
}

}  // namespace tarso
