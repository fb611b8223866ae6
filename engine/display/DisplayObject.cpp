/*
 * Holds the place, looks and tree position of something on the screen, and passes on what changed
 * so that little has to be worked out again. Setters that move the object go through moved(),
 * which drops the cached matrix, marks the bounds of its ancestors as unknown and sends a change
 * up the tree. Changes of masks, filters and visibility are sent up as ORDER and drop the kept
 * surface where it may be outdated. Points are converted and areas measured by chaining the
 * matrices from object to parent. The end of an object is staged in destroy(), where the order of
 * steps matters.
 */
#include "engine/display/DisplayObject.h"

#include <cmath>
#include <numbers>

#include "engine/base/Error.h"
#include "engine/display/Filter.h"
#include "engine/display/Mask.h"
#include "engine/display/Sprite.h"
#include "engine/display/Surface.h"

namespace engine {
namespace {

// Angles within half a turn pass untouched, so that they read back exactly. Others lose whole
// turns: 1.5 PI becomes -0.5 PI.
double withinHalfATurn(double radians) {
  constexpr double PI = std::numbers::pi;
  if (radians >= -PI && radians <= PI) return radians;
  return std::remainder(radians, 2 * PI);
}

}  // namespace

DisplayObject::DisplayObject() = default;

DisplayObject::~DisplayObject() = default;

void DisplayObject::setX(double x) { setPosition(x, y_); }

void DisplayObject::setY(double y) { setPosition(x_, y); }

void DisplayObject::setPosition(double x, double y) {
  // Setting what is there already costs nothing: the matrix stays known and no ancestor is told.
  if (x == x_ && y == y_) return;
  x_ = x;
  y_ = y;
  moved();
}

void DisplayObject::setPivot(double x, double y) {
  if (x == pivotX_ && y == pivotY_) return;
  pivotX_ = x;
  pivotY_ = y;
  moved();
}

void DisplayObject::setScaleX(double scale) {
  if (scale == scaleX_) return;
  scaleX_ = scale;
  moved();
}

void DisplayObject::setScaleY(double scale) {
  if (scale == scaleY_) return;
  scaleY_ = scale;
  moved();
}

void DisplayObject::setScale(double scale) {
  setScaleX(scale);
  setScaleY(scale);
}

void DisplayObject::setRotation(double radians) {
  radians = withinHalfATurn(radians);
  if (radians == rotation_) return;
  rotation_ = radians;
  moved();
}

void DisplayObject::setSkew(double x, double y) {
  if (x == skewX_ && y == skewY_) return;
  skewX_ = x;
  skewY_ = y;
  moved();
}

void DisplayObject::setAlpha(double alpha) {
  alpha = std::clamp(alpha, 0.0, 1.0);
  if (alpha == alpha_) return;
  // True when alpha crosses zero in either direction, since that decides whether the object is
  // drawn at all.
  const bool appears = (alpha > 0) != (alpha_ > 0);
  if (appears && visible_) {
    alpha_ = 1;  // so that the news goes up even from an object that isn't drawn
    changed(ORDER);
  }
  alpha_ = alpha;
  // If alpha crosses zero while the object is invisible, nothing is told; setVisible() sends ORDER
  // when it is shown again.
  if (!appears) changed(PLACE);
}

void DisplayObject::setVisible(bool visible) {
  if (visible == visible_) return;
  // Set to true for the moment because changed() goes no further than an object that isn't drawn,
  // and hiding has to reach the ancestors as well.
  visible_ = true;
  changed(ORDER);
  visible_ = visible;
}

double DisplayObject::width() const { return boundsUnder(matrix()).width; }

double DisplayObject::height() const { return boundsUnder(matrix()).height; }

void DisplayObject::setWidth(double width) {
  // Measures at scale 1 or -1, so that a mirrored object stays mirrored and one scaled to 0 can
  // grow again. An unrotated object 200 wide that is set to 50 ends at 0.25, or -0.25 when
  // mirrored. One without any width keeps the scale of 1 or -1.
  setScaleX(scaleX_ < 0 ? -1 : 1);
  const double natural = DisplayObject::width();
  if (natural != 0) setScaleX(scaleX_ * width / natural);
}

void DisplayObject::setHeight(double height) {
  setScaleY(scaleY_ < 0 ? -1 : 1);
  const double natural = DisplayObject::height();
  if (natural != 0) setScaleY(scaleY_ * height / natural);
}

void DisplayObject::setSize(double width, double height) {
  setWidth(width);
  setHeight(height);
}

double DisplayObject::insideWidth(double width) const {
  // At scale 2, a length of 100 in the parent is 50 inside. Scale 0 has no answer, so the length
  // is returned as it is rather than divided by zero.
  return scaleX_ == 0 ? width : width / std::abs(scaleX_);
}

double DisplayObject::insideHeight(double height) const {
  return scaleY_ == 0 ? height : height / std::abs(scaleY_);
}

Rect DisplayObject::bounds(const DisplayObject* space) const {
  return boundsUnder(space ? matrixTo(space) : Matrix());
}

void DisplayObject::removeFromParent() {
  if (parent_) parent_->removeChild(this);
}

const Matrix& DisplayObject::matrix() const {
  // The matrix is worked out on first use after a move, however many setters ran before.
  if (matrixKnown_) return matrix_;
  Matrix& m = matrix_;
  if (skewX_ == 0 && skewY_ == 0) {
    const double cosine = rotation_ == 0 ? 1 : std::cos(rotation_);
    const double sine = rotation_ == 0 ? 0 : std::sin(rotation_);
    m.a = scaleX_ * cosine;
    m.b = scaleX_ * sine;
    m.c = scaleY_ * -sine;
    m.d = scaleY_ * cosine;
  } else {
    m.a = scaleX_ * std::cos(rotation_ + skewY_);
    m.b = scaleX_ * std::sin(rotation_ + skewY_);
    m.c = scaleY_ * -std::sin(rotation_ + skewX_);
    m.d = scaleY_ * std::cos(rotation_ + skewX_);
  }
  // Chosen so that the pivot lands on the position. With x = 100, pivotX = 10, scaleX = 2 and no
  // rotation, tx is 80, and the pivot goes to 10 * 2 + 80 = 100.
  m.tx = x_ - pivotX_ * m.a - pivotY_ * m.c;
  m.ty = y_ - pivotX_ * m.b - pivotY_ * m.d;
  matrixKnown_ = true;
  return matrix_;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
  Matrix up;
  const DisplayObject* object = this;
  for (; object && object != space; object = object->parent_) up = up.then(object->matrix());
  // The loop stopped at `space`, or the top was wanted. Otherwise it ran past the topmost object
  // without meeting `space`.
  if (object || !space) return up;
  // `space` is not above this object: go by way of the top.
  return up.then(space->matrixTo(nullptr).inverted());
}

Point DisplayObject::toGlobal(Point local) const { return matrixTo(nullptr).map(local); }

Point DisplayObject::toLocal(Point global) const {
  return matrixTo(nullptr).inverted().map(global);
}

DisplayObject* DisplayObject::hitTest(Point local) {
  if (!visible_ || !touchable_) return nullptr;
  // The mask is tested in the object's own coordinates, before anything inside is asked.
  if (mask_ && !mask_->contains(local)) return nullptr;
  return hitInside(local);
}

void DisplayObject::setMask(const Mask& mask) {
  // A copy is kept, so later changes to the caller's mask have no effect here.
  mask_ = std::make_unique<Mask>(mask);
  surface_.reset();  // which may show what the old one left
  changed(ORDER);
}

void DisplayObject::clearMask() {
  if (!mask_) return;
  mask_.reset();
  surface_.reset();
  changed(ORDER);
}

void DisplayObject::setFilter(std::shared_ptr<Filter> filter) {
  if (filter == filter_) return;
  // The filter may serve other objects and live on, so this one must stop listening to it before
  // letting go.
  if (filter_) filter_->changed.remove(this);
  filter_ = std::move(filter);
  if (filter_) filter_->changed.add(this, &DisplayObject::onFilterChanged);
  surface_.reset();
  changed(ORDER);
}

void DisplayObject::onFilterChanged() { changed(ORDER); }

bool DisplayObject::isStill() const { return filter_ && filter_->cached(); }

void DisplayObject::filterAgain() {
  surface_.reset();
  changed(ORDER);
}

void DisplayObject::keep(std::shared_ptr<const void> companion) {
  companions_.push_back(std::move(companion));
}

void DisplayObject::destroy() {
  // Set before anything else, because listeners called further down may call destroy() again.
  if (std::exchange(ending_, true)) return;
  // The parent may hold the last reference, and leaving it would then delete the object in the
  // middle of this method.
  const auto keepAlive = shared_from_this();
  // Comes before the listeners are removed, so that those of removedFromStage still hear of it.
  removeFromParent();
  tellStage();  // when it is destroyed by a listener before its turn has come
  addedToStage.removeAll();
  removedFromStage.removeAll();
  touched.removeAll();
  wheeled.removeAll();
  markDestroyed();
  companions_.clear();
}

void DisplayObject::changed(Change change) {
  changes_ |= change;
  // A change of order counts as one of place too, so ORDER sets both bits above and PLACE sets
  // just one. An ancestor that has only PLACE_BELOW therefore doesn't stop an ORDER on its way up.
  const unsigned char below = change == ORDER ? PLACE_BELOW | ORDER_BELOW : PLACE_BELOW;
  // An ancestor that knows already has told those above it; one that isn't drawn, or only by an old
  // picture, keeps it to itself.
  const DisplayObject* told = this;
  for (DisplayObject* above = parent_; above && told->isDrawn(); above = above->parent_) {
    if ((above->changes_ & below) == below) break;
    above->changes_ |= below;
    // The ancestor with the cached filter is marked itself, but those above it go on showing its
    // old picture and needn't know.
    if (above->isStill()) break;
    told = above;
  }
}

void DisplayObject::boundsChanged() {
  // Stops at the first ancestor whose content is unknown already, which relies on everything above
  // that one being unknown too. Code that makes the content known again must keep to this.
  for (Sprite* above = parent_; above && above->contentKnown_; above = above->parent_) {
    above->contentKnown_ = false;
  }
}

void DisplayObject::moved() {
  // The object's own content stays known, as moving it changes nothing inside; only its matrix and
  // the bounds around it are outdated.
  matrixKnown_ = false;
  boundsChanged();
  changed(PLACE);
}

void DisplayObject::tellStage() {
  const bool onStage = stage_ != nullptr;
  // Compares with what was told last, so a move within the stage, which ends where it began, tells
  // nothing.
  if (onStage == toldOnStage_) return;
  // Noted before the listeners run, so that one that leads back here doesn't have the same news
  // told twice.
  toldOnStage_ = onStage;
  (onStage ? addedToStage : removedFromStage).dispatchGuarded();
}

void centreIn(DisplayObject& object, const Rect& area) {
  // Measured in the parent's coordinates and applied as a shift, so pivot, scale and rotation need
  // no care. A middle at (50, 20) and an area around (200, 100) move the position by (150, 80).
  const Point offset = area.centre() - object.boundsUnder(object.matrix()).centre();
  object.setPosition(object.position() + offset);
}

}  // namespace engine
