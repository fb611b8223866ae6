#pragma once

#include <string>
#include <vector>

#include "tools/scenes/Shapes.h"

namespace scenes {

/// A square sheet on which pictures are laid out of cut paper, as an SVG. One lamp stands at the
/// top left: what lies on the sheet throws a flat shade to the lower right.
class Sheet {
 public:
  static constexpr double SIDE = 576;

  /// Whatever is laid while a Frame lives is placed, scaled and turned by it.
  class Frame {
   public:
    Frame(const Frame&) = delete;
    Frame& operator=(const Frame&) = delete;
    ~Frame() {
      sheet_.svg_ += "</g>\n";
      sheet_.places_.pop_back();
    }

   private:
    friend class Sheet;
    explicit Frame(Sheet& sheet) : sheet_(sheet) {}
    Sheet& sheet_;
  };

  /// `turn` in degrees, clockwise; a negative `widen` mirrors.
  [[nodiscard]] Frame at(double x, double y, double scale = 1, double turn = 0, double widen = 1);
  /// Lets only the inside of `path` be seen.
  [[nodiscard]] Frame within(const std::string& path);
  /// Lets the ground shine through everything alike.
  [[nodiscard]] Frame faint(double alpha);

  /// A piece of paper that lies `height` points above what is below it.
  void cut(const std::string& path, const std::string& colour, double height = 1.5);
  /// Ink, or paper that lies flat.
  void print(const std::string& path, const std::string& colour, double alpha = 1);
  /// A line along `path`, with round corners.
  void trace(const std::string& path, const std::string& colour, double width, double alpha = 1);

  /// Says what the picture is about: menus show this part of it.
  void focusOn(Point middle);

  std::string svg() const;

 private:
  /// Where a frame's own coordinates lie on the sheet.
  struct Place {
    double x = 0, y = 0;                                  // of 0, 0
    double rightX = 1, rightY = 0, downX = 0, downY = 1;  // of a step to the right and down
  };

  std::string svg_;
  std::string focus_;
  std::vector<Place> places_ = {{}};
  int clips_ = 0;
};

}  // namespace scenes
