#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace assets {

struct Point {
  double x = 0;
  double y = 0;
};

/// What the list says about the size of an asset, in points.
struct ListedSize {
  enum class Fit {
    exact,
    about,   // the drawing decides, near this
    within,  // the drawing decides, up to this
    free,    // callers stretch it
    none
  };

  Fit fit = Fit::none;
  double width = 0;
  double height = 0;

  bool allows(double drawnWidth, double drawnHeight) const;
};

/// One asset of the list, its ranges and name lists taken apart.
struct Asset {
  enum class Kind { image, movie, background, picture, font, sound, music };
  enum class Registration { topLeft, centre, point, drawn };

  Kind kind = Kind::image;
  std::string place;  // an atlas library, or a folder of the package that ends in "/"
  std::string name;   // a symbol, or a file name with level and extension
  ListedSize size;
  Registration registration = Registration::topLeft;
  Point point;                      // with Registration::point
  int frames = 0;                   // of a movie
  std::vector<std::string> layers;  // of a movie, bottom to top; empty when its drawing decides
  std::string editions;

  bool belongsTo(const std::string& edition) const;

  /// The registration point of a picture of this size; none when the drawing has to tell it.
  std::optional<Point> registrationPoint(double width, double height) const;

  /// The resolution level in a file's name, 0 for a file without one.
  int level() const;

  /// A file's name without level and extension: the name of its source.
  std::string stem() const;

  /// Whether place or name hold a "*": the row describes every source in that place.
  bool isFamily() const;
};

/// Reads art/assets.tsv. Throws std::runtime_error that names the line it cannot read.
std::vector<Asset> readAssetList(const std::filesystem::path& file);

/// "A[1-3]x, B" gives A1x, A2x, A3x, B. Ranges are of letters or of numbers with leading zeros.
std::vector<std::string> expandNames(const std::string& names);

struct Edition {
  std::string name;
  std::string folder;  // of its package, below the build folder
};

const std::vector<Edition>& allEditions();

}  // namespace assets
