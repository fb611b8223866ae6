#pragma once

#include "game/Coords.h"

namespace tarso {

/// Walks away from a cell in a clockwise square spiral, for searches that look for a free place
/// near it. The walk never ends and knows no borders. The legs grow by a cell at each turn, so that
/// the turns of the spiral leave a lane free between them.
class Spiraliser {
 public:
  explicit Spiraliser(const Coords& startCoords) : startCoords_(startCoords.clone()) {}
  virtual ~Spiraliser() = default;

  /// First the start. What is returned moves with the next call: copy what is to be kept.
  const Coords& getNextCoords();

 protected:
  virtual void updateItteratorCoords(Coords& cell);
  virtual int getNumSidesTraveledBeforeIncreasinTravelDistance() const { return 1; }

 private:
  Coords startCoords_;
  Coords itteratorCoords_;
  bool started_ = false;
  int directionIndex_ = 0;
  int movedDistance_ = 0;
  int maxMoveDistance_ = 1;
  int directionChangesAtThisMaxDistance_ = 0;
};

/// The same without free lanes: it comes to every cell.
class SpiraliserTight : public Spiraliser {
 public:
  using Spiraliser::Spiraliser;

 protected:
  int getNumSidesTraveledBeforeIncreasinTravelDistance() const override { return 2; }
};

/// Straight on in one direction.
class SpiraliserDirection : public Spiraliser {
 public:
  SpiraliserDirection(const Coords& startCoords, const Coords& fixedDirection)
      : Spiraliser(startCoords), fixedDirection_(fixedDirection) {}

 protected:
  void updateItteratorCoords(Coords& cell) override { cell = cell.plus(fixedDirection_); }

 private:
  Coords fixedDirection_;
};

}  // namespace tarso
