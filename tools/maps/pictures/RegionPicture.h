#pragma once

#include <string>

#include "tools/maps/land/Outlines.h"
#include "tools/maps/land/RegionNotes.h"
#include "tools/scenes/Things.h"

namespace maps {

/// All that the pictures of the challenges are made of.
struct PictureBox {
  const Outlines& outlines;
  const RegionNotes& signs;     // what grows and stands in a region
  const RegionNotes& pictures;  // its light, then the things on its map
  const scenes::Things& things;
};

/// Paints the illustrated map of a region, made to be cut into a jigsaw: its coast leads through
/// the picture, every shire has a colour and a print of its own, and there are things up to the
/// edges.
std::string paintRegion(const PictureBox& box, const std::string& region);

}  // namespace maps
