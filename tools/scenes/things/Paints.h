#pragma once

#include <string>

#include "tools/scenes/Chance.h"

namespace scenes {

/// The colours of one drawing.
struct Paints {
  std::string tint;  // mixed with all of them
  double part;       // by so much
  int any, person;   // which ones it has this time
  std::string fur;
  std::string own = "";   // chosen for `any`
  bool hasWhite = false;  // parts that would be lost if `any` were white as well

  /// `fur` is empty for an animal that may have any.
  static Paints choose(Chance& chance, const std::string& fur, const std::string& tint,
                       double part);

  std::string of(const std::string& colour, double tone = 0) const;
};

/// Throws std::runtime_error for a colour that no drawing has.
void checkPaint(const std::string& name);

/// In the shade if `tone` is below 0, and paler if it is above.
std::string toned(const std::string& colour, double tone);

}  // namespace scenes
