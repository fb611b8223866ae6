#pragma once

#include <string>

namespace tarso {

struct UserIDGenerator {
  /// Eight capitals and digits, without those that are easily confused.
  static std::string getRandomIdString();
};

}  // namespace tarso
