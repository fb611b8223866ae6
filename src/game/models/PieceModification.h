#pragma once

#include <array>
#include <string>

#include "engine/base/JsonForward.h"

namespace tarso {

/// How a piece differs from the way it lies in the answer: mirrored left-right first, then turned.
struct PieceModification {
  static constexpr std::array<double, 4> RADIANS = {0, 1.5708, -3.14159, -1.5708};
  static constexpr double MINUS_360 = -6.28319;

  int rotationIndex = 0;   ///< quarter turns clockwise, 0 to 3
  bool flipped = false;    ///< mirrored left-right in the piece's own frame
  bool outOfPlay = false;  ///< waits off the board until it is fed in
  bool shelled = false;    ///< joins nothing yet
  bool hidden = false;     ///< its picture is covered; never stored, never cloned

  /// Fields that are absent keep their defaults.
  static PieceModification parse(const engine::Json& serialised);
  engine::Json getSerialisableObject() const;

  /// All but `hidden`.
  PieceModification clone() const;

  /// Anything but `outOfPlay`.
  bool hasModification() const { return rotationIndex > 0 || flipped || hidden || shelled; }

  /// Two pieces join only when they are turned and mirrored alike and neither is shelled.
  bool compatibleJoin(const PieceModification& other) const;

  void rotate(int times = 1);
  void flip() { flipped = !flipped; }

  /// Keeps `outOfPlay`.
  void undoAllModifications();

  /// The angle on screen, clockwise.
  double getTargetRadians() const { return RADIANS[rotationIndex]; }
  double getTargetFlipScale() const { return flipped ? -1 : 1; }

  std::string toString() const { return "[Mod] " + std::to_string(rotationIndex); }
};

}  // namespace tarso
