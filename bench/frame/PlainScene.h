#pragma once

#include <memory>
#include <vector>

#include "engine/platform/GraphicsDevice.h"

namespace bench {

/// The same scene as a loop written by hand, with one buffer and one call: the practical limit.
class PlainScene {
 public:
  explicit PlainScene(std::shared_ptr<engine::GpuTexture> atlas);
  void draw(int frame);

 private:
  void add(const engine::Matrix& matrix, const engine::Rect& picture, engine::Point place);
  void addPiece(int piece, int frame);

  std::shared_ptr<engine::GpuTexture> atlas_;
  std::vector<engine::Vertex> vertices_;
  std::vector<std::size_t> firstOfPiece_;
  engine::Vertex* next_ = nullptr;
};

}  // namespace bench
