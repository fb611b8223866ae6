#pragma once

#include <string>
#include <vector>

#include "algorithms/Slicing.h"
#include "engine/base/JsonForward.h"

namespace tarso {

/// Cuts square jigsaws by templates, so that every piece has a well-chosen shape. The same picture
/// is cut differently each time: the template is drawn, mirrored and turned at random.
class SolidSlicer {
 public:
  /// Tiles with the letter "J", counted from cell (0, 0). With forceRotations the template is
  /// turned by so many quarter turns and not mirrored. Throws for a size without templates.
  static Slicing getTemplateSlicing(int puzzleSize, int forceRotations = -1);

  /// How many pieces a jigsaw of that size has; 0 for a size without templates.
  static int getTemplateNumPieces(int puzzleSize);

  /// The tile groups of a whole jigsaw as a template: the number of the group on each cell, row by
  /// row.
  static std::vector<std::vector<int>> parseTileGroupsJson(
      const std::vector<engine::Json>& tileGroupsData);

  /// Which template was used last, for designers; empty before the first.
  static const std::string& slicingInfo() { return slicingInfo_; }

 private:
  static inline std::string slicingInfo_;
};

}  // namespace tarso
