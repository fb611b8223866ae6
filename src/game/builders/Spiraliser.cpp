/*
 * Produces the cells of an endless walk, one step a call.
 */
#include "game/builders/Spiraliser.h"

namespace tarso {
namespace {

constexpr Coords DIRECTIONS[] = {Coords::UP, Coords::RIGHT, Coords::DOWN, Coords::LEFT};

}  // namespace

const Coords& Spiraliser::getNextCoords() {
  if (started_) {
    updateItteratorCoords(itteratorCoords_);
  } else {
    itteratorCoords_ = startCoords_;
    started_ = true;
  }
  return itteratorCoords_;
}

void Spiraliser::updateItteratorCoords(Coords& cell) {
  cell = cell.plus(DIRECTIONS[directionIndex_]);
  // A leg ends here. The plain spiral lengthens each leg: 1 up, 2 right, 3 down, 4 left. The tight
  // one lengthens every second: 1, 1, 2, 2, 3.
  if (++movedDistance_ < maxMoveDistance_) return;
  movedDistance_ = 0;
  directionIndex_ = (directionIndex_ + 1) % 4;
  if (++directionChangesAtThisMaxDistance_ < getNumSidesTraveledBeforeIncreasinTravelDistance()) {
    return;
  }
  directionChangesAtThisMaxDistance_ = 0;
  ++maxMoveDistance_;
}

}  // namespace tarso
