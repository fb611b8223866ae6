#pragma once

#include <memory>
#include <string>

#include "engine/base/Object.h"
#include "engine/geometry/Point.h"

namespace engine {
class DisplayObject;
}

namespace tarso {

/// Draws attention to an object by bands of light that run over it. Those to come end with this;
/// one that runs goes on to its end.
class NiceLayeredShine : public engine::Object {
 public:
  struct Options {
    double speed = 1;  ///< 800 points a second
    double delay = 0;  ///< seconds before the first band, and between two
    int times = 1;     ///< -1: without end
    std::string graphic = "ShineGradient";
    engine::Point offset;  ///< of the object's top left corner from its position
    std::string shape;     ///< of an object that isn't rectangular; see DynamicShine
  };

  /// The object must have a parent.
  NiceLayeredShine(const std::shared_ptr<engine::DisplayObject>& object, const Options& options)
      : object_(object), options_(options) {}

 protected:
  void init() override;

 private:
  void shineLater();
  void shine();

  const std::weak_ptr<engine::DisplayObject> object_;
  Options options_;
};

}  // namespace tarso
