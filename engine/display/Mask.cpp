#include "engine/display/Mask.h"

#include <numbers>

namespace engine {

Mask Mask::rectangle(const Rect& area) {
  Mask mask;
  mask.area_ = area;
  return mask;
}

Mask Mask::circle(Point centre, double radius) {
  Mask mask;
  mask.kind_ = Kind::Circle;
  mask.radius_ = radius;
  mask.area_ = {centre.x - radius, centre.y - radius, 2 * radius, 2 * radius};
  return mask;
}

Mask Mask::pie(Point centre, double share) {
  Mask mask;
  mask.kind_ = Kind::Pie;
  mask.share_ = share;
  mask.area_ = {centre.x, centre.y, 0, 0};
  return mask;
}

Mask Mask::picture(std::shared_ptr<Texture> texture, const Rect& area, double threshold) {
  Mask mask;
  mask.kind_ = Kind::Picture;
  mask.area_ = area;
  mask.threshold_ = threshold;
  mask.texture_ = std::move(texture);
  return mask;
}

bool Mask::contains(Point point) const {
  const Point fromCentre = point - area_.centre();
  switch (kind_) {
    case Kind::Rectangle:
    case Kind::Picture:
      return area_.contains(point);
    case Kind::Circle:
      return fromCentre.length() < radius_;
    case Kind::Pie: {
      const double turned = std::atan2(fromCentre.x, -fromCentre.y) / (2 * std::numbers::pi);
      return (turned < 0 ? turned + 1 : turned) < share_;
    }
  }
  return false;
}

void Mask::applyTo(DrawCall& call, const Matrix& toPixels) const {
  const Point centre = area_.centre();
  Matrix toShape = toPixels.inverted().then(Matrix::translation(-centre.x, -centre.y));
  if (kind_ == Kind::Picture) {
    toShape = toPixels.inverted()
                  .then(Matrix::translation(-area_.x, -area_.y))
                  .then(Matrix::scaling(1 / area_.width, 1 / area_.height));
    const Point origin = texture_->pixelPlace(0, 0), end = texture_->pixelPlace(1, 1);
    call.maskTexture = texture_->pixels();
    call.values[8] = static_cast<float>(origin.x);
    call.values[9] = static_cast<float>(origin.y);
    call.values[10] = static_cast<float>(end.x - origin.x);
    call.values[11] = static_cast<float>(end.y - origin.y);
    call.values[12] = static_cast<float>(threshold_);
  } else if (kind_ == Kind::Rectangle) {
    call.values[8] = static_cast<float>(area_.width / 2);
    call.values[9] = static_cast<float>(area_.height / 2);
  } else {
    call.values[8] = static_cast<float>(kind_ == Kind::Circle ? radius_ : share_);
  }
  const double matrix[] = {toShape.a, toShape.b, toShape.c, toShape.d, toShape.tx, toShape.ty};
  for (int i = 0; i < 6; ++i) call.values[i] = static_cast<float>(matrix[i]);
  call.values[6] = static_cast<float>(kind_);
  call.values[7] = static_cast<float>(toPixels.scale());
  call.program = Program::Masked;
}

}  // namespace engine
