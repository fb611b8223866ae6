#pragma once

namespace bench {

/// How long the last drop of a crossword of 100 letters is judged on the largest play area, the
/// joining of its pieces included: in milliseconds, of 95 drops in 100 the longest.
double dropTimeP95();

}  // namespace bench
