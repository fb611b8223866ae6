#pragma once

#include "screens/puzzleselect/PuzzleSelectScreen.h"

namespace tarso {

class AdminButton;
class AdminButtonHolder;

/// The puzzles of a pack for those who write them: a press opens the editor, and the buttons at the
/// left change the pack and exchange it with the server. What they ask for is done by whoever
/// listens; the list shows the pack as it was when it opened.
class PuzzleSelectScreenAdmin : public PuzzleSelectScreen {
 public:
  using PuzzleSelectScreen::PuzzleSelectScreen;
  ~PuzzleSelectScreenAdmin() override;

 protected:
  void draw() override;
  void onResize() override;
  void handleSelectItem(ScrollerButton& row) override;

 private:
  using Handler = void (PuzzleSelectScreenAdmin::*)();
  using Panel = std::shared_ptr<AdminButtonHolder>;

  void drawPackPanel();
  void drawPuzzlePanel();
  Panel addPanel();
  std::shared_ptr<AdminButton> addButton(AdminButtonHolder& panel, const std::string& label,
                                         Handler released);
  /// Only to be pressed while a puzzle is selected.
  void addEditButton(const std::string& label, Handler released);

  void askToUpload();
  void askToRestore();
  void askToRestoreFromProduction();
  void confirm(const std::string& title, const std::string& caption, std::function<void()> agreed);

  void createWordPuzzle() { createSignal.dispatch("classic_words"); }
  void createJigsaw() { createSignal.dispatch("jigsaw"); }
  void checkSpelling();
  void exportForFerno();

  void toggleSelectMode();
  void select(PuzzleSelectItem* row);
  void shiftUp() { shift(-1); }
  void shiftDown() { shift(1); }
  void shift(int by);
  void deleteSelected();

  std::shared_ptr<engine::Sprite> panels_;
  Panel packPanel_;
  Panel puzzlePanel_;  // in its place while a puzzle is to be selected
  std::vector<std::shared_ptr<AdminButton>> editButtons_;
  bool isSelecting_ = false;
  PuzzleSelectItem* selected_ = nullptr;
};

}  // namespace tarso
