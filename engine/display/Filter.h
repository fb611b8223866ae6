#pragma once

#include <memory>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/platform/GraphicsDevice.h"

namespace engine {

/// Changes how a finished object looks: the object is drawn into a picture of its own, the filter
/// makes another one of it, and that is shown in its place. One filter may serve many objects.
class Filter : public Object {
 public:
  /// How far the result reaches beyond the object on each side, in points.
  virtual double margin() const { return 0; }

  /// A picture of the same area, of any size in pixels.
  virtual std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                            double pixelsAPoint) const = 0;

  /// A cached result is kept while the object moves and changes, until clearCache().
  void setCached(bool cached);
  bool cached() const { return cached_; }
  void clearCache() { notify(); }

  /// Grows with every change, so that users know whether what they show is up to date.
  unsigned version() const { return version_; }
  Signal<> changed;

 protected:
  void notify();

 private:
  bool cached_ = false;
  unsigned version_ = 0;
};

}  // namespace engine
