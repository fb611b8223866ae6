#include "engine/display/Sprite.h"

#include <algorithm>

#include "engine/base/Error.h"

namespace engine {

Sprite::Sprite() { kind_ = Kind::Group; }

Sprite::~Sprite() {
  for (const auto& child : children_) {
    child->parent_ = nullptr;
    child->stage_ = nullptr;
  }
}

void Sprite::insertChild(const std::shared_ptr<DisplayObject>& child, std::size_t index) {
  if (!child) throw Error("a sprite can't hold nothing");
  if (child->kind_ == Kind::Group && static_cast<Sprite&>(*child).contains(this)) {
    throw Error("a sprite can't hold itself");
  }
  if (child->parent_ == this) {
    setChildIndex(child.get(), std::min(index, children_.size() - 1));
    return;
  }
  if (Sprite* before = child->parent_) before->takeOut(before->childIndex(child.get()));
  index = std::min(index, children_.size());
  children_.insert(children_.begin() + static_cast<std::ptrdiff_t>(index), child);
  child->parent_ = this;
  child->boundsChanged();
  child->changed(ORDER);
  changed(ORDER);
  moveToStage(child, stage_);
}

void Sprite::removeChild(const DisplayObject* child) {
  const int index = childIndex(child);
  if (index < 0) return;
  const auto removed = children_[static_cast<std::size_t>(index)];
  takeOut(static_cast<std::size_t>(index));
  moveToStage(removed, nullptr);
}

void Sprite::removeChildren() {
  while (!children_.empty()) removeChild(children_.back());
}

int Sprite::childIndex(const DisplayObject* child) const {
  if (!child || child->parent_ != this) return -1;
  const auto found = std::find_if(children_.begin(), children_.end(),
                                  [child](const auto& held) { return held.get() == child; });
  return static_cast<int>(found - children_.begin());
}

void Sprite::setChildIndex(const DisplayObject* child, std::size_t index) {
  const int found = childIndex(child);
  if (found < 0) throw Error("no child of this sprite");
  const auto from = static_cast<std::size_t>(found);
  const auto to = std::min(index, children_.size() - 1);
  if (from == to) return;
  const auto begin = children_.begin();
  const auto at = [begin](std::size_t place) { return begin + static_cast<std::ptrdiff_t>(place); };
  if (from < to)
    std::rotate(at(from), at(from + 1), at(to + 1));
  else
    std::rotate(at(to), at(from), at(from + 1));
  changed(ORDER);
}

DisplayObject* Sprite::childByName(const std::string& name) const {
  for (const auto& child : children_) {
    if (child->name() == name) return child.get();
  }
  return nullptr;
}

bool Sprite::contains(const DisplayObject* object) const {
  while (object && object != this) object = object->parent();
  return object != nullptr;
}

void Sprite::destroyChildren() {
  const auto keepAlive = shared_from_this();
  while (!children_.empty()) {
    const auto child = children_.back();
    child->destroy();
    removeChild(child);  // a child may have been destroyed before and put back
  }
}

void Sprite::destroy() {
  const auto keepAlive = shared_from_this();
  destroyChildren();
  DisplayObject::destroy();
}

Rect Sprite::boundsUnder(const Matrix& matrix) const {
  // Asked for in any case: only those who know their content pass on that it has changed.
  const Rect& upright = content();
  if (matrix.keepsUpright() || children_.empty()) return matrix.mapBounds(upright);
  Rect all = children_.front()->boundsUnder(children_.front()->matrix().then(matrix));
  for (const auto& child : children_) {
    all = all.unitedWith(child->boundsUnder(child->matrix().then(matrix)));
  }
  return all;
}

const Rect& Sprite::content() const {
  if (contentKnown_) return content_;
  content_ = {};
  for (std::size_t i = 0; i < children_.size(); ++i) {
    const Rect area = children_[i]->boundsUnder(children_[i]->matrix());
    content_ = i == 0 ? area : content_.unitedWith(area);
  }
  contentKnown_ = true;
  return content_;
}

DisplayObject* Sprite::hitInside(Point local) {
  for (auto child = children_.rbegin(); child != children_.rend(); ++child) {
    const Matrix& matrix = (*child)->matrix();
    if (!(*child)->visible_ || !(*child)->touchable_ || matrix.isFlat()) continue;
    const Point inChild = matrix.inverted().map(local);
    if (DisplayObject* hit = (*child)->hitTest(inChild)) return hit;
  }
  return nullptr;
}

void Sprite::takeOut(std::size_t index) {
  const auto child = children_[index];
  child->boundsChanged();
  children_.erase(children_.begin() + static_cast<std::ptrdiff_t>(index));
  child->parent_ = nullptr;
  contentKnown_ = false;
  boundsChanged();
  changed(ORDER);
}

void Sprite::collect(const std::shared_ptr<DisplayObject>& object, Stage* stage, Subtree& subtree) {
  object->stage_ = stage;
  subtree.push_back(object);
  if (object->kind_ != Kind::Group) return;
  for (const auto& child : static_cast<Sprite&>(*object).children_) collect(child, stage, subtree);
}

void Sprite::moveToStage(const std::shared_ptr<DisplayObject>& object, Stage* stage) {
  if (object->stage_ == stage) return;
  Subtree subtree;  // as it is now: what listeners add meanwhile is told by its own addition
  collect(object, stage, subtree);
  for (const auto& member : subtree) member->tellStage();
}

}  // namespace engine
