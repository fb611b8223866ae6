#pragma once

#include <vector>

namespace tarso {

/// In how many portions the pieces of a jigsaw come into play.
struct PortionControl {
  /// The next portion comes when no more pieces than this are left on the board.
  static constexpr int NUM_PIECES_LEFT_TO_FINISH_PORTION = 2;

  /// In the order of feeding. One portion for a number that no cut has.
  static std::vector<int> getPortionSizes(int numPieces);
};

}  // namespace tarso
