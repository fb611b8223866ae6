#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Sheet.h"

namespace scenes {

/// Small drawings of cut paper with which pictures are filled. art/README.md has the form of their
/// files.
class Things {
 public:
  /// All files of a folder. Throws std::runtime_error that names the line it can't read.
  static Things read(const std::filesystem::path& folder);
  static std::vector<std::filesystem::path> filesIn(const std::filesystem::path& folder);

  bool has(const std::string& name) const { return things_.contains(name); }
  /// Half the side of the square that the drawing fills.
  double size(const std::string& name) const { return things_.at(name).size; }
  bool swims(const std::string& name) const { return things_.at(name).swims; }
  std::vector<std::string> names() const;

  /// Draws it around 0, 0. Its colours are mixed with `tint` by `part`; some are left to chance.
  void draw(Sheet& sheet, Chance& chance, const std::string& name, const std::string& tint,
            double part) const;

 private:
  struct Step {
    std::string colour;  // empty when another thing is put here
    bool isFlat = false;
    std::string path;
    std::string thing;
    double x = 0, y = 0, scale = 1;
  };
  struct Thing {
    double size = 0;
    bool swims = false;
    bool hasWhite = false;  // parts that would be lost on a white ground
    std::vector<Step> steps;
  };

  static Step readStep(const std::string& text);
  void addFile(const std::filesystem::path& file);

  std::map<std::string, Thing> things_;
};

}  // namespace scenes
