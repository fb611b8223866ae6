#pragma once

#include <vector>

#include "engine/display/DisplayObject.h"

namespace engine {

/// Holds other objects and draws them in their order, the last on top.
class Sprite : public DisplayObject {
 public:
  Sprite();
  ~Sprite() override;

  /// Puts the child on top, taking it from its old parent; returns it.
  template <class T>
  std::shared_ptr<T> addChild(std::shared_ptr<T> child) {
    insertChild(child, children_.size());
    return child;
  }
  /// At a place in the order; beyond the end means on top.
  template <class T>
  std::shared_ptr<T> addChildAt(std::shared_ptr<T> child, std::size_t index) {
    insertChild(child, index);
    return child;
  }

  /// Nothing happens when the object is no child of this one.
  void removeChild(const DisplayObject* child);
  void removeChild(const std::shared_ptr<DisplayObject>& child) { removeChild(child.get()); }
  void removeChildren();
  /// As destroy() does, but this one stays.
  void destroyChildren();

  const std::vector<std::shared_ptr<DisplayObject>>& children() const { return children_; }
  /// -1 when the object is no child of this one.
  int childIndex(const DisplayObject* child) const;
  void setChildIndex(const DisplayObject* child, std::size_t index);
  /// The lowest one of that name, or nothing.
  DisplayObject* childByName(const std::string& name) const;

  /// Whether the object is this one or anywhere inside it.
  bool contains(const DisplayObject* object) const;

  /// Destroys all that it holds, too.
  void destroy() override;

 protected:
  /// Around all children; an empty sprite counts as its zero point.
  Rect boundsUnder(const Matrix& matrix) const override;
  DisplayObject* hitInside(Point local) override;

 private:
  friend class DisplayObject;
  friend class DrawList;

  using Subtree = std::vector<std::shared_ptr<DisplayObject>>;

  void insertChild(const std::shared_ptr<DisplayObject>& child, std::size_t index);
  void takeOut(std::size_t index);
  static void collect(const std::shared_ptr<DisplayObject>& object, Stage* stage, Subtree& subtree);
  static void moveToStage(const std::shared_ptr<DisplayObject>& object, Stage* stage);
  const Rect& content() const;

  std::vector<std::shared_ptr<DisplayObject>> children_;
  mutable Rect content_;
  mutable bool contentKnown_ = false;
};

}  // namespace engine
