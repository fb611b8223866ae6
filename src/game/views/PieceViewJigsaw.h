#pragma once

#include <initializer_list>

#include "engine/display/Image.h"
#include "game/views/PieceFlash.h"
#include "game/views/PieceView.h"
#include "game/views/TileGraphicsLayersJigsaw.h"

namespace tarso {

/// A piece of a jigsaw. It draws its tiles into one picture, which is seen in their place: always
/// while the piece is held, at rest once it has been made.
class PieceViewJigsaw : public PieceView {
 public:
  using PieceView::PieceView;

  /// Makes that picture, now or after so many seconds; a pickup before then makes it at once. The
  /// borders show the edges of the jigsaw as they are revealed so far.
  void flatten(double delay = 0, bool includeBorders = true) override;
  /// Shows the tiles again, until the next flatten().
  void reshowFlattenedLayers() override { jigsawLayers().reshowFlattenedLayers(); }

  void pickup() override;
  void flashWhite() override;

  /// The piece waits off the board, unseen and untouchable, until it enters.
  void setOutOfPlay() override { hide(); }
  void enterIntoPlay();

 protected:
  std::shared_ptr<TileGraphicsLayers> initPieceGraphicsLayers() const override;

  TileGraphicsLayersJigsaw& jigsawLayers() const {
    return static_cast<TileGraphicsLayersJigsaw&>(graphicsLayers());
  }

  /// At once.
  virtual void flatten2(bool includeBorders);

  /// What these layers of the piece show, at its place.
  std::shared_ptr<engine::Image> drawLayers(std::initializer_list<std::string_view> types) const;

 private:
  bool pendingFlatten_ = true;
  std::shared_ptr<PieceFlash> flash_;  // the last one
};

}  // namespace tarso
