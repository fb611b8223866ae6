#pragma once

#include <memory>

#include "engine/base/Signal.h"
#include "engine/geometry/Point.h"
#include "game/models/TileModel.h"

namespace tarso {

class PlayTable;

/// Changes to how a crossword is cut and how its pieces begin, made by hand.
///
/// The board must lie solved, with every group alone in its piece and none in motion. After each
/// change it is the solution, and the groups have new places to start.
class BoardEditing : public engine::Object {
 public:
  /// The table must live as long.
  explicit BoardEditing(PlayTable& table) : table_(table) {}

  engine::Signal<> layoutMade;  ///< there is a puzzle to be saved
  engine::Signal<> noRoomForLayout;

  /// Makes one group of the tiles. What is left of their former ones falls apart where it doesn't
  /// touch.
  void group(const Tiles& tiles);
  /// Makes one group of all groups that these tiles belong to, as far as they touch.
  void merge(const Tiles& tiles);
  /// Removes the group that holds the tile. Without one only the layout is new.
  void trashGroupOf(const TileModel* tile);
  /// Takes the group of the tile apart. Its tiles are stray until groupStrays(), and the solution
  /// is old until then.
  void separateGroupOf(const TileModel& tile);
  void groupStrays();

  /// Puts a new tile on the first free cell from this point of the screen on.
  void add(const std::shared_ptr<TileModel>& tile, engine::Point from, bool downwards);

  /// The board as it lies becomes the solution.
  void adoptBoard();
  /// New places to start. The pieces go there or stay.
  void makeStartingLayout(bool movePieces = false);
  /// The pieces begin where they lie.
  void startFromHere();

 private:
  void finishGrouping();

  PlayTable& table_;
};

}  // namespace tarso
