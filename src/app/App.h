#pragma once

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// The game itself, once everything that it needs is loaded. For now that is the menu's ground with
/// the title.
class App : public engine::Object {
 public:
  static App& instance();

  /// Builds the first screen on the stage.
  virtual void start(engine::Sprite& stage);
  engine::Signal<> finishedInitialLoad;

 private:
  void layOut();

  std::shared_ptr<engine::Sprite> screen_;
};

}  // namespace tarso
