#include "engine/display/DrawList.h"

#include <cmath>

#include "engine/display/Filter.h"
#include "engine/display/Mask.h"
#include "engine/display/Mesh.h"
#include "engine/display/Sprite.h"
#include "engine/display/Surface.h"

namespace engine {
namespace {

bool isNearly(double a, double b) { return std::abs(a - b) < 1e-6; }

/// Whole pixels are cut for nothing, and inside each other as often as one likes. Of all other
/// shapes a drawing call takes one.
bool isBox(const Mask& mask, const Matrix& toPixels) {
  return mask.isRectangle() && toPixels.keepsUpright();
}

}  // namespace

bool DrawList::update(DisplayObject& root, const Matrix& toPixels, const Rect& area) {
  constexpr auto ORDER = DisplayObject::ORDER | DisplayObject::ORDER_BELOW;
  const unsigned char changes = root.changes_;
  const bool moved = toPixels != toPixels_ || area != area_;
  if (built_ && !moved && !changes) return false;
  // At another density meshes are prepared anew.
  if (toPixels.scale() != toPixels_.scale()) built_ = false;
  toPixels_ = toPixels;
  area_ = area;
  if (built_ && !(changes & ORDER)) {
    root.changes_ = 0;
    if (refreshContent(root, toPixels, 1, moved || (changes & DisplayObject::PLACE))) return true;
  }
  clear();
  if (owns_) root.changes_ = 0;
  addContent(root, toPixels, 1, {});
  built_ = owns_;
  return true;
}

void DrawList::show(DisplayObject& object, const Matrix& toPixels, const Rect& area, double alpha) {
  area_ = area;
  clear();
  addAt(object, toPixels, alpha, {});
}

void DrawList::draw() const {
  GraphicsDevice& device = GraphicsDevice::instance();
  if (calls_.empty()) return;
  device.upload(vertices_);
  for (const DrawCall& call : calls_) device.draw(call);
}

void DrawList::clear() {
  vertices_.clear();
  calls_.clear();
  windows_ = lastWindow_ = 0;
}

void DrawList::add(DisplayObject& object, const Matrix& above, double alpha, const Window& window) {
  if (!object.isDrawn()) return;
  addAt(object, object.matrix().then(above), alpha * object.alpha_, window);
}

void DrawList::addAt(DisplayObject& object, const Matrix& matrix, double alpha, Window window) {
  const bool isShapeInShape = object.mask_ && window.mask && !isBox(*object.mask_, matrix);
  const bool hasSurface = object.filter_ || isShapeInShape;
  if (owns_ && !hasSurface) {
    object.changes_ = 0;
    object.surface_.reset();
  }
  const bool isCutAway = object.mask_ && !isShapeInShape && !narrow(window, *object.mask_, matrix);
  if (owns_) object.cutAway_ = isCutAway;
  if (isCutAway) return;
  if (hasSurface)
    addSurface(object, isShapeInShape, matrix, alpha, window);
  else
    addContent(object, matrix, alpha, window);
}

void DrawList::addContent(DisplayObject& object, const Matrix& matrix, double alpha,
                          const Window& window) {
  if (object.kind_ == DisplayObject::Kind::Mesh) {
    addMesh(static_cast<Mesh&>(object), matrix, alpha, window);
    return;
  }
  for (const auto& child : static_cast<Sprite&>(object).children_)
    add(*child, matrix, alpha, window);
}

void DrawList::addMesh(Mesh& mesh, const Matrix& matrix, double alpha, const Window& window) {
  mesh.prepare(matrix.scale());
  if (mesh.patches_.empty()) return;
  const std::size_t firstQuad = vertices_.size() / 4;
  if (owns_) mesh.firstQuad_ = firstQuad;
  const bool opaque = mesh.opaque_ && alpha == 1 && !window.mask;
  callFor(mesh.texture_ ? mesh.texture_->pixels() : nullptr,
          opaque ? Blending::Opaque : Blending::Normal, window)
      .quadCount += mesh.patches_.size();
  vertices_.resize(vertices_.size() + mesh.patches_.size() * 4);
  write(mesh, matrix, alpha, firstQuad);
}

void DrawList::addSurface(DisplayObject& object, bool cut, const Matrix& matrix, double alpha,
                          const Window& window) {
  Surface once;
  if (owns_ && !object.surface_) object.surface_ = std::make_unique<Surface>();
  Surface& surface = owns_ ? *object.surface_ : once;
  const bool isSeen = surface.update(object, cut, matrix, area_, owns_);
  if (owns_) object.changes_ &= ~(DisplayObject::PLACE | DisplayObject::ORDER);
  if (!isSeen) return;
  ++callFor(surface.picture(), Blending::Normal, window).quadCount;
  const std::uint32_t colour = vertexColour(WHITE, alpha);
  for (int corner = 0; corner < 4; ++corner) {
    const Point place = surface.corner(corner);
    vertices_.push_back({static_cast<float>(place.x), static_cast<float>(place.y),
                         static_cast<float>(corner % 2), static_cast<float>(corner / 2), colour});
  }
}

DrawCall& DrawList::callFor(const std::shared_ptr<GpuTexture>& texture, Blending blending,
                            const Window& window) {
  if (!calls_.empty() && lastWindow_ == window.number && calls_.back().texture == texture &&
      calls_.back().blending == blending) {
    return calls_.back();
  }
  DrawCall call;
  call.texture = texture;
  call.blending = blending;
  call.firstQuad = vertices_.size() / 4;
  call.clip = window.clip;
  if (window.mask) window.mask->applyTo(call, window.maskToPixels);
  lastWindow_ = window.number;
  return calls_.emplace_back(std::move(call));
}

bool DrawList::narrow(Window& window, const Mask& mask, const Matrix& matrix) {
  window.number = ++windows_;
  if (isBox(mask, matrix)) {
    const Rect area = matrix.mapBounds(mask.area());
    const double left = std::round(area.left()), top = std::round(area.top());
    const Rect whole =
        Rect::fromEdges(left, top, std::round(area.right()), std::round(area.bottom()));
    window.clip = whole.cutWith(window.clip.value_or(area_));
    return !window.clip->isEmpty();
  }
  window.mask = &mask;
  window.maskToPixels = matrix;
  return true;
}

bool DrawList::refresh(DisplayObject& object, const Matrix& above, double alpha, bool all) {
  if (!object.isDrawn()) return true;
  all = all || (object.changes_ & DisplayObject::PLACE);
  // What lies outside all masks, or below a picture that is kept, isn't listed.
  if (!all &&
      (!(object.changes_ & DisplayObject::PLACE_BELOW) || object.cutAway_ || object.isStill())) {
    return true;
  }
  // What is cut or filtered is worked out with the calls.
  if (object.filter_ || object.surface_ || (object.mask_ && all)) return false;
  object.changes_ = 0;
  return refreshContent(object, object.matrix().then(above), alpha * object.alpha_, all);
}

bool DrawList::refreshContent(DisplayObject& object, const Matrix& matrix, double alpha, bool all) {
  if (object.kind_ == DisplayObject::Kind::Mesh) {
    if (!all) return true;
    const auto& mesh = static_cast<const Mesh&>(object);
    if (mesh.opaque_) return false;  // it may no longer be drawn as opaque
    write(mesh, matrix, alpha, mesh.firstQuad_);
    return true;
  }
  for (const auto& child : static_cast<Sprite&>(object).children_) {
    if (!refresh(*child, matrix, alpha, all)) return false;
  }
  return true;
}

void DrawList::write(const Mesh& mesh, const Matrix& matrix, double alpha, std::size_t firstQuad) {
  const std::uint32_t colour = vertexColour(mesh.colour_, alpha);
  const auto a = static_cast<float>(matrix.a), b = static_cast<float>(matrix.b),
             c = static_cast<float>(matrix.c), d = static_cast<float>(matrix.d);
  auto tx = static_cast<float>(matrix.tx), ty = static_cast<float>(matrix.ty);
  if (mesh.sharpAt_ > 0 && matrix.keepsUpright() && isNearly(matrix.a, mesh.sharpAt_) &&
      isNearly(matrix.d, mesh.sharpAt_)) {
    tx = std::round(tx);
    ty = std::round(ty);
  }
  Vertex* vertex = vertices_.data() + firstQuad * 4;
  for (const Patch& patch : mesh.patches_) {
    for (const PatchCorner& corner : patch) {
      *vertex++ = {a * corner.x + c * corner.y + tx, b * corner.x + d * corner.y + ty, corner.u,
                   corner.v, colour};
    }
  }
}

}  // namespace engine
