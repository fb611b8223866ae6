#pragma once

#include <array>

#include "game/views/TileGraphicsLayers.h"

namespace tarso {

/// Letters need no borders: a held piece shows its shadow, a piece at rest the lights over it.
class TileGraphicsLayersWord : public TileGraphicsLayers {
 public:
  static constexpr std::array WORD_LAYERS_STAGE = {HIT_AREA, CONTENT, GLOSS};
  static constexpr std::array WORD_LAYERS_DRAGGING = {HIT_AREA, SHADOW, CONTENT, GLOSS};

 protected:
  Plan stagePlan() const override { return {WORD_LAYERS_STAGE, WORD_LAYERS_STAGE}; }
  Plan draggingPlan() const override {
    static constexpr std::array DRAWN = {HIT_AREA, SHADOW, CONTENT};
    return {WORD_LAYERS_DRAGGING, DRAWN};
  }
};

}  // namespace tarso
