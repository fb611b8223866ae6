#pragma once

#include <memory>

#include "engine/display/Sprite.h"
#include "game/views/TileGraphicsLayers.h"

namespace tarso {

class GameInitData;

/// What the camera moves: the table, the pieces at rest on it, those in hand, and effects above
/// all. Everything lies in board points.
class BoardScene {
 public:
  explicit BoardScene(const GameInitData& launch);

  const std::shared_ptr<engine::Sprite> camera = engine::make<engine::Sprite>();
  const std::shared_ptr<engine::Sprite> ground = engine::make<engine::Sprite>();
  const std::shared_ptr<TileGraphicsLayers> layers;
  const std::shared_ptr<TileGraphicsLayers> draggingLayers;
  const std::shared_ptr<engine::Sprite> effects = engine::make<engine::Sprite>();

 private:
  void drawGround(double width, double height) const;
};

}  // namespace tarso
