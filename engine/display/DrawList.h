#pragma once

#include <optional>
#include <vector>

#include "engine/geometry/Matrix.h"
#include "engine/platform/GraphicsDevice.h"

namespace engine {

class DisplayObject;
class Mask;
class Mesh;

/// What an object and all that it holds look like as triangles: made once, then kept up to date
/// where something changed. While the order of drawing stays, a frame costs only the objects that
/// moved.
class DrawList {
 public:
  /// A list that `owns` its objects takes note of their changes, so an object belongs to one such
  /// list at most. Others look at them once and leave no trace.
  explicit DrawList(bool owns) : owns_(owns) {}

  /// `toPixels` maps the root's own coordinates to the target, of which `area` is shown. The root's
  /// own place, alpha, mask and filter are left to the caller. Returns whether anything looks
  /// different.
  bool update(DisplayObject& root, const Matrix& toPixels, const Rect& area);

  /// Once, with the object's own mask and filter.
  void show(DisplayObject& object, const Matrix& toPixels, const Rect& area, double alpha);

  /// Into the device's present target.
  void draw() const;

 private:
  /// Inside which shapes something is drawn.
  struct Window {
    std::optional<Rect> clip;
    const Mask* mask = nullptr;
    Matrix maskToPixels;
    int number = 0;  // told apart, so that neighbours with the same one share a call
  };

  void clear();
  void add(DisplayObject& object, const Matrix& above, double alpha, const Window& window);
  void addAt(DisplayObject& object, const Matrix& matrix, double alpha, Window window);
  void addContent(DisplayObject& object, const Matrix& matrix, double alpha, const Window& window);
  void addMesh(Mesh& mesh, const Matrix& matrix, double alpha, const Window& window);
  void addSurface(DisplayObject& object, bool cut, const Matrix& matrix, double alpha,
                  const Window& window);
  DrawCall& callFor(const std::shared_ptr<GpuTexture>& texture, Blending blending,
                    const Window& window);
  bool narrow(Window& window, const Mask& mask, const Matrix& matrix);

  /// False when what is drawn changed, not only where.
  bool refresh(DisplayObject& object, const Matrix& above, double alpha, bool all);
  bool refreshContent(DisplayObject& object, const Matrix& matrix, double alpha, bool all);
  void write(const Mesh& mesh, const Matrix& matrix, double alpha, std::size_t firstQuad);

  bool owns_;
  bool built_ = false;
  Matrix toPixels_;
  Rect area_;
  std::vector<Vertex> vertices_;
  std::vector<DrawCall> calls_;
  int windows_ = 0;
  int lastWindow_ = 0;
};

}  // namespace engine
