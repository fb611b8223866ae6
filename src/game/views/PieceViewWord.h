/*
 * Gives a word piece its own stack of graphics layers, made from the dragging set; everything else
 * comes from PieceView.
 */
#pragma once

#include "game/views/PieceView.h"
#include "game/views/TileGraphicsLayersWord.h"

namespace tarso {

class PieceViewWord : public PieceView {
 public:
  using PieceView::PieceView;

 protected:
  std::shared_ptr<TileGraphicsLayers> initPieceGraphicsLayers() const override {
    auto layers = engine::make<TileGraphicsLayersWord>();
    layers->initLayers(TileGraphicsLayersWord::WORD_LAYERS_DRAGGING);
    return layers;
  }
};

}  // namespace tarso
