#pragma once

#include <memory>
#include <string>

#include "engine/display/Sprite.h"
#include "engine/motion/AnimationClock.h"

namespace tarso {

/// One band of light that runs over an object from left to right and is gone. It lies directly
/// above the object and is seen only while that is.
class DynamicShine : public engine::Sprite, public engine::Animated {
 public:
  /// Starts one. `speed` 1 is 800 points a second. `shape` names a picture as large as the object,
  /// outside of which no light falls; without it that is the object's box. The object must have a
  /// parent. Throws an Error when neither the menu's nor the game's library is loaded.
  static void start(const std::shared_ptr<engine::DisplayObject>& object, double speed,
                    const std::string& graphic, engine::Point offset,
                    const std::string& shape = {});

  DynamicShine(const std::shared_ptr<engine::DisplayObject>& object, double speed,
               std::string graphic, engine::Point offset, std::string shape);

  void advance(double seconds) override;

 protected:
  void init() override;

 private:
  void buildBand(double height);

  const std::weak_ptr<engine::DisplayObject> object_;
  const double speed_;
  const std::string graphic_;
  const engine::Point offset_;
  const std::string shape_;
  std::shared_ptr<engine::Sprite> band_;
};

}  // namespace tarso
