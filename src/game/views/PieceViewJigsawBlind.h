#pragma once

#include "game/views/PieceViewJigsaw.h"

namespace tarso {

/// A piece whose picture fades a while after it was put down, and comes back while it is held. Its
/// outline stays.
class PieceViewJigsawBlind : public PieceViewJigsaw {
 public:
  using PieceViewJigsaw::PieceViewJigsaw;

  void pickup() override;
  void drop() override;

  void fadeOffForGameStart() override { showAndFadeOff(); }
  /// From how it is seen now.
  void fadeOffForJoin() override;
  void unFadeContent();

 protected:
  std::shared_ptr<TileGraphicsLayers> initPieceGraphicsLayers() const override;
  void flatten2(bool includeBorders) override;

 private:
  void showAndFadeOff();
};

}  // namespace tarso
