#pragma once

#include <optional>

namespace tarso {

/// A square cut from a picture, in the picture's own points.
struct PictureSquare {
  double x = 0;
  double y = 0;
  double side = 0;

  bool operator==(const PictureSquare&) const = default;
};

/// What the view of a tile shows beside what the tile itself tells.
struct TileLook {
  bool isEditMode = false;
  std::optional<PictureSquare> picture;  ///< of a jigsaw; without one the tile shows its letter
  bool isBlind = false;                  ///< its picture fades
  bool isLetterTilted = false;           ///< by a random angle, until its word is found
};

}  // namespace tarso
