#pragma once

#include "engine/base/Services.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// The layers of the game's display, by which a screen, popup or tooltip comes to its place without
/// knowing who shows it.
class GlobalLayers : public engine::Object {
 public:
  static GlobalLayers& instance() { return engine::service<GlobalLayers>(); }

  // From bottom to top.
  const std::shared_ptr<engine::Sprite> screenHolder = engine::make<engine::Sprite>();
  const std::shared_ptr<engine::Sprite> secondaryScreenHolder = engine::make<engine::Sprite>();
  const std::shared_ptr<engine::Sprite> transitHolder = engine::make<engine::Sprite>();
  const std::shared_ptr<engine::Sprite> dialogHolder = engine::make<engine::Sprite>();

  /// Done once, by the game itself.
  void addTo(engine::Sprite& root) {
    for (const auto& layer : {screenHolder, secondaryScreenHolder, transitHolder, dialogHolder}) {
      root.addChild(layer);
    }
  }
};

}  // namespace tarso
