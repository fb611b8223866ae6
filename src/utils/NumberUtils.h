#pragma once

#include <string>

namespace tarso {

struct NumberUtils {
  /// At least `width` characters, zeros in front: 5 to 3 is "005".
  static std::string zeroPad(int number, int width);

  /// Keeps the sign that the remainders leave: (4, -6) is -2, (0, 0) is 0.
  static int getGreatestCommonDivisor(int first, int second);
};

}  // namespace tarso
