#pragma once

#include <string>

namespace tarso {

struct NumberUtils {
  /// At least `width` characters, zeros in front: 5 to 3 is "005".
  static std::string zeroPad(int number, int width);

  /// Keeps the sign that the remainders leave: (4, -6) is -2, (0, 0) is 0.
  static int getGreatestCommonDivisor(int first, int second);

  /// A value within a millionth of a whole number is that number. For results of divisions that
  /// decide by whole steps, where 1.9999999999999998 was meant to be 2.
  static double wholeIfNearly(double value);
};

}  // namespace tarso
