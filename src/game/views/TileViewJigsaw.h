#pragma once

#include "engine/display/Texture.h"
#include "game/views/TileBorder.h"
#include "game/views/TileView.h"

namespace tarso {

/// One square of a jigsaw's picture. Between tiles of one piece the picture runs on; around the
/// piece lies a fine line, and along the picture's own edge a broad one once that is revealed.
class TileViewJigsaw : public TileView {
 public:
  // Of the white light over a picture.
  static constexpr double FLASH_ALPHA = 0.4;
  static constexpr double FLASH_SECONDS = 1.5;

  /// `look` names the square of the `picture`.
  TileViewJigsaw(std::shared_ptr<TileModel> tileModel, const TileLook& look,
                 const std::shared_ptr<engine::Texture>& picture);

  /// How many of the picture's pixels lie on a point of the board.
  double pictureResolution() const;

  void moveTileView(double x, double y) override;
  void addToParentLayers(const TileGraphicsLayers& destParentLayers) override;
  void removeFromParentLayers() override;
  void updateBorders(bool considerPieces = true, bool removeBordersFirst = false) override;
  void unHiLightAsHint() override;
  void showJigsawEdges() override;
  void destroy() override;

 protected:
  void init() override;
  void drawContent() override;
  void hilight(double inset, double alpha) override;
  double getFlashAlpha() const override { return FLASH_ALPHA; }
  double getFlashTime() const override { return FLASH_SECONDS; }
  void showSelected(bool individual, std::string_view selectionType) override;

 private:
  std::shared_ptr<TileBorder> createEdge(const TileBorder::Style& style) const;

  const std::shared_ptr<engine::Texture> square_;  // of the picture
  const bool isBlind_;

  std::shared_ptr<TilePicture> picture_;
  std::shared_ptr<engine::Sprite> edgesLayer_;  // null inside the picture
  std::shared_ptr<TileBorder> outerEdge_;
  std::shared_ptr<TileBorder> edge_;
  std::shared_ptr<TileBorder> keyline_;
  std::shared_ptr<TileBorder> selectionBorder_;  // null until the tile is first selected
};

}  // namespace tarso
