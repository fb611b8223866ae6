#pragma once

#include <vector>

namespace bench {

// Crosswords are made as the editor makes them: from the answers to the first layout, cut into
// small pieces that spell no false solution. A run that finds no such cut counts as 3 seconds.

/// All packaged puzzles.
std::vector<double> crosswordTimes();

/// Crosswords of 90 to 100 letters, the largest for which such a cut is looked for, of random
/// packaged answers.
std::vector<double> largeCrosswordTimes();

/// The largest jigsaw, by a template.
std::vector<double> jigsawTimes();

}  // namespace bench
