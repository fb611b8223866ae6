#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Sheet.h"
#include "tools/scenes/lands/Atlas.h"
#include "tools/scenes/things/Paints.h"
#include "tools/scenes/things/Step.h"

namespace scenes {

struct Light;

/// Small drawings of cut paper with which pictures are filled. art/README.md has the form of their
/// files.
class Things {
 public:
  /// All of art/things/, and the lands of art/maps/ for their shapes. Throws std::runtime_error
  /// that names the line it can't read.
  static Things read(const std::filesystem::path& art);
  /// The files that this reads.
  static std::vector<std::filesystem::path> filesIn(const std::filesystem::path& art);

  bool has(const std::string& name) const { return things_.contains(name); }
  /// Half the side of the square that the drawing fills.
  double size(const std::string& name) const { return called(name).size; }
  bool swims(const std::string& name) const { return called(name).swims; }
  const Atlas& atlas() const { return atlas_; }

  /// Draws it around 0, 0. Its colours are mixed with `tint` by `part`; some are left to chance.
  void draw(Sheet& sheet, Chance& chance, const std::string& name, const std::string& tint,
            double part) const;
  /// As it looks in a light, from close by or in the haze, which hides it at 1.
  void draw(Sheet& sheet, Chance& chance, const std::string& name, const Light& light,
            double haze) const;

 private:
  struct Thing {
    std::string place;  // FILE:LINE
    double size = 0;
    bool swims = false;
    std::string fur;
    bool hasWhite = false;
    std::vector<Step> steps;
  };

  explicit Things(const std::filesystem::path& art) : atlas_(art) {}
  /// Throws std::invalid_argument for what nobody has drawn.
  const Thing& called(const std::string& name) const;
  void addFile(const std::filesystem::path& file);
  /// Throws for a part that doesn't exist, or is one `within` which it lies.
  void check(const Thing& thing, const std::set<std::string>& within) const;
  void draw(Sheet& sheet, Chance& chance, const std::string& name, Paints paints) const;
  static void lay(Sheet& sheet, Chance& chance, const Step& step, const Paints& paints);
  /// Colours begin with the one of this `turn`.
  void put(Sheet& sheet, Chance& chance, const Step& step, const Paints& paints,
           std::size_t turn) const;

  Atlas atlas_;
  std::map<std::string, Thing> things_;
};

}  // namespace scenes
