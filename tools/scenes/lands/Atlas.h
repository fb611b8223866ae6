#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/scenes/lands/Geometry.h"

namespace scenes {

/// The lands of the world and the boroughs of New York.
class Atlas {
 public:
  explicit Atlas(const std::filesystem::path& art);
  /// The files that it reads.
  static std::vector<std::filesystem::path> filesIn(const std::filesystem::path& art);

  const Outlines& world() const { return world_; }
  /// Those that have this land. Throws std::invalid_argument if none has.
  const Outlines& outlinesOf(const std::string& land) const;

  /// A land as SVG path data, for a blade to follow: upright, clockwise, in the middle of `box` and
  /// as large as it fits. Without islands that are tiny or far off. It is mirrored in a box whose
  /// left and right are exchanged.
  std::string cutOut(const std::string& land, const Bounds& box) const;

 private:
  Outlines world_, newYork_;
};

}  // namespace scenes
