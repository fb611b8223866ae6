#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry/Rect.h"

namespace engine {

/// A movie as its library describes it.
struct MovieDescription {
  struct Keyframe {
    int index = 0;  ///< its first frame
    int duration = 0;
    std::string symbol;  ///< empty: nothing is shown
    Point place;
    Point scale = {1, 1};
    Point skew;
    Point pivot;
    double alpha = 1;
    bool visible = true;
    bool tweened = true;  ///< moves towards the next one
    double ease = 0;      ///< of that movement, from -1 (slow at the end) to 1 (slow at the start)
    std::string label;
  };
  struct Layer {
    std::string name;
    std::vector<Keyframe> keyframes;
  };

  double frameRate = 60;
  std::vector<Layer> layers;  ///< bottom to top

  int frameCount() const;
};

/// What an animation library holds. Lengths are points.
struct LibraryDescription {
  struct Symbol {
    std::string name;
    Rect area;  ///< on its page
    Point origin;
  };
  struct Page {
    std::string file;
    int scale = 1;  ///< pixels a point
    std::vector<Symbol> symbols;
  };
  struct Group {
    int scale = 1;
    std::vector<Page> pages;
  };

  std::vector<Group> groups;  ///< by rising scale
  std::map<std::string, std::shared_ptr<const MovieDescription>> movies;

  /// Throws an Error that names what is missing.
  static LibraryDescription parse(std::string_view json);

  /// The largest group that a screen of so many pixels a point can show fully, or the smallest one.
  const Group& groupFor(double pixelsAPoint) const;
};

}  // namespace engine
