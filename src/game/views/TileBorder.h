#pragma once

#include <array>
#include <memory>

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"

namespace tarso {

class TileModel;

/// Which cells around a tile hold tiles of the same piece, as the piece lies in the answer.
struct TileNeighbours {
  bool left = false;
  bool right = false;
  bool above = false;
  bool below = false;
  bool leftBelow = false;
  bool rightAbove = false;
  bool rightBelow = false;

  static TileNeighbours of(const TileModel& tile);
};

/// Which lines a border has at all.
struct TileSides {
  bool left = true;
  bool right = true;
  bool top = true;
  bool bottom = true;

  /// Those on the edge of the picture.
  static TileSides onJigsawEdge(const TileModel& tile);
};

/// The lines along one jigsaw tile. With those of the other tiles of its piece they make one
/// unbroken outline: each tile shows the sides that end the piece, and closes the gaps to its right
/// and below.
class TileBorder : public engine::Sprite {
 public:
  struct Style {
    double thickness;
    engine::Colour colour;
  };
  static constexpr Style KEYLINE = {1, 0xB5B5B5};
  static constexpr Style KEYLINE_BLIND = {1.5, 0x222222};
  // Of the selected piece, by what the player can do with it.
  static constexpr Style SELECTION_ROTATION = {2, Colours::ROTATION_BLUE};
  static constexpr Style SELECTION_MIRROR = {2, Colours::MIRROR_GREEN};
  static constexpr Style SELECTION_MIXED = {2, Colours::MIXED_SELECTION_ORANGE};
  // The picture's own edge: the second lies under the first and is seen along its inner side.
  static constexpr Style JIGSAW_EDGES = {5, Colours::QUIZ_RED};
  static constexpr Style JIGSAW_EDGES_OUTER = {7, Colours::WHITE};

  TileBorder(double padFromGrid, const Style& style, const TileSides& sides = {});

  /// Until then no line has a length.
  void updateBorders(const TileNeighbours& neighbours);

 protected:
  void init() override;

 private:
  struct Span {
    double from = 0;
    double to = 0;
  };
  Span verticalSpan(bool side, bool below, bool diagonal) const;
  Span horizontalSpan(bool side, bool right, bool diagonal, double cornerStart) const;

  std::shared_ptr<engine::Image> createLine(bool exists);
  static void showVertical(engine::Image* line, double x, double width, const Span& span);
  static void showHorizontal(engine::Image* line, double y, double height, const Span& span);

  const Style style_;
  const TileSides sides_;
  const double near_;                                           // where the tile's square begins
  const double far_;                                            // where it ends
  const double beyond_;                                         // where the next tile's begins
  std::shared_ptr<engine::Image> left_, right_, top_, bottom_;  // null where there is none
};

}  // namespace tarso
