#pragma once

#include <filesystem>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "tools/assets/list/AssetList.h"

namespace assets {

/// An animation as its source tells it, in library frames. art/README.md has the form of the text.
class Movie {
 public:
  struct Pose {
    double x = 0, y = 0;
    double scaleX = 1, scaleY = 1;
    double turn = 0;  // radians
    double alpha = 1;
  };

  struct Keyframe {
    int frame = 0;
    std::string symbol;  // empty: nothing is shown
    Pose pose;
    /// Easing towards the next keyframe: -1 is soft at the end, 1 slow at the start.
    double ease = 0;
    bool easeBoth = false;
    bool hold = false;
    std::string label;
  };

  struct Layer {
    std::string name;
    std::vector<Keyframe> keyframes;
  };

  /// Throws std::runtime_error that names the line it cannot read.
  static Movie read(const std::filesystem::path& file);
  static Movie parse(const std::string& text);

  Movie(int length, std::vector<Layer> layers) : length_(length), layers_(std::move(layers)) {}

  int length() const { return length_; }
  const std::vector<Layer>& layers() const { return layers_; }
  std::set<std::string> symbols() const;

  /// The movie's entry in a library description. `origins` holds the registration point of each
  /// symbol.
  nlohmann::ordered_json describe(const std::string& id,
                                  const std::map<std::string, Point>& origins) const;

  static constexpr int FRAME_RATE = 60;

 private:
  Movie() = default;

  int length_ = 0;
  std::vector<Layer> layers_;
};

}  // namespace assets
