#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

/// How a photo lies in its file: cameras store pixels as their sensor gives them, and note how the
/// camera was held. Maps stored pixels to where they belong in the upright picture.
class PhotoTurn {
 public:
  PhotoTurn() = default;
  /// From a file's Exif data, beginning with that word. Upright when that is damaged or says
  /// nothing.
  explicit PhotoTurn(std::string_view exif);

  bool isNone() const { return !swapped_ && !mirrored_ && !upsideDown_; }
  /// Whether width and height change places.
  bool isSideways() const { return swapped_; }

  /// Places count along the rows of the upright picture. A stored row begins at `first`, and each
  /// of its pixels lies `step` further.
  struct Row {
    std::ptrdiff_t first;
    std::ptrdiff_t step;
  };
  /// Of a stored picture of that size.
  Row row(int y, int width, int height) const;

 private:
  bool swapped_ = false;
  // Of the upright picture:
  bool mirrored_ = false;
  bool upsideDown_ = false;
};

}  // namespace engine
