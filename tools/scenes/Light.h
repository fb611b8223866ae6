#pragma once

#include <string>
#include <vector>

namespace scenes {

/// The colours of a picture: what hour and season it shows.
struct Light {
  enum class Wind { bare, petals, leaves, snow };  // what it carries

  std::string sky, haze;   // above, and towards the horizon
  std::string lamp;        // sun or moon
  std::string dark, pale;  // the deepest paper and the lightest
  std::string sea, ground, path;
  std::vector<std::string> leaves;  // plants, from dark to light
  std::vector<std::string> papers;  // everything that people paint or sew
  bool night;
  bool isSunLow = false;
  Wind wind = Wind::bare;

  /// morning, noon, evening, night, spring, harvest, autumn or winter. Throws std::invalid_argument
  /// for another name.
  static const Light& called(const std::string& name);
};

/// A colour `part` of the way from one to the other, and nearly as strong as both; "#RRGGBB" all.
std::string mix(const std::string& from, const std::string& to, double part);

}  // namespace scenes
