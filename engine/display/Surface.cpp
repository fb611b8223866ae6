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

double densityOf(const Matrix& toPixels) { return std::max(1e-6, toPixels.scale()); }

Rect wholePixels(const Rect& rect) {
  return Rect::fromEdges(std::floor(rect.left()), std::floor(rect.top()), std::ceil(rect.right()),
                         std::ceil(rect.bottom()));
}

}  // namespace

bool Surface::update(DisplayObject& object, bool cut, const Matrix& toPixels, const Rect& area,
                     bool owned) {
  const Filter& filter = filterOf(object);
  const bool upToDate = picture_ && version_ == filter.version() && cut == cut_;
  version_ = filter.version();
  cut_ = cut;
  return object.isStill() ? updateStill(object, filter, toPixels, upToDate)
                          : updateLive(object, filter, toPixels, area, owned, upToDate);
}

bool Surface::updateStill(DisplayObject& object, const Filter& filter, const Matrix& toPixels,
                          bool upToDate) {
  // In the object's own space, so that it can move about without being drawn again. Once it has
  // grown it would be a blur, and much smaller it would flicker.
  toTarget_ = toPixels;
  const double density = densityOf(toPixels);
  if (upToDate && density < 1.01 * drawnAt_ && density > 0.5 * drawnAt_) return true;
  area_ = object.boundsUnder(Matrix()).grownBy(filter.margin());
  if (area_.isEmpty()) return false;
  const double scale = std::min(density, LARGEST_SIDE / std::max(area_.width, area_.height));
  area_.width = std::ceil(area_.width * scale) / scale;
  area_.height = std::ceil(area_.height * scale) / scale;
  drawnAt_ = density;
  DrawList once(false);
  render(object, once, filter,
         Matrix::translation(-area_.x, -area_.y).then(Matrix::scaling(scale, scale)), scale);
  return true;
}

bool Surface::updateLive(DisplayObject& object, const Filter& filter, const Matrix& toPixels,
                         const Rect& area, bool owned, bool upToDate) {
  if (!list_) list_ = std::make_unique<DrawList>(owned);
  const double density = densityOf(toPixels);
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
  render(object, *list_, filter, toPixels.then(Matrix::translation(-shown.x, -shown.y)), density);
  return true;
}

void Surface::render(DisplayObject& object, DrawList& list, const Filter& filter,
                     const Matrix& toPicture, double pixelsAPoint) {
  const double size = object.isStill() ? pixelsAPoint : 1;
  const Rect picture = {0, 0, std::round(area_.width * size), std::round(area_.height * size)};
  GraphicsDevice& device = GraphicsDevice::instance();
  list.update(object, toPicture, picture);
  const auto source =
      device.createTarget(static_cast<int>(picture.width), static_cast<int>(picture.height));
  device.setTarget(source);
  list.draw();
  picture_ = filter.apply(source, pixelsAPoint);
  if (cut_) picture_ = cutOut(picture_, *object.mask(), toPicture, picture);
}

Point Surface::corner(int index) const {
  return toTarget_.map(
      Point{index % 2 ? area_.right() : area_.left(), index / 2 ? area_.bottom() : area_.top()});
}

}  // namespace engine
