#pragma once

#include <memory>

#include "engine/display/Image.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// The shade of one tile of a held piece. Slivers fill the gaps to its neighbours, so that a piece
/// throws one shade. It lies at the cell's corner: the lifted piece adds the offset.
class TileShadow : public engine::Sprite {
 public:
  explicit TileShadow(double padFromGrid) : padFromGrid_(padFromGrid) {}

  // Each comes once.
  void addSliverRight();
  void addSliverBottom();
  void addSliverBottomRight();
  void destroySlivers();

 protected:
  void init() override;

 private:
  std::shared_ptr<engine::Image> addSliver(double x, double y, double width, double height);

  const double padFromGrid_;
  std::shared_ptr<engine::Image> sliverRight_;
  std::shared_ptr<engine::Image> sliverBottom_;
  std::shared_ptr<engine::Image> sliverBottomRight_;
};

}  // namespace tarso
