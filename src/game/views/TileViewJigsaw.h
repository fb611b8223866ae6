#pragma once

#include "engine/display/Texture.h"
#include "game/views/TileBorder.h"
#include "game/views/TileView.h"

namespace tarso {

/// One square of a jigsaw's picture. Between tiles of one piece the picture runs on; around the
/// piece lies a fine line, and along the picture's own edge a broad one once that is revealed.
class TileViewJigsaw : public TileView {
 public:
  /// `look` names the square of the `picture`.
  TileViewJigsaw(std::shared_ptr<TileModel> tileModel, const TileLook& look,
                 std::shared_ptr<engine::Texture> picture);

  /// How many of the picture's pixels lie on a point of the board.
  double pictureResolution() const { return picture_->scale() * pictureScale_; }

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
  double getFlashAlpha() const override { return 0.4; }
  double getFlashTime() const override { return 1.5; }
  void showSelected(bool individual, std::string_view selectionType) override;

 private:
  std::shared_ptr<engine::Image> cutOut(const engine::Rect& area) const;
  std::shared_ptr<TileBorder> createEdge(const TileBorder::Style& style) const;

  const std::shared_ptr<engine::Texture> picture_;  // the whole
  const PictureSquare square_;                      // this tile's
  const double pictureScale_;                       // of the picture's points in one of the board
  const bool isBlind_;

  std::shared_ptr<engine::Sprite> pictureHolder_;
  std::shared_ptr<engine::Sprite> edgesLayer_;  // null inside the picture
  std::shared_ptr<TileBorder> outerEdge_;
  std::shared_ptr<TileBorder> edge_;
  std::shared_ptr<TileBorder> keyline_;
  std::shared_ptr<engine::Sprite> selectionLayer_;
  std::shared_ptr<TileBorder> selectionBorder_;  // null until the tile is first selected
};

}  // namespace tarso
