#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Signal.h"

namespace engine {
class DisplayObject;
}

namespace tarso {

class AsyncCommand;
class CommandQueue;
class GameInitData;
class PuzzleData;

/// The way from one screen to the next. A change that takes its time happens behind the cover: that
/// comes in, the old screen goes, what the new one needs is loaded, and the cover leaves.
///
/// Only the latest request counts. Whatever can't be loaded leads to the main menu, with a word to
/// the player.
class Screens : public engine::Object {
 public:
  /// A new screen can be seen, once the cover has left.
  engine::Signal<> screenReadySignal;

  /// Brings the cover in, and then calls `next`: at once when it is in or coming. Without `next` it
  /// only comes in, and whatever was to follow is forgotten.
  virtual void transitThen(engine::Callback<> next = {});
  /// The cover may leave.
  void screenReady();

  /// Ends whatever is shown or about to be.
  virtual void destroyScreens(bool hidePopups = false);

  /// For a screen that needs nothing loaded: it takes the place of the others.
  void show(const std::shared_ptr<engine::DisplayObject>& screen);

  // Each ends the old screens, and shows the new one when all that it needs is there.

  /// Inside the collections with these ids, the outermost first. Otherwise where the menu was left,
  /// or with `forceTitlePage` at its beginning.
  virtual void loadAssetsThenShowMainMenu(const std::vector<std::string>& initialDrillOrder = {},
                                          bool forceTitlePage = false);
  virtual void loadAssetsThenShowHome();
  virtual void loadAssetsThenShowPacksRoot();
  virtual void loadAssetsThenShowGoldenGalleryScreen();
  virtual void loadAssetsThenShowUnlockedPackCollectionScreen();

  /// Of the current pack, which is downloaded if need be. Covers the change itself where that takes
  /// its time. `forceIndex` is the puzzle to scroll to, -1 for the list's own choice.
  virtual void loadAssetsThenShowPuzzleSelectScreen(int forceIndex = -1);
  /// Puzzles of players; without any, those that were listed last.
  virtual void loadAssetsThenShowPuzzleSelectScreenUGC(
      const std::string& title = {}, const std::vector<std::shared_ptr<PuzzleData>>& puzzles = {});
  virtual void loadAssetsThenShowGameView(const std::shared_ptr<GameInitData>& gameInitData);

  // What the cover says meanwhile.

  void handlePuzzleLaunch(const std::shared_ptr<GameInitData>& gameInitData);
  void handleParcelDownloadStarted();
  void handleParcelDownloadProgress(int percent);

 private:
  using Commands = std::vector<std::shared_ptr<AsyncCommand>>;

  /// Ends the load that is under way.
  void load(const Commands& commands, const engine::Callback<>& loaded);
  void endLoad();
  void showGameView(const std::shared_ptr<GameInitData>& gameInitData);

  std::shared_ptr<CommandQueue> queue_;
  std::vector<std::shared_ptr<engine::DisplayObject>> current_;
};

}  // namespace tarso
