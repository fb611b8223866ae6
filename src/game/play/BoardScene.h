#pragma once

#include <memory>

#include "engine/display/Sprite.h"
#include "game/views/TileGraphicsLayers.h"

namespace tarso {

class GameInitData;

/// What the board is drawn in. The camera holds all that moves and zooms together, in board points:
/// the ground, the pieces at rest on it, those in hand, and effects between and above them. Below
/// and above it lie the results of a finished puzzle.
class BoardScene {
 public:
  explicit BoardScene(const GameInitData& launch);

  /// On top of what the view holds already.
  void addTo(engine::Sprite& view) const;

  /// Flashes and other effects, which would lie over the letters of a picture.
  void showEffects(bool areShown) const;

  using Layer = std::shared_ptr<engine::Sprite>;
  const Layer resultsUnder = engine::make<engine::Sprite>();
  const Layer mainArea = engine::make<engine::Sprite>();  ///< holds the camera; for pictures of it
  const Layer resultsOver = engine::make<engine::Sprite>();

  const Layer camera = engine::make<engine::Sprite>();
  const Layer ground = engine::make<engine::Sprite>();
  const Layer blueprint =
      engine::make<engine::Sprite>();  ///< of a jigsaw; hidden until play starts
  const Layer effectsBehindTiles = engine::make<engine::Sprite>();
  const std::shared_ptr<TileGraphicsLayers> layers;
  const std::shared_ptr<TileGraphicsLayers> draggingLayers;
  const Layer effects = engine::make<engine::Sprite>();
};

}  // namespace tarso
