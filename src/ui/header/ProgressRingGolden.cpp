/*
 * Turns a count of pieces into the filled share of a yellow ring, and picks one of two ring sizes
 * by the height it has to fit.
 */
#include "ui/header/ProgressRingGolden.h"

#include "appearance/Colours.h"

namespace tarso {

ProgressRingGolden::ProgressRingGolden(double completeness, double heightToCenterWithin,
                                       engine::Colour bgColour, double bgAlpha,
                                       engine::Colour keylineColour)
    : ProgressRing(completeness, heightToCenterWithin, Colours::YELLOW, bgColour, bgAlpha,
                   keylineColour) {}

void ProgressRingGolden::update(int piecesAvailable, int targetPieces) {
  // The cast avoids whole-number division, and the cap keeps a surplus at full: 30 of 40 gives
  // 0.75, 50 of 40 gives 1.
  updateCompleteness(std::min(static_cast<double>(piecesAvailable) / targetPieces, 1.0));
}

void ProgressRingGolden::centerWithin(double height) {
  ProgressRing::centerWithin(height);
  // A height of exactly 30 still gets the small ring of 25, and 31 gets the ring of 30.
  ringSize_ = height <= RING_SIZE ? RING_SIZE_SMALL : RING_SIZE;
  ringContent()->setSize(ringSize_, ringSize_);
}

}  // namespace tarso
