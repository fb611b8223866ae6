#pragma once

#include "engine/display/Mesh.h"

namespace engine {

/// A rectangle of one colour.
class Quad : public Mesh {
 public:
  Quad(double width, double height, Colour colour = WHITE);

 protected:
  void init() override;
  Rect ownArea() const override { return area_; }

 private:
  Rect area_;
};

}  // namespace engine
