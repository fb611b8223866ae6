#pragma once

#include "game/views/TileGraphicsLayersJigsaw.h"

namespace tarso {

/// The picture of a piece may fade while its outline stays: the outline has a picture of its own.
class TileGraphicsLayersJigsawBlind : public TileGraphicsLayersJigsaw {
 public:
  static constexpr std::string_view FLATTENED_BORDER = "flattenedBorder";  ///< holder

  static constexpr std::array JIGSAW_HIDDDEN_LAYERS_STAGE = {
      HIT_AREA, FLATTENED, FLATTENED_BORDER, CONTENT, GLOSS, JIGSAW_BORDER, SELECTION_BORDER};
  static constexpr std::array JIGSAW_HIDDDEN_LAYERS_DRAGGING = {
      HIT_AREA, FLATTENED, FLATTENED_BORDER, SHADOW,
      CONTENT,  GLOSS,     JIGSAW_BORDER,    SELECTION_BORDER};

  /// `bordersImage` may be null.
  void useFlattenedImages(std::shared_ptr<engine::DisplayObject> contentImage,
                          std::shared_ptr<engine::DisplayObject> bordersImage);

  double contentAlpha() const override { return TileGraphicsLayers::contentAlpha(); }
  void setContentAlpha(double alpha) override;

 protected:
  Plan stagePlan() const override;
  Plan draggingPlan() const override;
};

}  // namespace tarso
