#pragma once

#include <memory>
#include <vector>

#include "engine/display/Stage.h"
#include "engine/display/Texture.h"

namespace bench {

/// The scene as a game would build it: a sprite a piece, an image a picture.
class EngineScene {
 public:
  explicit EngineScene(const std::shared_ptr<engine::Texture>& atlas);
  void draw(int frame);

 private:
  std::shared_ptr<engine::Stage> stage_;
  std::vector<std::shared_ptr<engine::Sprite>> pieces_;
};

}  // namespace bench
