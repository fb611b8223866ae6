#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "screens/ScrollingScreen.h"
#include "ui/buttons/ButtonData.h"

namespace engine {
class Image;
class Texture;
}  // namespace engine

namespace tarso {

class HardwareBackHandler;
class ImageLoader;
class PackData;
class PackProgress;
class PuzzleData;
class PuzzleSelectItem;

/// The puzzles of a pack, a row each, opened where the player is. It starts none: its owner hears
/// by signals what was chosen, and loads before it is made the background of the pack, the library
/// "Game" and the thumbnails of picture clues.
class PuzzleSelectScreen : public ScrollingScreen {
 public:
  /// The thumbnails end with this screen. `forceIndex`: the row to open at, instead of the one that
  /// the player's progress names.
  PuzzleSelectScreen(std::shared_ptr<ImageLoader> thumbnails, std::shared_ptr<PackData> pack,
                     std::shared_ptr<PackProgress> progress,
                     std::vector<std::shared_ptr<PuzzleData>> puzzles, int forceIndex = -1);
  ~PuzzleSelectScreen() override;

  engine::Signal<> backSignal;
  engine::Signal<int, int> selectSignal;  ///< a puzzle's index, and that of the game mode or -1
  engine::Signal<> unlockAllSignal;       ///< the player has paid for it
  /// The id of the pack. The player wants its newer puzzles from the server, or an admin those of
  /// the other server: the live one while the game uses the staging server.
  engine::Signal<const std::string&, bool> downloadPackPuzzlesSignal;

  // Of an admin's list alone. Whoever changes the pack opens the list anew.

  engine::Signal<const std::string&, bool> uploadPackPuzzlesSignal;  ///< as the one above
  engine::Signal<const std::string&> createSignal;  ///< the new puzzle's type, as files hold it
  engine::Signal<int> deleteSignal;                 ///< a puzzle's index
  engine::Signal<int, int> shiftSignal;             ///< its index, and the one that it is to have
  engine::Signal<> exportForFernoSignal;

  void destroy() override;

 protected:
  void draw() override;
  void addItems() override;
  void initHeader() override;
  void handleAddedToStage() override;
  void onResize() override;
  void handleBackGesture() override { goBack(); }
  void handleSelectItem(ScrollerButton& row) override;

  virtual void addBg();
  virtual void onResizeBg();
  virtual std::string getHeaderText() const;

  // The rows.
  virtual bool shouldIncludePuzzleAtIndex(int /*index*/) const { return true; }
  virtual std::shared_ptr<PuzzleSelectItem> createPuzzleSelectItem(
      const std::shared_ptr<PuzzleData>& puzzle, int index);
  virtual int getCompleteStatusOfPuzzleAt(int index) const;
  virtual bool isPuzzleInProgress(int index) const;

  // Once they are shown.
  virtual void scrollAsNeeded();
  virtual void showUpdateDialogIfRequired();

  // What a press on a row leads to.
  virtual void handlePuzzleSelect(const PuzzleSelectItem& row);
  virtual bool shouldPromptForGameMode(const PuzzleSelectItem& row) const;
  virtual void promptForGameMode(const PuzzleSelectItem& /*row*/) {}
  virtual void selectPuzzleWithDefaultMode(const PuzzleSelectItem& row);

  /// `agreed` is called for the second button.
  void ask(const std::string& title, const std::string& caption, const ButtonData::List& buttons,
           std::function<void()> agreed, bool showBuyCoins = false);

  const PackData& pack() const { return *pack_; }
  const std::vector<std::shared_ptr<PuzzleData>>& puzzles() const { return puzzles_; }
  const std::vector<std::shared_ptr<PuzzleSelectItem>>& rows() const { return rows_; }
  /// Null without one.
  std::shared_ptr<engine::Texture> thumbnail(const std::string& textureName) const;

 private:
  std::shared_ptr<engine::Image> createPictureClue(const PuzzleData& puzzle) const;
  const PuzzleSelectItem* findRowToShow() const;
  void offerUnlockAll();
  void unlockAll();
  void handleTitlePress();
  void completeAll();
  void goBack();

  const std::shared_ptr<ImageLoader> thumbnails_;
  const std::shared_ptr<PackData> pack_;
  const std::shared_ptr<PackProgress> progress_;  // or none
  const std::vector<std::shared_ptr<PuzzleData>> puzzles_;
  const int forceIndex_;
  std::shared_ptr<engine::Image> bg_;
  std::vector<std::shared_ptr<PuzzleSelectItem>> rows_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
  int titlePresses_ = 0;
};

}  // namespace tarso
