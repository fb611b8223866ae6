#pragma once

#include <array>

#include "game/views/TileGraphicsLayers.h"

namespace tarso {

/// A jigsaw piece may show one picture of itself in place of its tiles. Held pieces are seen only
/// through that picture.
class TileGraphicsLayersJigsaw : public TileGraphicsLayers {
 public:
  static constexpr std::array JIGSAW_LAYERS_STAGE = {HIT_AREA, FLATTENED,     CONTENT,
                                                     GLOSS,    JIGSAW_BORDER, SELECTION_BORDER};
  static constexpr std::array JIGSAW_LAYERS_DRAGGING = {
      HIT_AREA, FLATTENED, SHADOW, CONTENT, GLOSS, JIGSAW_BORDER, SELECTION_BORDER};
  /// What the picture of a piece stands for.
  static constexpr std::array FLATTENED_LAYERS_STANDARD = {CONTENT, JIGSAW_BORDER};

  /// In place of the picture before, which ends. Hides the layers that it replaces.
  void useFlattenedImage(std::shared_ptr<engine::DisplayObject> image, Types replacingTypes);
  bool isFlattened() const;
  /// Shows the replaced layers again, below the picture: for when the picture was lost.
  void reshowFlattenedLayers();

  double contentAlpha() const override;
  void setContentAlpha(double alpha) override;
  void show() override;

 protected:
  /// What the holder of that layer held ends; `image` may be null.
  void putIntoHolder(std::string_view type, std::shared_ptr<engine::DisplayObject> image);

  Plan stagePlan() const override;
  Plan draggingPlan() const override;

 private:
  void setReplacedVisible(bool visible);

  std::vector<std::string_view> replaced_;
};

}  // namespace tarso
