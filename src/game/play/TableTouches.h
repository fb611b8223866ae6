#pragma once

#include <memory>

#include "engine/base/Signal.h"
#include "engine/display/Touch.h"

namespace engine {
class Sprite;
class TapGesture;
}  // namespace engine

namespace tarso {

class PieceView;
class PlayTable;

/// The fingers on the table. It hands on those that touch tiles; the others move the camera.
class TableTouches : public engine::Object {
 public:
  /// The table must live as long.
  explicit TableTouches(PlayTable& table) : table_(table) {}

  /// A finger that began on a tile or close to one, in any phase but cancelled: then all pieces
  /// have been let go.
  engine::Signal<const std::shared_ptr<engine::Touch>&> onTiles;
  /// Not when the taps have moved a piece.
  engine::Signal<> doubleTapped;

  void listen();
  /// To it alone, for a table on which nothing can be moved.
  void listenToGround();
  /// Double taps, and fingers that push or spread the table.
  void listenToGestures();
  void stopListening();

  /// The taps so far were meant for tiles, and don't count towards a double tap.
  void forgetTaps();

 private:
  void handleBgTouch(const engine::TouchEvent& event);
  void handleTileTouches(const engine::TouchEvent& event, const engine::Sprite& layer);
  void onDoubleTap();
  void onLanded(const std::shared_ptr<PieceView>& pieceView);

  PlayTable& table_;
  std::shared_ptr<engine::TapGesture> doubleTap_;
};

}  // namespace tarso
