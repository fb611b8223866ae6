/*
 * Runs the board measurements one after the other and prints their results in milliseconds.
 */
#include <cstdio>

#include "bench/Measure.h"
#include "bench/board/CuttingTime.h"
#include "bench/board/DropTime.h"
#include "engine/data/Files.h"

namespace {

void print(const char* name, const std::vector<double>& times) {
  std::printf("%s_ms_median: %.4f\n%s_ms_p95: %.4f\n", name, bench::percentile(times, 50), name,
              bench::percentile(times, 95));
  // Shows each result before the next measurement, which can take long.
  std::fflush(stdout);
}

}  // namespace

int main() {
  // Must come first, as the crosswords are made from packaged answers.
  engine::Files::setRoots({.packaged = PACKAGES "/package"});
  print("crossword", bench::crosswordTimes());
  print("large_crossword", bench::largeCrosswordTimes());
  print("jigsaw", bench::jigsawTimes());
  std::printf("drop_ms_p95: %.4f\n", bench::dropTimeP95());
}
