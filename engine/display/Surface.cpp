#include "engine/display/Surface.h"

#include <cmath>

#include "engine/display/DisplayObject.h"
#include "engine/display/Filter.h"
#include "engine/display/Mask.h"
#include "engine/display/filters/FilterPass.h"

namespace engine {
namespace {

constexpr double LARGEST_SIDE = 4096;

class NoFilter : public Filter {
 public:
  std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                    double) const override {
    return source;
  }
};

const Filter& filterOf(const DisplayObject& object) {
  static const auto none = make<NoFilter>();
  return object.filter() ? *object.filter() : *none;
}

std::shared_ptr<GpuTexture> cutOut(const std::shared_ptr<GpuTexture>& picture, const Mask& mask,
                                   const Matrix& toPicture, const Rect& area) {
  DrawCall shape;
  mask.applyTo(shape, toPicture);
  FilterPass pass;
  pass.program = shape.program;
  pass.values = shape.values;
  pass.maskTexture = shape.maskTexture;
  const auto result = GraphicsDevice::instance().createTarget(
      static_cast<int>(std::lround(area.width)), static_cast<int>(std::lround(area.height)));
  pass.onto(result, picture);
  return result;
}

Rect wholePixels(const Rect& rect) {
  return Rect::fromEdges(std::floor(rect.left()), std::floor(rect.top()), std::ceil(rect.right()),
                         std::ceil(rect.bottom()));
}

}  // namespace

bool Surface::update(DisplayObject& object, bool cut, const Matrix& toPixels, const Rect& area,
                     bool owned) {
  const Filter& filter = filterOf(object);
  if (!list_) list_ = std::make_unique<DrawList>(owned);
  const bool upToDate = picture_ && version_ == filter.version();
  const double density = std::max(1e-6, toPixels.scale());
  if (filter.cached()) {
    // In the object's own space, so that it can move about without being drawn again.
    toTarget_ = toPixels;
    if (upToDate) return true;
    area_ = object.boundsUnder(Matrix()).grownBy(filter.margin());
    if (area_.isEmpty()) return false;
    const double scale = std::min(density, LARGEST_SIDE / std::max(area_.width, area_.height));
    area_.width = std::ceil(area_.width * scale) / scale;
    area_.height = std::ceil(area_.height * scale) / scale;
    version_ = filter.version();
    render(object, filter, cut,
           Matrix::translation(-area_.x, -area_.y).then(Matrix::scaling(scale, scale)), scale);
    return true;
  }
  const double margin = filter.margin() * density;
  const Rect shown =
      wholePixels(object.boundsUnder(toPixels).grownBy(margin).cutWith(area.grownBy(margin)));
  toTarget_ = {};
  if (upToDate && !object.changes_ && toPixels == drawnWith_ && shown == area_) return true;
  area_ = shown;
  if (shown.isEmpty()) {
    picture_.reset();
    list_->update(object, toPixels, area);  // so that news of what comes into view is passed on
    return false;
  }
  drawnWith_ = toPixels;
  version_ = filter.version();
  render(object, filter, cut, toPixels.then(Matrix::translation(-shown.x, -shown.y)), density);
  return true;
}

void Surface::render(DisplayObject& object, const Filter& filter, bool cut, const Matrix& toPicture,
                     double pixelsAPoint) {
  const Rect picture =
      filter.cached() ? toPicture.mapBounds(area_) : Rect{0, 0, area_.width, area_.height};
  GraphicsDevice& device = GraphicsDevice::instance();
  list_->update(object, toPicture, picture);
  const auto source = device.createTarget(static_cast<int>(std::lround(picture.width)),
                                          static_cast<int>(std::lround(picture.height)));
  device.setTarget(source);
  list_->draw();
  picture_ = filter.apply(source, pixelsAPoint);
  if (cut) picture_ = cutOut(picture_, *object.mask(), toPicture, picture);
}

Point Surface::corner(int index) const {
  return toTarget_.map(
      Point{index % 2 ? area_.right() : area_.left(), index / 2 ? area_.bottom() : area_.top()});
}

}  // namespace engine
