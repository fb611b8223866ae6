#pragma once

#include <string>

#include "gameeditor/BoardEditing.h"
#include "gameeditor/TileSelection.h"

namespace engine {
struct Touch;
}

namespace tarso {

class EditorUIBase;
class PlayState;
class TileView;

/// The makers' tools at work: does on the editor's board what their toolbar commands, and what
/// fingers do there in its modes.
class AdminEditing : public engine::Object {
 public:
  /// All must live as long.
  AdminEditing(PlayTable& table, const PlayState& state, EditorUIBase& toolbar);

  engine::Signal<> puzzleChanged;  ///< to be saved
  engine::Signal<> boardNeedsFitting;
  engine::Signal<bool> playing;  ///< the puzzle is tried out from now on, or no longer

  // Fingers and pieces.
  void select(const engine::Touch& touch);
  void onTouched(const TileView& tileView);
  void onReleased();
  void onLanded();

  /// Lays down what is in motion, which may end a puzzle that is tried out, and takes the pieces
  /// apart that were joined. False when there is nothing to edit any more.
  bool tidyUp();
  /// Before all tiles are replaced.
  void letGo();
  /// After the board was cut anew.
  void finishSlicing();

 protected:
  void init() override;

 private:
  void changeMode(const std::string& old, const std::string& mode);
  void leave(const std::string& mode);
  void enter(const std::string& mode);

  void group();
  void merge();
  void trash();
  void separate();
  void slice(int groupSize);
  void scatter();

  void findHerrings();
  void hideHerring();
  void refuseLayout() const;

  PlayTable& table_;
  const PlayState& state_;
  EditorUIBase& toolbar_;
  const std::shared_ptr<BoardEditing> board_;
  const std::shared_ptr<TileSelection> selection_;
  std::shared_ptr<TileModel> lastTouched_;  // may have left the board
  bool isHerringShown_ = false;
};

}  // namespace tarso
