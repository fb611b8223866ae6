#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/scenes/shapes/Shapes.h"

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
      sheet_.axes_.pop_back();
    }

   private:
    friend class Sheet;
    explicit Frame(Sheet& sheet) : sheet_(sheet) {}
    Sheet& sheet_;
  };

  /// `turn` in degrees, clockwise; a negative `widen` mirrors.
  [[nodiscard]] Frame at(double x, double y, double scale = 1, double turn = 0, double widen = 1);
  /// Turns what is laid about a place.
  [[nodiscard]] Frame around(Point hub, double turn);
  /// Lets only the inside of `path` be seen.
  [[nodiscard]] Frame within(const std::string& path);

  /// What pieces are from now on: paper throws a shade, glass is set in lead, cloth is sewn on.
  enum class Craft { paper, glass, cloth };
  void workIn(Craft craft) { craft_ = craft; }

  /// A piece of paper that lies `height` points above what is below it.
  void cut(const std::string& path, const std::string& colour, double height = 1.5);
  /// Ink, or paper that lies flat.
  void print(const std::string& path, const std::string& colour, double alpha = 1);
  /// Small marks all over a cloth; Prints.h counts their kinds.
  void dye(const std::string& path, const std::string& ink, int kind);
  /// A line along `path`, with round corners.
  void trace(const std::string& path, const std::string& colour, double width, double alpha = 1);

  /// Says what the picture is about: menus show this part of it.
  void focusOn(Point middle);

  std::string svg() const;

 private:
  /// Where a frame's own coordinates lie on the sheet.
  struct Axes {
    double x = 0, y = 0;                                  // of 0, 0
    double rightX = 1, rightY = 0, downX = 0, downY = 1;  // of a step to the right and down
  };

  /// How far the shade of paper lies off it: to the lower right, however its frame is turned.
  Point shadeOf(double height) const;
  /// How wide a line is in this frame if drawings that are half as large have thinner ones.
  double lineOf(double width) const;

  void stitch(const std::string& path);

  std::string svg_;
  Craft craft_ = Craft::paper;
  std::map<std::string, std::string> prints_;
  std::string focus_;
  std::vector<Axes> axes_ = {{}};
  int clips_ = 0;
};

}  // namespace scenes
