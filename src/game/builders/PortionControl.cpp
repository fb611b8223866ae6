/*
 * Finds the portions by their sum: 10 pieces give {2, 3, 5}, while 9 match no row and give {9}.
 */
#include "game/builders/PortionControl.h"

#include <numeric>

namespace tarso {
namespace {

// Each row has a different sum, so their order doesn't matter.
const std::vector<int> PORTIONS[] = {
    {2, 2, 2},    {2, 3, 2},       {2, 3, 5},           {2, 3, 3, 5},
    {2, 4, 5, 6}, {2, 4, 6, 7, 8}, {2, 4, 5, 7, 8, 11}, {2, 4, 5, 9, 10, 10, 14, 15, 15},
};

}  // namespace

std::vector<int> PortionControl::getPortionSizes(int numPieces) {
  for (const std::vector<int>& portions : PORTIONS) {
    if (std::accumulate(portions.begin(), portions.end(), 0) == numPieces) return portions;
  }
  return {numPieces};
}

}  // namespace tarso
