#pragma once

#include <memory>

#include "engine/base/Services.h"

namespace tarso {

class GameInitData;
class GameView;

/// Puzzle screens that are more than that.
class GameViewKinds : public engine::Object {
 public:
  static GameViewKinds& instance() { return engine::service<GameViewKinds>(); }

  // Null: the ordinary one will do.
  virtual std::shared_ptr<GameView> createEditor(const std::shared_ptr<GameInitData>& /*launch*/) {
    return nullptr;
  }
  virtual std::shared_ptr<GameView> createTutorial(
      const std::shared_ptr<GameInitData>& /*launch*/) {
    return nullptr;
  }
};

}  // namespace tarso
