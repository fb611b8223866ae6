#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/geometry/Matrix.h"

namespace engine {

class Filter;
class Mask;
class Sprite;
class Stage;
class Surface;
class TouchEvent;
struct WheelEvent;

/// Everything that can be seen. Lengths are the parent's points, y goes down, angles are radians
/// clockwise. What was set is read back exactly.
class DisplayObject : public Object {
 public:
  ~DisplayObject() override;

  /// Where the pivot lies in the parent.
  double x() const { return x_; }
  double y() const { return y_; }
  void setX(double x);
  void setY(double y);
  Point position() const { return {x_, y_}; }
  void setPosition(double x, double y);
  void setPosition(Point position) { setPosition(position.x, position.y); }

  /// The point, in this object's own coordinates, that lies at the position and about which it
  /// turns and grows. Changing it moves the picture.
  double pivotX() const { return pivotX_; }
  double pivotY() const { return pivotY_; }
  void setPivot(double x, double y);

  double scaleX() const { return scaleX_; }
  double scaleY() const { return scaleY_; }
  void setScaleX(double scale);
  void setScaleY(double scale);
  void setScale(double scale);

  /// Kept between minus and plus half a turn.
  double rotation() const { return rotation_; }
  void setRotation(double radians);
  double skewX() const { return skewX_; }
  double skewY() const { return skewY_; }
  void setSkew(double x, double y);

  /// 0 to 1; multiplies down the tree. An object at alpha 0 still takes touches.
  double alpha() const { return alpha_; }
  void setAlpha(double alpha);

  /// An invisible object takes no touches, nor does what it holds.
  bool visible() const { return visible_; }
  void setVisible(bool visible);

  /// When off, touches fall through this object and all that it holds.
  bool touchable() const { return touchable_; }
  void setTouchable(bool touchable) { touchable_ = touchable; }

  const std::string& name() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }

  /// What a player reads on it, by which scripts find it.
  virtual std::string shownText() const { return {}; }

  /// The size in the parent's coordinates. Setting it scales, unless a subclass says otherwise.
  virtual double width() const;
  virtual double height() const;
  virtual void setWidth(double width);
  virtual void setHeight(double height);
  void setSize(double width, double height);

  /// Around everything that it holds, hidden and transparent things too, in the coordinates of
  /// `space`: any object of the same tree, or this one's own with nullptr.
  Rect bounds(const DisplayObject* space) const;

  Sprite* parent() const { return parent_; }
  /// None until the object is connected to one.
  Stage* stage() const { return stage_; }
  void removeFromParent();

  /// From own coordinates to the parent's, and to those of any object of the same tree. There
  /// nullptr is what the topmost object lies in, and not, as for bounds(), the object's own space.
  const Matrix& matrix() const;
  Matrix matrixTo(const DisplayObject* space) const;
  /// Between own coordinates and those of the topmost object of the tree, which is the stage once
  /// the object is there.
  Point toGlobal(Point local) const;
  Point toLocal(Point global) const;

  /// The topmost object at a point of own coordinates that takes touches: this one, something that
  /// it holds, or nothing.
  DisplayObject* hitTest(Point local);

  void setMask(const Mask& mask);
  void clearMask();
  const Mask* mask() const { return mask_.get(); }

  /// One filter at a time; it may serve many objects.
  void setFilter(std::shared_ptr<Filter> filter);
  const std::shared_ptr<Filter>& filter() const { return filter_; }

  /// Renews the picture that a cached filter made, which doesn't show what changed since.
  void filterAgain();

  /// Holds until destroy() what serves this object and nobody else needs to hold: a wrapper, a
  /// controller. It must not own the object.
  void keep(std::shared_ptr<const void> companion);

  /// Ends the object: it leaves its parent, nobody hears of it any more, and it hears nothing (see
  /// isDestroyed()). Harmless when repeated. Subclasses release what they hold, then call their
  /// base.
  virtual void destroy();

  /// Told at once when the object, or one that holds it, is added or removed; each exactly once. A
  /// move within the stage tells neither. Listeners may build, move and destroy what they like; the
  /// error of one is reported and spares the others.
  Signal<> addedToStage;
  Signal<> removedFromStage;

  /// Touches that began on this object or on something that it holds, until they end.
  Signal<TouchEvent&> touched;
  /// The wheel of a mouse that points at this object or at something that it holds.
  Signal<WheelEvent&> wheeled;

 protected:
  DisplayObject();

  /// The area that the object itself covers, under a matrix.
  virtual Rect boundsUnder(const Matrix& matrix) const = 0;
  /// As hitTest(), once visibility, touchability and mask are settled.
  virtual DisplayObject* hitInside(Point local) = 0;

  /// For subclasses that resize a box of their own instead of scaling it: how long a length of the
  /// parent is inside.
  double insideWidth(double width) const;
  double insideHeight(double height) const;

  /// What changed since the last frame, so that only this is worked out again.
  enum Change : unsigned char {
    PLACE = 1,        ///< where the object is, its colours, or the corners of its patches
    ORDER = 2,        ///< what is drawn at all, with which textures, in which order
    PLACE_BELOW = 4,  ///< something that it holds
    ORDER_BELOW = 8,
  };
  void changed(Change change);
  void boundsChanged();

 private:
  friend class DrawList;
  friend class Sprite;
  friend class Stage;
  friend class Surface;
  friend void centreIn(DisplayObject& object, const Rect& area);

  enum class Kind : unsigned char { Group, Mesh };

  bool isDrawn() const { return visible_ && alpha_ > 0; }
  /// Shown by a picture that was made before.
  bool isStill() const;
  void moved();
  void tellStage();
  void onFilterChanged();

  double x_ = 0, y_ = 0;
  double pivotX_ = 0, pivotY_ = 0;
  double scaleX_ = 1, scaleY_ = 1;
  double rotation_ = 0;
  double skewX_ = 0, skewY_ = 0;
  double alpha_ = 1;
  mutable Matrix matrix_;
  mutable bool matrixKnown_ = true;
  bool visible_ = true;
  bool touchable_ = true;
  bool toldOnStage_ = false;
  bool ending_ = false;
  bool cutAway_ = false;  // outside all masks, so that nothing that it holds is listed
  unsigned char changes_ = ORDER;
  Kind kind_ = Kind::Mesh;
  Sprite* parent_ = nullptr;
  Stage* stage_ = nullptr;
  std::unique_ptr<Mask> mask_;
  std::shared_ptr<Filter> filter_;
  std::unique_ptr<Surface> surface_;
  std::vector<std::shared_ptr<const void>> companions_;
  std::string name_;
};

/// Moves the object so that its middle lies in that of `area`, which is in its parent's
/// coordinates.
void centreIn(DisplayObject& object, const Rect& area);

}  // namespace engine
