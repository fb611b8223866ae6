#pragma once

#include <string>
#include <vector>

#include "game/GameInitData.h"
#include "game/GameView.h"
#include "game/play/PlayTable.h"
#include "tests/GameScreen.h"

namespace tarso {

/// A small puzzle on the game's screen. Pictures come from the built package.
class PlayedPuzzle : public GameScreen {
 protected:
  class View : public GameView {
   public:
    using GameView::gameHud;
    using GameView::GameView;
    using GameView::solvePreview;
  };

  PlayedPuzzle();
  ~PlayedPuzzle() override;

  /// As drawPuzzle() draws it: the solution, and the group of each letter. The groups begin in a
  /// row, ten columns apart.
  void launch(const std::vector<std::string>& letters, const std::vector<std::string>& groups);
  static void layOutPopups();
  /// Puts a view of the launch on the stage, up to its clue.
  void show();
  /// Taps the clue card away.
  void start();
  /// All of the above.
  void play(const std::vector<std::string>& letters, const std::vector<std::string>& groups);
  /// Group 0 is "CA", 1 is "T", 2 is "OW".
  void playCatAndCow() { play({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "}); }

  const TileGroup& group(std::size_t index) const {
    return *view->table().model().tileGroups()[index];
  }
  /// The middle of a group's first tile on the screen, and of a cell of the board.
  engine::Point placeOf(std::size_t group) const;
  engine::Point placeOf(const Coords& cell) const;

  void press(int finger, std::size_t group) { driver().press(finger, placeOf(group)); }
  /// Over the cell on which the group's first tile is to lie.
  void carry(int finger, const Coords& cell) { driver().move(finger, placeOf(cell)); }
  /// Until it has settled.
  void drop(std::size_t group, const Coords& cell);

  bool isInState(std::string_view state) const { return view->state().is(state); }
  static std::vector<std::string> takeSounds();

  std::shared_ptr<GameInitData> gameInitData;
  std::shared_ptr<View> view;
  std::vector<engine::Json> saves;  ///< what the view wants to be kept
  int clears = 0;
  int finishes = 0;
  int exits = 0;
};

}  // namespace tarso
