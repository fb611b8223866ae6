#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "engine/display/Sprite.h"
#include "engine/motion/Property.h"

namespace tarso {

/// A stack of named layers in which tiles are drawn, so that all shadows lie below all tiles and
/// all lights above them, whatever the order of the pieces.
///
/// Stacks nest. The board has one stack and the pieces in hand share another; each piece has its
/// own, whose layers lie in those of the same name of the board or, while it is held, of the hand.
/// All layers of a stack move, turn and mirror as one. Some layers hold their content through a
/// holder, which shifts while the piece is lifted.
class TileGraphicsLayers : public engine::Object {
 public:
  // What the layers are for; those with a holder are marked.
  static constexpr std::string_view CONTENT = "content";             ///< tiles; holder
  static constexpr std::string_view SHADOW = "shadow";               ///< their shadows; holder
  static constexpr std::string_view GLOSS = "gloss";                 ///< lights over them; holder
  static constexpr std::string_view JIGSAW_BORDER = "jigsawBorder";  ///< outlines of jigsaw pieces
  static constexpr std::string_view SELECTION_BORDER = "selectionBorder";  ///< holder
  static constexpr std::string_view HIT_AREA = "hitArea";     ///< the only layer that takes touches
  static constexpr std::string_view FLATTENED = "flattened";  ///< a whole jigsaw piece; holder

  using Types = std::span<const std::string_view>;

  TileGraphicsLayers();

  /// Makes the layers of a piece. The stacks of the board make theirs below.
  void initLayers(Types types);

  // Make the stack's layers and put those that are to be seen on top of what the camera holds.
  void addStageLayers(engine::Sprite& camera);
  void addDraggingLayers(engine::Sprite& camera);

  /// Puts each layer on top of the layer of the same name. One without such a parent stays where it
  /// is: take the stack from its old parents first.
  void addToParentLayers(const TileGraphicsLayers& destLayers);
  void removeFromParent();

  // Null where the stack has no such layer, and after destroy().
  engine::Sprite* layer(std::string_view type) const;
  engine::Sprite* holder(std::string_view type) const;
  bool hasType(std::string_view type) const { return layer(type) != nullptr; }
  engine::Sprite* content() const { return layer(CONTENT); }
  engine::Sprite* gloss() const { return layer(GLOSS); }
  engine::Sprite* hitArea() const { return layer(HIT_AREA); }

  /// Where the pivot lies in the parent.
  double x() const;
  double y() const;
  void move(double x, double y);
  double rotation() const;
  void setRotation(double radians);
  /// 1, or -1 when mirrored left-right.
  double flipScale() const;
  void setFlipScale(double scale);

  /// The point about which the layers turn and mirror. An upright picture stays where it is.
  engine::Point pivotPoint() const;
  void updatePivotPoint(engine::Point pivotPoint);

  /// Of the tiles themselves, not of what lies around them.
  virtual double contentAlpha() const;
  virtual void setContentAlpha(double alpha);

  virtual void show();
  void hide();

  /// Shifts what is drawn and leaves the touch areas under the finger.
  void pickup(engine::Point contentOffset, engine::Point shadowOffset);
  void drop() { pickup({}, {}); }

  /// Ends everything that the layers still hold.
  virtual void destroy();

  std::string toString() const { return "[ TileGraphicsLayer ] " + std::to_string(id_); }

 protected:
  /// Which layers a stack has, and in which order its parent shows them, the lowest first.
  struct Plan {
    Types types;
    Types drawn;
  };
  virtual Plan stagePlan() const { return {}; }
  virtual Plan draggingPlan() const { return {}; }

 private:
  struct Layer {
    std::string_view type;
    std::shared_ptr<engine::Sprite> sprite;
    std::shared_ptr<engine::Sprite> holder;  // or null
  };

  void addLayers(const Plan& plan, engine::Sprite& camera);
  const Layer* find(std::string_view type) const;

  const int id_;
  std::vector<Layer> layers_;
};

// What tweens change of a stack.
constexpr engine::Property LAYERS_ROTATION =
    engine::property<&TileGraphicsLayers::rotation, &TileGraphicsLayers::setRotation>;
constexpr engine::Property LAYERS_FLIP_SCALE =
    engine::property<&TileGraphicsLayers::flipScale, &TileGraphicsLayers::setFlipScale>;
constexpr engine::Property LAYERS_CONTENT_ALPHA =
    engine::property<&TileGraphicsLayers::contentAlpha, &TileGraphicsLayers::setContentAlpha>;

}  // namespace tarso
