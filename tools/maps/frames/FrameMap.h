#pragma once

#include <string>
#include <vector>

#include "tools/maps/RegionNotes.h"
#include "tools/scenes/lands/Chart.h"
#include "tools/scenes/lands/Geometry.h"

namespace maps {

using scenes::Bounds, scenes::Outlines, scenes::Point, scenes::Shape;

/// A frame of the gallery as the pictures that the game puts together: the sheet with a bed for
/// each region, the lines between the beds, and the regions as coloured papers that lie in them.
class FrameMap {
 public:
  static constexpr double SIDE = 250;

  /// `index` is the frame's place in the gallery, which decides its first colour. Outlines and
  /// notes must outlive it.
  FrameMap(const Outlines& outlines, const RegionNotes& notes, std::vector<std::string> regions,
           int index);

  std::string sheet() const;                           // an SVG, as are the next two
  std::string lines() const;                           // over the whole sheet, without its ground
  std::string paper(const std::string& region) const;  // as large as the region

  /// Puts papers and lines together.
  std::string movie() const;

  /// In square points.
  double size(const std::string& region) const { return areaOf(papers_.at(region).shape); }

 private:
  struct Paper {
    Shape shape;
    Point anchor;  // inside, where the region's card points
    std::string colour;
    bool grown = false;
  };
  struct Sign {
    Point place;
    int kind;
  };

  void chooseColours(int first);
  std::vector<Sign> signsOn(const std::string& region) const;
  std::string waves() const;
  Bounds boundsOn(const Paper& paper) const;
  bool isSea(Point point, double room) const;

  scenes::Chart chart_;
  const RegionNotes& notes_;
  std::vector<std::string> regions_;
  std::string sail_;
  std::map<std::string, Paper> papers_;
  Shape land_;  // of everything on the sheet
};

}  // namespace maps
