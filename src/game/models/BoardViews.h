#pragma once

namespace tarso {

// What the board asks of the views that show it. It holds them weakly: the display owns them.

class BoardTileView {
 public:
  virtual ~BoardTileView() = default;

  /// Releases what is drawn and ends the tile's use (TileModel::destroy).
  virtual void destroy() = 0;
};

class BoardPieceView {
 public:
  virtual ~BoardPieceView() = default;

  /// The tile views leave the piece view but live on.
  virtual void removeAllTileViews() = 0;
  virtual void destroy() = 0;

  /// The piece waits off the board. Only jigsaw pieces ever do.
  virtual void setOutOfPlay() {}
};

}  // namespace tarso
