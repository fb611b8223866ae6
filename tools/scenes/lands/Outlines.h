#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "tools/scenes/shapes/Shapes.h"

namespace scenes {

using Shape = std::vector<Line>;  // closed rings; inside is what an odd number of them surround

/// Lands cut along coasts and borders, in degrees: x to the east, y to the north. art/README.md has
/// the form of the file.
struct Outlines {
  std::vector<Line> lines;  // the first is empty, they count from 1
  /// The lines around each land, one list a ring; a negative number takes its line backwards.
  std::map<std::string, std::vector<std::vector<int>>> lands;

  /// The land put together from `drawn`, which are these lines as a map has them. Without the rings
  /// that an empty line is part of.
  Shape shapeOf(const std::string& land, const std::vector<Line>& drawn) const;

  /// With no other land.
  Outlines only(const std::string& land) const;

  /// Throws std::runtime_error that names the line of the file that it can't read.
  static Outlines read(const std::filesystem::path& file);

 private:
  /// False for what is no line of such a file.
  bool add(const std::string& text);
  /// One that a land has and the file hasn't, or 0.
  int missingLine() const;
};

}  // namespace scenes
