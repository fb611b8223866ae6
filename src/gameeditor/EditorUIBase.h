#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/display/Sprite.h"
#include "game/ScreenPadding.h"

namespace tarso {

class TileModel;

/// The toolbar over the editor's board. It turns presses into commands, and tells the editor what a
/// finger on the board means at the moment and how far the toolbar covers the board.
///
/// It builds its views when it first comes to the stage.
class EditorUIBase : public engine::Sprite {
 public:
  /// One of GameTypes.
  explicit EditorUIBase(std::string gameType) : gameType_(std::move(gameType)) {}

  // Commands of players.
  engine::Signal<> wordLayoutSignal;
  engine::Signal<> jigsawLayoutSignal;
  engine::Signal<> finshedPuzzleDesignSignal;

  // Commands of admins.
  engine::Signal<int> quickSliceSignal;       ///< with the size of pieces
  engine::Signal<int, bool> slowSliceSignal;  ///< and whether identical pieces may change places
  engine::Signal<> slicingInfoSignal;
  engine::Signal<> groupSelectedSignal;
  engine::Signal<> mergeSelectedSignal;
  engine::Signal<> breakLastTileGroup;
  engine::Signal<> trashLastTileGroup;
  engine::Signal<> groupStraysPressed;
  engine::Signal<> mixPressed;
  engine::Signal<> findHerringsWithIPS;
  /// A tile with only its letter, whether letters go downwards, and a point of the screen.
  engine::Signal<std::shared_ptr<TileModel>, bool, double, double> keyboardAddSignal;
  engine::Signal<> editModeEndingSignal;                           ///< it still counts
  engine::Signal<std::string, std::string> editModeChangedSignal;  ///< from one, to another
  engine::Signal<std::vector<std::string>> exportForFernoSignal;  ///< with the name of another game

  /// How far it covers the board from each side.
  virtual ScreenPadding getScreenPadding() const { return {}; }

  /// The player has come to the board for the first time.
  virtual void showInitialView(bool /*boardIsEmpty*/) {}
  virtual void showPostPuzzleGeneratedView() {}
  // While the editor works on the board.
  virtual void showUGCBusy() {}
  virtual void hideUGCBusy() {}
  virtual void onSelectedTilesChanged(int /*numSelected*/) {}

  // What fingers and pieces on the board do at the moment.
  virtual bool shouldCheckForAnswers() const { return false; }  ///< as in play
  virtual bool shouldSelectTiles() const { return false; }      ///< instead of moving pieces
  virtual bool shouldSelectGroupOnRelease() const { return false; }
  virtual bool shouldUseBigHitAreas() const { return false; }

  virtual void onResize() {}

 protected:
  void init() override;
  virtual void initViews() {}

  /// Done with the board: the next step, or out of the editor.
  void handleLayoutFinished();

  const std::string& gameType() const { return gameType_; }

 private:
  const std::string gameType_;
};

}  // namespace tarso
