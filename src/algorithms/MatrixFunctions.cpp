/*
 * Turns a single random draw into a whole number below n by counting the n-ths it reaches; with n
 * = 4, a draw of 0.6 gives 2.
 */
#include "algorithms/MatrixFunctions.h"

#include "engine/base/Random.h"

namespace tarso {

int MatrixFunctions::randomInt(int n) {
  const double drawn = engine::random();
  if (n <= 0) return n;
  int number = 0;
  while (number < n - 1 && drawn >= (number + 1) / static_cast<double>(n)) ++number;
  return number;
}

}  // namespace tarso
