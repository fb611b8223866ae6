#pragma once

#include "engine/display/Sprite.h"

namespace engine {
class Quad;
}

namespace tarso {

/// Tells, across the top of the feed, that its server can't be reached. A tap asks it again.
class NoInternetStrip : public engine::Sprite {
 public:
  static constexpr double HEIGHT = 30;

  engine::Signal<> selected;

 protected:
  void init() override;

 private:
  void onResize();

  std::shared_ptr<engine::Quad> ground_;
  std::shared_ptr<engine::Sprite> message_;
};

}  // namespace tarso
