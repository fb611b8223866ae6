#pragma once

#include <array>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "tools/assets/library/PackedLibrary.h"

namespace assets {

/// Plays a movie of a packed library as the format has it, for tests and contact sheets.
class PackedMovie {
 public:
  struct Shown {
    std::string symbol;
    /// From points of the symbol to points of the movie: xx, yx, xy, yy, x0, y0.
    std::array<double, 6> place;
    double alpha;
  };

  struct Box {
    double left, top, right, bottom;
  };

  PackedMovie(const PackedLibrary& library, const std::string& name)
      : library_(library), entry_(library.movies().at(name)) {}

  int length() const;
  std::vector<std::string> layers() const;    // bottom to top
  std::vector<Shown> frame(int index) const;  // bottom to top
  Box bounds() const;                         // of all frames, in points
  Pixels draw(int index, int scale, const Box& part) const;

 private:
  const PackedLibrary& library_;
  const nlohmann::json& entry_;
};

}  // namespace assets
