#include "utils/NumberUtils.h"

#include <cmath>
#include <cstdint>

#include "utils/StringUtils.h"

namespace tarso {

std::string NumberUtils::zeroPad(int number, int width) {
  return StringUtils::zeroPad(std::to_string(number), width);
}

int NumberUtils::getGreatestCommonDivisor(int first, int second) {
  while (second != 0) {
    // In 64 bits, because the lowest number can't be divided by -1 in 32.
    const int remainder = static_cast<int>(static_cast<std::int64_t>(first) % second);
    first = second;
    second = remainder;
  }
  return first;
}

double NumberUtils::wholeIfNearly(double value) {
  const double whole = std::round(value);
  return std::abs(value - whole) < 1e-6 ? whole : value;
}

}  // namespace tarso
