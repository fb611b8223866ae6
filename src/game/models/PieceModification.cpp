/*
 * Reads, writes and changes the record of a piece's turn, mirror and states. The written fields
 * are those that parse() reads back, and parse() and rotate() both keep the turn within 0 to 3,
 * because it indexes RADIANS.
 */
#include "game/models/PieceModification.h"

#include "engine/base/Json.h"

namespace tarso {

PieceModification PieceModification::parse(const engine::Json& serialised) {
  PieceModification modification;
  // The remainder brings the turns of damaged files into range: -1 becomes 3.
  modification.rotationIndex = engine::toWhole(engine::member(serialised, "rotationIndex")) & 3;
  modification.flipped = engine::isTruthy(engine::member(serialised, "flipped"));
  modification.outOfPlay = engine::isTruthy(engine::member(serialised, "outOfPlay"));
  modification.shelled = engine::isTruthy(engine::member(serialised, "shelled"));
  return modification;
}

engine::Json PieceModification::getSerialisableObject() const {
  return {{"rotationIndex", rotationIndex},
          {"flipped", flipped},
          {"outOfPlay", outOfPlay},
          {"shelled", shelled}};
}

PieceModification PieceModification::clone() const {
  PieceModification copy = *this;
  copy.hidden = false;
  return copy;
}

bool PieceModification::compatibleJoin(const PieceModification& other) const {
  return rotationIndex == other.rotationIndex && flipped == other.flipped && !shelled &&
         !other.shelled;
}

void PieceModification::rotate(int times) {
  // Counts below one change nothing; two more turns from 3 give 5 % 4 = 1.
  if (times > 0) rotationIndex = (rotationIndex + times) % 4;
}

void PieceModification::undoAllModifications() {
  // Saved first, since the reset to defaults clears this flag along with the rest.
  const bool wasOutOfPlay = outOfPlay;
  *this = {};
  outOfPlay = wasOutOfPlay;
}

}  // namespace tarso
