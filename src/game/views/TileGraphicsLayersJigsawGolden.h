#pragma once

#include "game/views/TileGraphicsLayersJigsaw.h"

namespace tarso {

/// The board of a golden jigsaw, whose pieces glow while they are held. On top lies an empty layer
/// for shells, which no piece has yet.
class TileGraphicsLayersJigsawGolden : public TileGraphicsLayersJigsaw {
 public:
  static constexpr std::string_view SHELL = "shell";

  static constexpr std::array JIGSAW_GOLDEN_LAYERS_STAGE = {
      HIT_AREA, FLATTENED, CONTENT, GLOSS, JIGSAW_BORDER, SELECTION_BORDER, SHELL};
  static constexpr std::array JIGSAW_GOLDEN_LAYERS_DRAGGING = {
      HIT_AREA, FLATTENED, SHADOW, CONTENT, GLOSS, JIGSAW_BORDER, SELECTION_BORDER, SHELL};

 protected:
  Plan stagePlan() const override {
    static constexpr std::array DRAWN = {HIT_AREA,      CONTENT,          FLATTENED, GLOSS,
                                         JIGSAW_BORDER, SELECTION_BORDER, SHELL};
    return {JIGSAW_GOLDEN_LAYERS_STAGE, DRAWN};
  }
  Plan draggingPlan() const override {
    static constexpr std::array DRAWN = {HIT_AREA,         SHADOW, FLATTENED,
                                         SELECTION_BORDER, GLOSS,  SHELL};
    return {JIGSAW_GOLDEN_LAYERS_DRAGGING, DRAWN};
  }
};

}  // namespace tarso
